/*
 * Fetches the team's workbook over HTTP and hands it to the import, signing the developer in where
 * needed. Pull downloads into a temporary folder and lets Workbook.Import fill the tables from
 * there. The download first tries the tokens already held and falls back to SignIn, which can also
 * be called alone. SignIn and SignOut change the stored credentials through the preference. The
 * DBOAuth clients made here share one HttpClient, so nothing may be called after Dispose.
 */
using System.Net.Http.Headers;

namespace Tovrin.TableTool;

/// <summary>The workbook on the team's drive: signing in, pulling it, signing out.</summary>
public sealed class SharedDrive(TableManager settings, QuenrikPreference preference, IDeveloper developer, TimeProvider time) : IDisposable
{
    private readonly HttpClient _http = new();

    public DBOAuth SignIn()
    {
        // Checked before the first question, so a wrong address ends the sign-in before a secret
        // is asked for or a page is opened.
        settings.drive.Check();
        if (!preference.Store.IsLasting) developer.Tell("This system has no credential store: the secret and the sign-in last for this run only.");
        if (preference.DB_CLIENT_ID.Length == 0) preference.DB_CLIENT_ID = Answer("Client id", isSecret: false);
        // The setter puts the secret into the store at once, while the client id above reaches its
        // file only with Save below.
        if (preference.DB_SECRET.Length == 0) preference.DB_SECRET = Answer("Client secret", isSecret: true);
        var oauth = Client();
        settings.code = Consent.Ask(oauth, developer.OpenPage);
        oauth.SetAccessCode(settings.code);
        settings.code = "";
        oauth.SaveTokens();
        // Comes after the tokens are saved: an exception in an earlier step leaves this mark unset
        // here.
        preference.IsInitialize = true;
        preference.Save();
        developer.Tell("Signed in.");
        return oauth;
    }

    /// <summary>
    /// The client id isn't cleared here, so the next SignIn asks for the secret alone.
    /// </summary>
    public void SignOut()
    {
        DBOAuth.ClearAuth(preference.Store);
        preference.DB_SECRET = "";
        developer.Tell("Signed out: tokens and secret are forgotten.");
    }

    /// <summary>Takes the drive's sheets over, all or none.</summary>
    /// <returns>The files that changed.</returns>
    public List<string> Pull(TableSet set, List<Problem> problems)
    {
        var folder = Directory.CreateTempSubdirectory("tables");
        try
        {
            var file = Path.Combine(folder.FullName, "pulled.xlsx");
            File.WriteAllBytes(file, Download());
            return Workbook.Import(set, file, problems);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    public void Dispose() => _http.Dispose();

    private byte[] Download()
    {
        settings.drive.Check();
        if (settings.spreadSheetName.Length == 0) throw new ToolException("tools/tables/settings.json: spreadSheetName is empty");
        var oauth = Client();
        // Refreshed tokens are saved straight away. The test below then looks at the access token
        // itself, and without a usable one a full sign-in supplies another client.
        oauth.Init(static old =>
        {
            old.RefreshAccessToken();
            old.SaveTokens();
        });
        if (!DBOAuth.HasAuthenticated(oauth.AccessToken)) oauth = SignIn();
        // Escaping keeps the name one piece of the address: "Cards/New 1" becomes
        // "Cards%2FNew%201".
        var address = settings.drive.exportAddress.Replace("{name}", Uri.EscapeDataString(settings.spreadSheetName), StringComparison.Ordinal);
        // The token goes on this request and not into the default headers, because DBOAuth uses
        // the same HttpClient for its own calls.
        using var request = new HttpRequestMessage(HttpMethod.Get, address) { Headers = { Authorization = new AuthenticationHeaderValue("Bearer", oauth.AccessToken) } };
        using var answer = _http.Send(request);
        return answer.IsSuccessStatusCode ? answer.Content.ReadAsByteArrayAsync().Result
            : throw new ToolException($"The drive did not give \"{settings.spreadSheetName}\" ({(int)answer.StatusCode}).");
    }

    private DBOAuth Client() => new(preference, settings.drive, _http, time);

    private string Answer(string question, bool isSecret) =>
        developer.Ask(question, isSecret) is { Length: > 0 } answer ? answer : throw new ToolException($"{question}: the provider gives one to each tool that is registered with it.");
}
