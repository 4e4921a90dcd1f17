/*
 * Checks events, their presets, season passes and the race against rules that span several rows or
 * sheets. Check starts from _events, the EventInfo rows whose preset exists, and looks at them in
 * two ways: row by row and against each other for calendar and overlaps, then once per preset for
 * the rewards, towers, rankings and passes that the preset points to. Season passes and race
 * stages are read from their own sheets. The rules only yield problems and change nothing, so
 * their order matters only for the report.
 */
using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>What the calendar, the passes and the race rely on. The game follows these rows for years with nobody watching.</summary>
public sealed class EventRules(Book book, BuiltContent built)
{
    private const int Rivals = 4;

    /// <summary>The calendar as it was shipped. Saves hold its keys, and the server its indexes: it may grow, but not move.</summary>
    private const long FirstTurn = 1767571200, Turn = 28 * 86400;

    /// <summary>
    /// An Index from 10000 up belongs to a run, and its remainder by 1000 is its turn: 10003 and
    /// 11003 both lie in turn 3.
    /// </summary>
    private const int FirstRun = 10000, RunLength = 1000;

    private static readonly string[] PassSlots = ["freeReward", "premiumReward", "goldReward", "goldReward2"];

    /// <summary>
    /// Rows without a known preset are left out, which is why PresetOf needs no null check.
    /// </summary>
    private readonly List<Entry> _events = [.. book["EventInfo"].Where(row => book.Find("EventPreset", row["eventPreset"]) is not null)];

    /// <summary>
    /// Events may share a preset and so report the same fault of it twice, hence Distinct. Parts
    /// sees only the first event of each preset and takes the EventType from that one.
    /// </summary>
    public IEnumerable<Problem> Check() =>
        [.. Calendar().Distinct(), .. Overlaps(), .. _events.DistinctBy(static row => row["eventPreset"]).SelectMany(Parts).Distinct(), .. SeasonPasses(), .. Race()];

    private Entry PresetOf(Entry row) => book.Find(row["eventPreset"])!;

    /// <summary>
    /// The rows keep the order the book gives them; Counts and Ranks depend on it.
    /// </summary>
    private List<Entry> Rows(string sheet, string column, double value) => [.. book[sheet].Where(row => row.Number(column) == value)];

    private IEnumerable<Problem> Calendar()
    {
        // One problem per shared Index, at the last row that has it, naming the first.
        foreach (var twins in _events.GroupBy(static row => row["Index"]).Where(static same => same.Count() > 1))
            yield return twins.Last().Fault("Index", $"{twins.First().Key} has it too: they would share ranking and board");
        foreach (var row in _events)
        {
            if (row.Key.Length != _events[0].Key.Length) yield return row.Fault("Index", $"the key isn't as long as {_events[0].Key}: one could be found inside another");
            if (HasMoved(row)) yield return row.Fault("startTime", "row n of a run lies in turn n from 5 January 2026, and its Index is its key's number: saves and rankings rely on it");
            if (row["hero"].Length > 0 && _events.Exists(other => other != row && other["hero"] == row["hero"]))
                yield return row.Fault("hero", "several events name him: he would stay out of the pub until the last has ended");
            // 0 passes, as do 101 and above except 700; 1, 100 and 700 are reported.
            if (PresetOf(row).Number("eventShopIdx") is (> 0 and <= 100) or 700)
                yield return PresetOf(row).Fault("eventShopIdx", "the categories up to 100, and 700, stand all year: the event's end would clear their purchases");
            // The currency rules below need an item, so they must stay last in the loop: an event
            // without one goes no further.
            if (book.Find("Item", row["eventAsset"]) is not { } coin) continue;
            if (coin["itemType"] != "ETC") yield return row.Fault("eventAsset", "a currency is an ETC item: any other would not stay in the bag");
            // The pattern is tested before the &&, so the itemDetailKey is asked of both event
            // types.
            if (row["EventType"] is "Gathering" or "HeroTower" && coin["itemDetailKey"] != "SEASON_EVENT_ASSET")
                yield return row.Fault("eventAsset", "a currency that drops has the itemDetailKey SEASON_EVENT_ASSET");
        }
    }

    private static bool HasMoved(Entry row)
    {
        var index = (int)row.Number("Index");
        // For 10002 the turn is 2, so it starts at 1767571200 + 2 * 2419200 = 1772409600 and ends
        // 2419200 seconds later. An event may fill less than its turn, but not reach outside it.
        var start = FirstTurn + (index % RunLength * Turn);
        return index >= FirstRun && (row.Key != $"EventInfo{index}" || row.Number("startTime") < start || row.Number("endTime") > start + Turn);
    }

    /// <summary>The end of an event takes its goods and products away, also from another that uses them.</summary>
    private IEnumerable<Problem> Overlaps()
    {
        (string Column, Func<Entry, string> Of)[] goods =
        [
            ("eventAsset", static row => row["eventAsset"]), ("engItem", row => PresetOf(row)["engItem"]),
            ("eventShopIdx", row => PresetOf(row).Number("eventShopIdx") > 0 ? PresetOf(row)["eventShopIdx"] : ""),
        ];
        // For each kind of good, the events that use the same one are sorted by start and compared
        // with their neighbour. That is enough to notice any overlap, since an event that runs
        // past the third start also runs past the second. An empty good is not shared, an endTime
        // of 0 means no end, and an end equal to the next start is allowed.
        return
            from good in goods
            from users in _events.GroupBy(good.Of)
            where users.Key.Length > 0
            let inTurn = users.OrderBy(static row => row.Number("startTime")).ToList()
            from pair in inTurn.Zip(inTurn.Skip(1))
            where pair.First.Number("endTime") is var end && (end == 0 || end > pair.Second.Number("startTime"))
            select pair.Second.Fault("startTime", $"{pair.First.Key} still runs, and has the same {good.Column}");
    }

    private IEnumerable<Problem> Parts(Entry row)
    {
        var preset = PresetOf(row);
        // Without a positive index the list stays empty, so rows that happen to have presetIdx 0
        // are not taken for rewards.
        var rewards = preset.Number("eventRewardIdx") > 0 ? Rows("EventReward", "presetIdx", preset.Number("eventRewardIdx")) : [];
        // A guest book is kept from the shop rule because it must have a DAILY row, which that
        // rule would report.
        return
        [
            .. row["EventType"] == "Attendance" ? GuestBook(preset, rewards)
                : rewards.Where(static good => good["purchaseResetType"] != "NONE").Select(static good => good.Fault("purchaseResetType", "nothing resets an event's shop")),
            .. row["EventType"] is "HeroTower" or "NewbieTower" ? Tower(preset) : [],
            .. Ranks(preset), .. Pass(preset),
        ];
    }

    private static IEnumerable<Problem> GuestBook(Entry preset, List<Entry> gifts)
    {
        var days = gifts.FindAll(static gift => gift["purchaseResetType"] == "NONE");
        // Seven days need the indexes 1 to 7 in this order, each with purchaseCount 1, and one
        // more row, DAILY with purchaseCount 7.
        if (!Counts(days, "index", from: 1) || days.Exists(static day => day.Number("purchaseCount") != 1))
            yield return preset.Fault("eventRewardIdx", "the days of a guest book run from 1 without a gap, each with the purchaseCount 1");
        // The list pattern fails for no row as well as for two or more, so a missing DAILY row is
        // reported too.
        if (gifts.Except(days).ToList() is not [var daily] || daily["purchaseResetType"] != "DAILY" || daily.Number("purchaseCount") != days.Count)
            yield return preset.Fault("eventRewardIdx", $"a guest book has one DAILY row, with the purchaseCount {days.Count}");
        if (preset["uiPopupBtn"].Length > 0) yield return preset.Fault("uiPopupBtn", "a guest book has no button: it would open an empty shop");
    }

    private IEnumerable<Problem> Tower(Entry preset)
    {
        var floors = Rows("EventTower", "category", preset.Number("eventTowerIdx"));
        if (!Counts(floors, "floor", from: 1)) yield return preset.Fault("eventTowerIdx", "the floors of a tower run from 1 without a gap");
        // Grouped by map, so that each file is read once and a missing one is reported once, at
        // its first floor.
        foreach (var room in floors.GroupBy(static floor => floor["mapData"]))
        {
            if (built.MapFile(room.Key, "Event") is not { } file)
            {
                yield return room.First().Fault("mapData", "there is no such map");
                continue;
            }
            using var map = JsonDocument.Parse(File.ReadAllBytes(file));
            var spawners = map.RootElement.GetProperty("Spawners").GetArrayLength();
            foreach (var floor in room.Where(floor => floor.List("monsterGroup").Length != spawners))
                yield return floor.Fault("monsterGroup", $"a floor has one group for each of its room's {spawners} spawners");
        }
    }

    private IEnumerable<Problem> Ranks(Entry preset)
    {
        if (preset["hasRank"] is "" or "0" or "false" or "FALSE") yield break;
        // The pattern also fails on an empty list, so a ranking without any bands is reported as
        // well.
        if (Rows("RankReward", "category", preset.Number("randIdx")) is not [.., var last] || last.Number("maxRank") != 0)
            yield return preset.Fault("randIdx", "the last band of a ranking has the maxRank 0, so that every rank is paid");
    }

    private IEnumerable<Problem> Pass(Entry preset)
    {
        if (book.Find("PassGroup", preset["eventPass"]) is not { } pass) yield break;
        if (IsSeasonPass(pass)) yield return pass.Fault("startTime", "with times, an event's pass would become the season's");
        foreach (var level in Rows("PassItem", "category", pass.Number("category")))
            foreach (var slot in PassSlots.Where(slot => level[slot].Length == 0))
                yield return level.Fault(slot, "an event's pass fills all four slots");
        // OfType drops the nulls of keys that Shop doesn't have; only products that exist are
        // judged.
        foreach (var product in ((string[])["silverPassKey", "goldPassKey"]).Select(column => book.Find("Shop", pass[column])).OfType<Entry>())
            if (product["purchaseResetType"] != "NONE" || product["category"] != preset["eventShopIdx"])
                yield return product.Fault("purchaseResetType", "only with NONE, and in the event's eventShopIdx, is the pass sold again when the event returns");
    }

    private IEnumerable<Problem> SeasonPasses()
    {
        // Sorted by start, each season must begin exactly when the one before ends, so a gap is
        // reported just like an overlap.
        var seasons = book["PassGroup"].Where(IsSeasonPass).OrderBy(static pass => pass.Number("startTime")).ToList();
        return from pair in seasons.Zip(seasons.Skip(1))
               where pair.First.Number("endTime") != pair.Second.Number("startTime")
               select pair.Second.Fault("startTime", $"a season's pass begins when {pair.First.Key} ends; any other pass has both times 0");
    }

    private IEnumerable<Problem> Race()
    {
        var stages = book["RaceEvent"].ToList();
        // No stages means no race; the faults below also need a first row to point at.
        if (stages.Count == 0) yield break;
        if (!Counts(stages, "category", from: 0)) yield return stages[0].Fault("category", "the stages run from 0 without a gap");
        foreach (var (before, stage) in stages.Zip(stages.Skip(1)))
            if (before["endPoint"] != stage["startPoint"]) yield return stage.Fault("startPoint", $"a stage begins where {before.Key} ends");
        // A quest counts 3 points, a boss or dungeon 1. Four quests, two bosses and one dungeon
        // give 15, so a targetPoint of 15 passes and 16 is reported.
        foreach (var stage in stages.Where(static row => row.Number("targetPoint") > (3 * row.List("targetQuest").Length) + row.List("targetBoss").Length + row.List("targetDungeon").Length))
            yield return stage.Fault("targetPoint", "its targets aren't worth so much");
        if (book["Nickname"].DistinctBy(static row => row["name"]).Count() < Rivals) yield return stages[0].Fault("category", $"the race needs {Rivals} different names in Nickname");
    }

    /// <summary>
    /// One time other than 0 is enough. Pass forbids this for an event's pass, and SeasonPasses
    /// picks its rows by it.
    /// </summary>
    private static bool IsSeasonPass(Entry pass) => pass.Number("startTime") != 0 || pass.Number("endTime") != 0;

    /// <summary>
    /// The rows must already stand in counting order: from 1, both 1, 2, 4 and 2, 1, 3 fail, as do
    /// duplicates and an empty list.
    /// </summary>
    private static bool Counts(List<Entry> rows, string column, int from) =>
        rows.Count > 0 && rows.Select(row => (int)row.Number(column)).SequenceEqual(Enumerable.Range(from, rows.Count));
}
