using System.Globalization;

namespace Tovrin.Tests.Machine;

/// <summary>Whatever the dice and the date, the month goes at the pace that the sheets are made for.</summary>
public class PaceTrial : MonthTest
{
    private const double Leeway = 0.2;

    /// <summary>The power is that which the HUD shows, of a player who spends his gold in the pub and on his heroes.</summary>
    private static readonly (int Day, int Level, int Power)[] Aims = [(1, 34, 14_500), (3, 43, 25_000), (7, 52, 52_000), (14, 62, 72_000), (30, 82, 116_000)];

    private const int LastDay = 120;
    private const double ShortestFight = 0.5;

    private static readonly (int Day, int Level, int Power)[] LaterAims = [(45, 94, 157_000), (60, 103, 211_000), (90, 117, 267_000), (120, 126, 305_000)];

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

    /// <summary>After the story's end there is still something to reach each week, and something that beats him.</summary>
    [Fact]
    public void The_months_after_the_story_keep_their_pace()
    {
        Trials.OnlyInSoak();
        PlayMonth(Path.Combine(Shelf, "later"), staysOn: static day => day <= LastDay);

        var weeks = Enumerable.Range(0, (LastDay - Days) / 7).Select(static week => Days + (7 * week)).ToList();
        Note(LaterAims.Where(aim => !IsNear(Chronicle.EndOf(aim.Day).Level, aim.Level) || !IsNear(Chronicle.EndOf(aim.Day).Power, aim.Power))
            .Select(aim => $"{Chronicle.EndOf(aim.Day)}; the aim is level {aim.Level} and power {aim.Power}"));
        Note(weeks.Where(day => !Rises(Chronicle.EndOf(day), Chronicle.EndOf(day + 7))).Select(static day => $"Nothing rises in the week after day {day}"));
        Note(Chronicle.EndOf(LastDay).Wallet.Keys.Where(good => PilesUp(good, static visit => visit.Wallet, static visit => visit.Spent, KindOf)).Select(static good => $"{good} piles up without a use"));
        // What is spent at an event goes with it.
        var passing = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Select(static row => row.eventAsset).ToHashSet();
        Note(Chronicle.EndOf(LastDay).Bag.Keys.Where(good => !passing.Contains(good) && PilesUp(good, static visit => visit.Bag, static visit => visit.Used, static item => item)).Select(static good => $"{good} piles up in the bag"));
        // He also turns the old keys that he finds.
        Note(Chronicle.Visits.Where(static visit => visit.Day > Days).SelectMany(static visit => visit.Doors).GroupBy(static door => door.Key, static door => door.Value)
            .Where(static door => door.Order().ElementAt(door.Count() * 3 / 4) < ShortestFight).Select(static door => $"Behind the door {door.Key} a common beast stands for less than {ShortestFight} s"));
        Note(weeks.Chunk(4).Where(month => !Chronicle.Visits.Exists(visit => visit.Day > month[0] && visit.Day <= month[^1] + 7 && visit.Lost > 0)).Select(static month => $"Nothing beats him for weeks after day {month[0]}"));
        AssertNothingFound();
    }

    [Fact]
    public void Who_comes_once_a_week_gets_on_too()
    {
        Trials.OnlyInSoak();
        PlayDay(1);
        for (var day = 8; day <= 57; day += 7)
        {
            Diary.Day = day;
            Visit(TimeSpan.FromHours(19), minutes: 60);
            Note(Rises(Chronicle.EndOf(day - 7), Chronicle.EndOf(day)) ? [] : [$"Nothing rises in the week before day {day}"]);
        }
        AssertNothingFound();
    }

    /// <summary>His power, and a level, a step of training, a floor or a room's stage.</summary>
    private static bool Rises(Standing before, Standing after) => after.Power > 1.005 * before.Power
        && (after.Level, after.Steps, after.Floor, after.Rooms) != (before.Level, before.Steps, before.Floor, before.Rooms);

    /// <summary>Since the first month he has come to hold ten times as much, and has spent less than he holds.</summary>
    private bool PilesUp<TGood>(TGood good, Func<Standing, Dictionary<TGood, int>> held, Func<Standing, Dictionary<TGood, int>> spent, Func<TGood, TGood> kind) where TGood : notnull =>
        held(Chronicle.EndOf(LastDay))[good] is var now && now >= 10 * Math.Max(100, held(Chronicle.EndOf(Days)).GetValueOrDefault(good))
        && Chronicle.Visits.Where(static visit => visit.Day > Days).Sum(visit => spent(visit).Where(use => kind(use.Key).Equals(kind(good))).Sum(static use => use.Value)) < now;

    private static bool IsNear(int reached, int aim) => Math.Abs(reached - aim) <= Leeway * aim;

    /// <summary>The rune buttons come in all three kinds, and the hero who is sewn for takes only his own.</summary>
    private static RESOURCE_TYPE KindOf(RESOURCE_TYPE good) => good is RESOURCE_TYPE.RUNE_DEX or RESOURCE_TYPE.RUNE_INT ? RESOURCE_TYPE.RUNE_STR : good;

    /// <summary>He holds ten times what he had on the first evening with any, and has spent none since the first week.</summary>
    private bool PilesUp(RESOURCE_TYPE good) =>
        Chronicle.EndOf(Days).Wallet[good] >= 10 * Chronicle.Visits.Find(visit => visit.Wallet.ContainsKey(good))!.Wallet[good]
        && !Chronicle.Visits.Exists(visit => visit.Day > 7 && visit.Spent.Keys.Any(spent => KindOf(spent) == KindOf(good)));
}
