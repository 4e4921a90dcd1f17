/*
 * Signs the player in through a popup and the game's own server. SignInAsync opens the popup with
 * a TaskCompletionSource and waits until the popup completes it. Meanwhile the popup calls
 * AskServerAsync for each try and gets back either a code or the key of a text to show.
 */
using System.Net;
using System.Text;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The desktop's sign-in: an account with name and password on the game's own server.</summary>
public sealed class LocalAccountDialog : ISignInService
{
    public async Task<SignInAnswer> SignInAsync()
    {
        var answer = new TaskCompletionSource<SignInAnswer>();
        var screen = UIStateManager.Instance.GetCurState();
        // If there is no screen or it doesn't add the popup, nobody would complete the source, so
        // the answer is given at once and reads as if the player gave up.
        if (screen?.AddPopup(typeof(UILocalAccountPopupState), EventParam.Create(UILocalAccountPopupParam.Create(answer)), blur: true) is null) return new(null);
        // The loading display gives way while the player types, and returns afterwards because the
        // exchange of the code still follows.
        UIManager.Instance.HideLoading();
        var result = await answer.Task;
        UIManager.Instance.ShowLoading();
        return result;
    }

    /// <returns>The code, or the key of the text that says why there is none.</returns>
    public static async Task<(string? Code, string Problem)> AskServerAsync(string call, string name, string password)
    {
        using var hold = Clock.Hold();
        using var http = Connection.To(ServerAddresses.Game, HttpApiClient.Limits.Strict);
        try
        {
            using var body = new StringContent(Wire.Write(new LocalCredentials(name, password)), Encoding.UTF8, "application/json");
            using var response = await http.PostAsync($"{ServerAddresses.Game}/auth/{call}", body).AfterThisCall();
            // Problem is a key, not yet a text, so the caller has to localize it.
            return response.StatusCode switch
            {
                HttpStatusCode.OK => (Wire.Read<LocalCode>(await response.Content.ReadAsStringAsync())?.Code, ""),
                HttpStatusCode.Conflict => (null, "LocalizeUIAccount000007"),
                HttpStatusCode.TooManyRequests => (null, "LocalizeUIAccount000008"),
                HttpStatusCode.BadRequest => (null, "LocalizeUIAccount000011"),
                HttpStatusCode.Unauthorized => (null, "LocalizeUIAccount000006"),
                _ => (null, "LocalizeUICommon000008"),
            };
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException or System.Text.Json.JsonException)
        {
            return (null, "LocalizeUICommon000019");
        }
    }
}
