using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The two kinds of identity that an account can be linked to. The sign-in dialog of the desktop game uses the first.</summary>
internal sealed record Provider(string Name, ErrorCode BadCredential)
{
    public static readonly Provider Google = new("google", ErrorCode.GOOGLE_AUTHENTICATION_FAIL);

    public static readonly Provider Apple = new("apple", ErrorCode.INVALID_APPLE_TOKEN_ID);

    public static readonly Provider[] All = [Google, Apple];

    private const int CredentialLife = 24 * 60 * 60;

    /// <summary>Good as often as needed while it lives: a link that meets another account signs in there with the same one.</summary>
    public string Issue(Session data, string identity, long now)
    {
        var credential = Secrets.New();
        data.Run("DELETE FROM credentials WHERE until < ?1", now);
        data.Run("INSERT INTO credentials (credential, provider, identity, until) VALUES (?1, ?2, ?3, ?4)", Secrets.Hash(credential), Name, identity, now + CredentialLife);
        return credential;
    }

    public string Identity(Session data, string credential, long now) =>
        data.Text("SELECT identity FROM credentials WHERE credential = ?1 AND provider = ?2 AND until >= ?3", Secrets.Hash(credential), Name, now)
        ?? throw new Refusal(BadCredential, "The credential is wrong or too old.");

    public string? Linked(Session data, string account) => data.Text($"SELECT {Name} FROM accounts WHERE id = ?1", account);

    public string? Owner(Session data, string identity) => data.Text($"SELECT id FROM accounts WHERE {Name} = ?1", identity);

    public void Link(Session data, string account, string? identity) => data.Run($"UPDATE accounts SET {Name} = ?2 WHERE id = ?1", account, identity);
}
