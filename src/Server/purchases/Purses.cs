using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The play money of each account. It grows by the server's own days, and a purse begins when it is first looked into.</summary>
internal static class Purses
{
    private const long DaySeconds = 86400;

    /// <summary>
    /// An absence brings no more days than these, and no more does a clock that is set ahead: so much whoever turns it can gain. One that goes
    /// back takes as many, so that who only had a wrong date loses nothing.
    /// </summary>
    private const long LongestAbsence = 14;

    /// <returns>The buttons in it.</returns>
    public static int Look(Session data, string account, long now)
    {
        var today = Today(data, account, now);
        var purse = data.One("SELECT held, day FROM purses WHERE account = ?1", static row => new { Held = row.GetInt32(0), Day = row.GetInt64(1) }, account);
        if (purse is null)
        {
            Put(data, account, TillPurse.Start, today);
            return TillPurse.Start;
        }
        var day = Math.Min(purse.Day, today + LongestAbsence);
        if (day != purse.Day) Put(data, account, purse.Held, day);
        return (int)Math.Clamp(purse.Held + (TillPurse.Daily * (today - day)), 0, TillPurse.Most);
    }

    public static void Take(Session data, string account, int price, long now)
    {
        var held = Look(data, account, now);
        if (held < price) throw new Refusal(ErrorCode.PURCHASE_ERRORS, $"The purse holds {held} buttons, and {price} are asked for.");
        Put(data, account, held - price, Today(data, account, now));
    }

    public static int Fill(Session data) => data.Run("INSERT OR REPLACE INTO purses (account, held, day) SELECT id, ?1, 0 FROM accounts", TillPurse.Most);

    /// <summary>The player is here, and saves: from now on no day counts that his absence, or a turn of the clock, had too many.</summary>
    public static void EndAbsence(Session data, string account, long now)
    {
        if ((now / DaySeconds) - Today(data, account, now) is not 0 and var idle) data.Run("UPDATE purses SET day = day + ?2 WHERE account = ?1", account, idle);
    }

    /// <summary>Counted from the player's last save.</summary>
    private static long Today(Session data, string account, long now)
    {
        var (today, seen) = (now / DaySeconds, data.Number("SELECT time FROM saves WHERE account = ?1 ORDER BY number DESC LIMIT 1", account) / DaySeconds);
        return seen == 0 ? today : Math.Clamp(today, seen - LongestAbsence, seen + LongestAbsence);
    }

    private static void Put(Session data, string account, int buttons, long day) =>
        data.Run("INSERT OR REPLACE INTO purses (account, held, day) VALUES (?1, ?2, ?3)", account, buttons, day);
}
