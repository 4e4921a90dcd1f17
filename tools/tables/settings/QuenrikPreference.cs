/*
 * Keeps one developer's sign-in details in two places: a JSON file under the given directory, and
 * the credential store for the secret. Load fills the properties from the file, and changes to
 * them reach it only through Save.
 */
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>What one developer has entered. The file holds the client's id; its secret lies in the credential store.</summary>
public sealed class QuenrikPreference(string directory, ICredentialStore store)
{
    public const string FolderName = "QuenrikSetting", SettingsFile = "QuenrikSetting.asset";

    private const string SecretName = "dbSecret";

    /// <summary>
    /// Made at the first use of Instance, from the working directory of that moment. If loading
    /// fails, later uses throw the same exception again.
    /// </summary>
    private static readonly Lazy<QuenrikPreference> Own = new(static () => new QuenrikPreference(Directory.GetCurrentDirectory(), CredentialStores.OfSystem()).Load());

    private readonly string _file = Path.Combine(directory, FolderName, SettingsFile);

    private sealed record Stored(bool isInitialize, string? dbClientID);

    public static QuenrikPreference Instance => Own.Value;

    public ICredentialStore Store => store;

    public bool IsInitialize { get; set; }

    public string DB_CLIENT_ID { get; set; } = "";

    /// <summary>
    /// Reads and writes the store directly, so it needs no Save.
    /// </summary>
    public string DB_SECRET
    {
        get => store[SecretName];
        set => store[SecretName] = value;
    }

    /// <exception cref="ToolException">The file is there but can't be read; it stays as it is.</exception>
    public QuenrikPreference Load()
    {
        // Writes the defaults first, so that there is a file to read.
        if (!File.Exists(_file)) Save();
        try
        {
            // A file holding just "null" gives no object and is reported like broken JSON.
            var stored = JsonSerializer.Deserialize<Stored>(File.ReadAllText(_file)) ?? throw new JsonException("it is empty");
            (IsInitialize, DB_CLIENT_ID) = (stored.isInitialize, stored.dbClientID ?? "");
            return this;
        }
        catch (JsonException error)
        {
            throw new ToolException($"{_file} can't be read; mend or delete it: {error.Message}");
        }
    }

    public void Save()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
        File.WriteAllText(_file, JsonSerializer.Serialize(new Stored(IsInitialize, DB_CLIENT_ID)));
    }
}
