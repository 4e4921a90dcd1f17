using System.Globalization;

namespace Tovrin.Tests.Machine;

/// <summary>Whatever the dice and the date, the month goes at the pace that the sheets are made for.</summary>
public class PaceTrial : MonthTest
{
    private const double Leeway = 0.2;

    /// <summary>The power is that which the HUD shows, of a player who spends his gold in the pub and on his heroes.</summary>
    private static readonly (int Day, int Level, int Power)[] Aims = [(1, 34, 14_500), (3, 42, 23_000), (7, 51, 43_000), (14, 62, 70_000), (30, 79, 110_000)];

    /// <summary>Each day of the first week, and each week after it.</summary>
    private static readonly (int First, int Last)[] Stretches = [.. Enumerable.Range(1, 7).Select(static day => (day, day)), (8, 14), (15, 21), (22, Days)];

    [Theory]
    [InlineData(2, "2026-11-09")]
    [InlineData(3, "2027-01-29")] // three days before the calendar's turn ends
    [InlineData(4, "2034-06-10")]
    public void The_month_keeps_its_pace(int dice, string start)
    {
        Trials.OnlyInSoak();
        (Dice, Start) = (dice, DateTimeOffset.Parse($"{start}T00:00Z", CultureInfo.InvariantCulture));
        PlayMonth(Path.Combine(Shelf, start));

        Note(Aims.Where(aim => !IsNear(Chronicle.EndOf(aim.Day).Level, aim.Level) || !IsNear(Chronicle.EndOf(aim.Day).Power, aim.Power))
            .Select(aim => $"{Chronicle.EndOf(aim.Day)}; the aim is level {aim.Level} and power {aim.Power}"));
        Note(Stretches.Where(days => !Diary.Firsts.Values.Any(day => day >= days.First && day <= days.Last)).Select(static days => $"Nothing opens on the days {days}"));
        Note(Chronicle.Visits.Where(static visit => !visit.Spent.Keys.Any(visit.Earned.ContainsKey)).Select(static visit => $"{visit}: it brought nothing that he could spend"));
        Note(Chronicle.EndOf(Days).Wallet.Keys.Where(PilesUp).Select(static good => $"{good} piles up without a use"));
        AssertNothingFound();
    }

    private static bool IsNear(int reached, int aim) => Math.Abs(reached - aim) <= Leeway * aim;

    /// <summary>The rune buttons come in all three kinds, and the hero who is sewn for takes only his own.</summary>
    private static RESOURCE_TYPE KindOf(RESOURCE_TYPE good) => good is RESOURCE_TYPE.RUNE_DEX or RESOURCE_TYPE.RUNE_INT ? RESOURCE_TYPE.RUNE_STR : good;

    /// <summary>He holds ten times what he had on the first evening with any, and has spent none since the first week.</summary>
    private bool PilesUp(RESOURCE_TYPE good) =>
        Chronicle.EndOf(Days).Wallet[good] >= 10 * Chronicle.Visits.Find(visit => visit.Wallet.ContainsKey(good))!.Wallet[good]
        && !Chronicle.Visits.Exists(visit => visit.Day > 7 && visit.Spent.Keys.Any(spent => KindOf(spent) == KindOf(good)));
}
