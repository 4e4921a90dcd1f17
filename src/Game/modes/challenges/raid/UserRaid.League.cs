/*
 * Keeps the heroes of both raid decks and works out the league's total and level. A hero's slot is
 * one number, page times PageSize plus seat, which AddHero writes and the other methods take apart
 * by division and remainder. Total and level are computed from the held ranking on each call, so
 * nothing here needs updating when it changes.
 */
using Tovrin.Protocol;

namespace Tovrin;

// The two parties, and what the whole league has reached.
public sealed partial class UserRaid
{
    public const string RaidKey = "Raid00000";
    public const string TicketItem = ItemKeys.RaidTicket;
    public const int Pages = 2;
    public const int TicketsShown = 3;

    /// <summary>
    /// Seats must stay below this: page 1, seat 3 is stored as 103, while seat 100 of page 0 would
    /// read as page 1. Saved decks hold these numbers, so another size would misread them.
    /// </summary>
    private const int PageSize = 100;

    public static TableRaidData Row => TableAccess.GetTableRaidData(RaidKey) ?? throw new InvalidDataException($"Table Raid has no row {RaidKey}");

    private static RankingView? League => APIManager.Instance.RaidRankingView;

    public static long GetTotalExp() => SumOf(League);

    public static int GetRaidLv() => GetRaidLv(League);

    /// <summary>
    /// Counts the thresholds reached: with 100, 300 and 600, a sum of 300 gives level 2. No ranking
    /// gives 0.
    /// </summary>
    public static int GetRaidLv(RankingView? rankingView) => rankingView is not null && SumOf(rankingView) is var sum ? Row.contribution.Count(threshold => sum >= threshold) : 0;

    /// <summary>Gleams for the next extra ticket.</summary>
    public int GetAddCost() => UtilDunmere.DefineInt("Define_RAID_TICKET_ADD") + (AddTicket * UtilDunmere.DefineInt("Define_RAID_TICKET_ADD", 1));

    /// <summary>
    /// Tops tickets up to the daily value without taking any away: with a value of 3, 1 becomes 3
    /// and 5 stays 5.
    /// </summary>
    public override void ChangeDay() => (Ticket, AddTicket) = (Math.Max(Ticket, UtilDunmere.DefineInt("Define_RAID_TICKET_VALUE")), 0);

    /// <summary>By the ranking that is held, the best of the lower league rise and the last of the upper one drop.</summary>
    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType != FIELD_TYPE.RAID) return;
        // A player without a rank keeps his tier, but the season's numbers are still reset below.
        if (League is { PlayerRank.Rank: not Rankings.Unranked and var rank, Entries.Count: var count })
        {
            // With 50 entries and a rate of 0.2, 10 move: ranks 1 to 10 rise from tier 0, and
            // ranks up to 40 stay in tier 1. Rounding down means that a very small league may move
            // nobody.
            var moving = (int)MathF.Floor(UtilDunmere.Define("Define_RAID_TIER_RATE") * count);
            RaidTier = (RaidTier == 0 ? rank <= moving : rank <= count - moving) ? 1 : 0;
        }
        LastSeason = APIManager.GetCurrentSeason();
        SetEmptyData();
    }

    public void AddHero(string key, int index, int page)
    {
        // Empties the seat first, so that two heroes never share a slot. Writing by key then moves
        // a hero who already sat elsewhere.
        RemoveHero(index, page);
        RaidHeroes[key] = (page * PageSize) + index;
    }

    public void RemoveHero(int index, int page) => RemoveAll(slot => slot == (page * PageSize) + index);

    public void ClearHero(int page) => RemoveAll(slot => slot / PageSize == page);

    /// <summary>Leaves so many seats on each page.</summary>
    public void Trim(int seats) => RemoveAll(slot => slot % PageSize >= seats);

    public IEnumerable<string> HeroesOf(int page) => SeatsOf(page).Select(static entry => entry.Key);

    /// <summary>Who sits where on this page.</summary>
    public IEnumerable<KeyValuePair<string, int>> SeatsOf(int page) =>
        RaidHeroes.Where(entry => entry.Value / PageSize == page).Select(static entry => KeyValuePair.Create(entry.Key, entry.Value % PageSize));

    public int GetHeroCount(int phase) => HeroesOf(phase).Count();

    /// <summary>
    /// Scores are widened to long first, because Sum over int throws on overflow.
    /// </summary>
    private static long SumOf(RankingView? view) => view?.Entries?.Sum(static entry => (long)entry.Score) ?? 0;

    private void RemoveAll(Func<int, bool> isGone)
    {
        // Current .NET allows Remove on a Dictionary during its own foreach; adding an entry here
        // would make the loop throw.
        foreach (var (key, slot) in RaidHeroes)
            if (isGone(slot)) RaidHeroes.Remove(key);
    }
}
