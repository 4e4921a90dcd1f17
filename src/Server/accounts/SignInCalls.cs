/*
 * Registers the calls by which a player gets an account, ties it to an identity of a provider, and
 * deletes it. Guest, refresh and provider sign-in are open calls; connecting, disconnecting and
 * deleting need a token, and take the account from it. Each does its database work inside one
 * Write, so a Refusal thrown midway rolls back all that the call wrote.
 */
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Signing in, linking an identity, and leaving for good.</summary>
internal static class SignInCalls
{
    /// <summary>What belongs to a player and goes with the account. Sign-ins stay, so that a refresh hears of it, and receipts, which must not serve twice.</summary>
    private static readonly string[] Belongings = ["saves", "messages", "received", "missions", "points", "summaries", "scores", "squads", "partners"];

    public static void Map(Api api)
    {
        api.Open("POST", "/api/signin/guest", async call =>
            await call.Write(data => Accounts.SignIn(data, api.Tokens, Accounts.Create(data, call.Now))));

        api.Open("POST", "/api/signin/refresh", async call =>
        {
            var refresh = call.Body<string>();
            return await call.Write(data => Accounts.Refresh(data, api.Tokens, refresh));
        });

        foreach (var provider in Provider.All) MapProvider(api, provider);

        api.Player("DELETE", "/api/account", async call => await call.Write(data =>
        {
            foreach (var table in Belongings) data.Run($"DELETE FROM {table} WHERE account = ?1", call.Account);
            // The loop removed the rows that the player owns; these are the ones where others name
            // the player as partner.
            data.Run("DELETE FROM partners WHERE partner = ?1", call.Account);
            data.Run("UPDATE accounts SET deleted = ?2, google = NULL, apple = NULL, invitation = NULL WHERE id = ?1", call.Account, call.Now);
            return "";
        }));
    }

    private static void MapProvider(Api api, Provider provider)
    {
        api.Open("POST", $"/api/signin/{provider.Name}", async call =>
        {
            var credential = call.Body<string>();
            return await call.Write(data =>
            {
                var identity = provider.Identity(data, credential, call.Now);
                var account = provider.Owner(data, identity);
                // An identity without an owner gets a new account. Writers take turns, so two
                // first sign-ins with one identity can't both find it free.
                if (account is null)
                {
                    account = Accounts.Create(data, call.Now);
                    provider.Link(data, account, identity);
                }
                Accounts.RefuseBlocked(account, data.Text("SELECT blocked FROM accounts WHERE id = ?1", account), ErrorCode.CONNECT_ACCOUNT_CUTOFF);
                return Accounts.SignIn(data, api.Tokens, account);
            });
        });

        api.Player("POST", $"/api/connect/{provider.Name}", async call =>
        {
            var credential = call.Body<string>();
            // Only the exact text "true" counts; a missing value, "1" or "True" means no.
            var overwrite = call.Request.Query["overwrite"] == "true";
            return await call.Write(data =>
            {
                var identity = provider.Identity(data, credential, call.Now);
                var owner = provider.Owner(data, identity);
                if (!overwrite && (owner == call.Account || provider.Linked(data, call.Account) is not null))
                    throw new Refusal(ErrorCode.ACCOUNT_ALREADY_AUTHENTICATION_CONNECTED, "The account is linked already.");
                // Reached without overwrite only if the caller has no link with this provider, so
                // an owner found here is somebody else.
                if (!overwrite && owner is not null)
                    throw new Refusal(ErrorCode.AUTHENTICATION_ID_ANOTHER_ACCOUNT_CONNECTED, "The identity belongs to another account.");
                // Must come before the new link: if the caller already owns the identity, clearing
                // afterwards would wipe what was just set. If A owns it and B overwrites, A loses
                // it and B gets it.
                if (owner is not null) provider.Link(data, owner, null);
                provider.Link(data, call.Account, identity);
                return Empty.Instance;
            });
        });

        api.Player("DELETE", $"/api/connect/{provider.Name}", async call => await call.Write(data =>
        {
            // Null in place of an identity clears the link; the account and its belongings stay.
            provider.Link(data, call.Account, null);
            return Empty.Instance;
        }));
    }
}
