using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>
/// Makes and tests access tokens: sign-in, claims and keyed hash, joined by full stops. The key lies with the data, so running games
/// survive a restart of the server.
/// </summary>
internal sealed class AccessTokens(Database database, ServerClock clock)
{
    private const string Scheme = "bearer ";
    private readonly byte[] _key = database.WriteAsync(Key).GetAwaiter().GetResult();

    public string Make(string signIn, string account)
    {
        // A game may stay open for weeks and asks for new tokens only at its start.
        var claims = new Claims(GrantType.AccessToken, account, clock.Now, clock.Now.AddYears(1));
        var text = $"{signIn}.{Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(claims, Wire.Options)).TrimEnd('=')}";
        return $"{text}.{Sign(text)}";
    }

    /// <returns>The account of the token in an Authorization header.</returns>
    public string Check(Session data, string? header)
    {
        var token = header is not null && header.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase) ? header[Scheme.Length..].Trim() : "";
        var end = token.LastIndexOf('.');
        if (end < 0 || !Secrets.Same(Sign(token[..end]), token[(end + 1)..]))
            throw new Refusal(ErrorCode.INVALID_ACCESS_TOKEN, "This call needs an access token of this server.");
        var claims = new AuthenticationTokens { UserId = "", AccessToken = token }.DecodeAccessToken();
        var account = data.One(
            "SELECT signin, blocked FROM accounts WHERE id = ?1 AND deleted IS NULL",
            row => new { SignIn = row.GetString(0), Blocked = row.IsDBNull(1) ? null : row.GetString(1) },
            claims.UserId);
        if (account is null || claims.ExpireAt <= clock.Now)
            throw new Refusal(ErrorCode.INVALID_ACCESS_TOKEN, "The account is gone, or the access token has expired.");
        Accounts.RefuseBlocked(claims.UserId, account.Blocked, ErrorCode.ACCOUNT_CUTOFF);
        if (!token.StartsWith(account.SignIn + '.', StringComparison.Ordinal))
            throw new Refusal(ErrorCode.OVERWRITEN_TOKEN, "The account has signed in somewhere else.");
        return claims.UserId;
    }

    private string Sign(string text) => Base64Url.EncodeToString(HMACSHA256.HashData(_key, Encoding.UTF8.GetBytes(text)));

    private static byte[] Key(Session data)
    {
        data.Run("INSERT OR IGNORE INTO keys (name, value) VALUES ('tokens', ?1)", RandomNumberGenerator.GetBytes(32));
        return data.One("SELECT value FROM keys WHERE name = 'tokens'", row => (byte[])row[0])!;
    }
}
