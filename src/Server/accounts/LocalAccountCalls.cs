using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>
/// The accounts behind the game's own sign-in dialog: name and password give a code, and the code gives the credential
/// with which the game signs in or links.
/// </summary>
internal static class LocalAccountCalls
{
    private const int CodeLife = 5 * 60;
    private const int WrongTries = 10;
    private const int TryTime = 10 * 60;
    private const int LongestText = 200;

    public static void Map(Api api)
    {
        var desk = new PasswordDesk();
        api.Open("POST", "/auth/create", call => Serve(call, CreateAsync));
        api.Open("POST", "/auth/login", call => Serve(call, LogInAsync));

        api.Open("POST", "/auth/token", async call =>
        {
            var form = QueryHelpers.ParseQuery(Encoding.UTF8.GetString(call.RawBody));
            var code = form.TryGetValue("code", out var value) ? value.ToString() : "";
            return await call.Write<object?>(data =>
            {
                var identity = data.Text("DELETE FROM codes WHERE code = ?1 AND until >= ?2 RETURNING identity", Secrets.Hash(code), call.Now);
                return identity is null
                    ? new Answer(new { error = "invalid_grant" }, StatusCodes.Status400BadRequest)
                    : new { access_token = Provider.Google.Issue(data, identity, call.Now), token_type = "bearer", expires_in = 86400, refresh_token = "" };
            });
        });

        Task<object?> Serve(Call call, Func<Call, string, string, Task<object?>> work)
        {
            var (name, password) = Read(call);
            return desk.ServeAsync(call.Request.HttpContext.Connection.RemoteIpAddress, () => work(call, name, password));
        }
    }

    private static async Task<object?> CreateAsync(Call call, string name, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = await PasswordDesk.HashAsync(password, salt);
        return await call.Write<object?>(data =>
            data.Run("INSERT OR IGNORE INTO locals (name, password, salt) VALUES (?1, ?2, ?3)", name, hash, salt) == 0
                ? new Answer(null, StatusCodes.Status409Conflict)
                : Code(data, name, call.Now));
    }

    private static async Task<object?> LogInAsync(Call call, string name, string password)
    {
        var since = call.Now - TryTime;
        // A try is noted with its address: whoever guesses at a name closes it to himself, and its owner gets in from elsewhere.
        var guesser = $"{PasswordDesk.Home(call.Request.HttpContext.Connection.RemoteIpAddress)} {name}";
        // Each try counts before it is judged, so that many at once gain nothing.
        var (tries, known) = await call.Write(data =>
        {
            // Those from a time to come were made while the clock was wrong, and would never end.
            data.Run("DELETE FROM tries WHERE time <= ?1 OR time > ?2", since, call.Now);
            var wrong = data.Number("SELECT COUNT(*) FROM tries WHERE name = ?1", guesser);
            if (wrong < WrongTries) data.Run("INSERT INTO tries (name, time) VALUES (?1, ?2)", guesser, call.Now);
            return (wrong, data.One("SELECT name, password, salt FROM locals WHERE name = ?1", row => (Name: row.GetString(0), Password: (byte[])row[1], Salt: (byte[])row[2]), name));
        });
        if (tries >= WrongTries) return new Answer(null, StatusCodes.Status429TooManyRequests);
        // An unknown name takes as long as a wrong password, and hears the same.
        var hash = await PasswordDesk.HashAsync(password, known.Salt ?? new byte[16]);
        if (known.Password is null || !CryptographicOperations.FixedTimeEquals(hash, known.Password))
            return new Answer(null, StatusCodes.Status401Unauthorized);
        return await call.Write(data =>
        {
            data.Run("DELETE FROM tries WHERE name = ?1", guesser);
            return Code(data, known.Name, call.Now);
        });
    }

    private static (string Name, string Password) Read(Call call)
    {
        var (name, password) = call.Body<LocalCredentials>();
        name = name?.Trim();
        return name is { Length: > 0 and <= LongestText } && password is { Length: > 0 and <= LongestText } ? (name, password) : throw Call.Missing("Name and Password");
    }

    private static LocalCode Code(Session data, string name, long now)
    {
        var code = Secrets.New();
        data.Run("DELETE FROM codes WHERE until < ?1", now);
        data.Run("INSERT INTO codes (code, identity, until) VALUES (?1, ?2, ?3)", Secrets.Hash(code), name, now + CodeLife);
        return new LocalCode(code);
    }
}
