using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The play money of each account. It grows by the server's own days, and a purse begins when it is first looked into.</summary>
internal static class Purses
{
    private const long DaySeconds = 86400;

    /// <returns>The buttons in it.</returns>
    public static int Look(Session data, string account, long now)
    {
        var today = now / DaySeconds;
        var purse = data.One("SELECT held, day FROM purses WHERE account = ?1", static row => new { Held = row.GetInt32(0), Day = row.GetInt64(1) }, account);
        // Filled when the clock was ahead: the days count from now on.
        if (purse?.Day > today) Put(data, account, purse.Held, now);
        if (purse is not null) return (int)Math.Min(TillPurse.Most, purse.Held + (TillPurse.Daily * Math.Max(today - purse.Day, 0)));
        Put(data, account, TillPurse.Start, now);
        return TillPurse.Start;
    }

    public static void Take(Session data, string account, int price, long now)
    {
        var held = Look(data, account, now);
        if (held < price) throw new Refusal(ErrorCode.PURCHASE_ERRORS, $"The purse holds {held} buttons, and {price} are asked for.");
        Put(data, account, held - price, now);
    }

    public static int Fill(Session data, long now) =>
        data.Run("INSERT OR REPLACE INTO purses (account, held, day) SELECT id, ?1, ?2 FROM accounts", TillPurse.Most, now / DaySeconds);

    private static void Put(Session data, string account, int buttons, long now) =>
        data.Run("INSERT OR REPLACE INTO purses (account, held, day) VALUES (?1, ?2, ?3)", account, buttons, now / DaySeconds);
}
