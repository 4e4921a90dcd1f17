/*
 * Creates accounts and hands out token pairs, working in the session that the caller passes in.
 * SignIn and Refresh both end in Tokens, which writes the sign-in's id into accounts.signin.
 * AccessTokens.Check compares that column with the id at the front of an access token, and so
 * tells the current holder from the others.
 */
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Accounts and their sign-ins. The latest sign-in holds the account; the others' access tokens are refused.</summary>
internal static class Accounts
{
    public static string Create(Session data, long now)
    {
        var account = Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(10));
        data.Run("INSERT INTO accounts (id, created) VALUES (?1, ?2)", account, now);
        return account;
    }

    public static AuthenticationTokens SignIn(Session data, AccessTokens tokens, string account)
    {
        var signIn = Secrets.New(9);
        var refresh = Secrets.New();
        // Only the hash is stored, so the refresh token itself can't be had from the database
        // later.
        data.Run("INSERT INTO signins (id, account, refresh) VALUES (?1, ?2, ?3)", signIn, account, Secrets.Hash(refresh));
        return Tokens(data, tokens, account, signIn, refresh);
    }

    /// <summary>
    /// The sign-in keeps its id and refresh token, and takes the account back: after sign-ins A and
    /// B, a refresh by A makes B's access token fail with OVERWRITEN_TOKEN.
    /// </summary>
    public static AuthenticationTokens Refresh(Session data, AccessTokens tokens, string refresh)
    {
        var known = data.One(
            "SELECT s.id, s.account, s.expired, a.deleted IS NOT NULL, a.blocked FROM signins s JOIN accounts a ON a.id = s.account WHERE s.refresh = ?1",
            row => new { SignIn = row.GetString(0), Account = row.GetString(1), Expired = row.GetBoolean(2), Deleted = row.GetBoolean(3), Blocked = row.IsDBNull(4) ? null : row.GetString(4) },
            Secrets.Hash(refresh)) ?? throw new Refusal(ErrorCode.INVALID_TOKEN, "No such refresh token.");
        // The order decides the answer: an account both deleted and blocked is reported as
        // deleted.
        if (known.Deleted) throw new Refusal(ErrorCode.NOT_EXISTS_ACCOUNT, "The account was deleted.");
        if (known.Expired) throw new Refusal(ErrorCode.EXPIRED_TOKEN, "The refresh token has expired.");
        RefuseBlocked(known.Account, known.Blocked, ErrorCode.ACCOUNT_CUTOFF);
        return Tokens(data, tokens, known.Account, known.SignIn, refresh);
    }

    /// <summary>
    /// Null means not blocked; an empty reason still blocks.
    /// </summary>
    public static void RefuseBlocked(string account, string? reason, ErrorCode code)
    {
        if (reason is not null)
            throw new Refusal(code, "The account is blocked.", new JsonObject { ["UserId"] = account, ["Message"] = new JsonObject { ["reason"] = reason } });
    }

    private static AuthenticationTokens Tokens(Session data, AccessTokens tokens, string account, string signIn, string refresh)
    {
        data.Run("UPDATE accounts SET signin = ?2 WHERE id = ?1", account, signIn);
        return new AuthenticationTokens { UserId = account, AccessToken = tokens.Make(signIn, account), RefreshToken = refresh };
    }
}
