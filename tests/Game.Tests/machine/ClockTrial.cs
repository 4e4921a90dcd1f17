/*
 * Takes up an evening that was played before, starts the game once with the clock far ahead, sets
 * it back and checks that the player's goods, pass and events survive. Visit is the one way
 * through a start: it stops the server, relaunches after the given time, lets the world settle,
 * takes a Purse and closes the game. The purses from before and after the jump are compared, and
 * five more visits follow the return. The signed attendance is checked within each visit.
 */
namespace Tovrin.Tests.Machine;

/// <summary>At one start the computer's clock is far ahead, on evenings of the month that the machine player has played.</summary>
public class ClockTrial : MonthTest
{
    private const double SettlingSeconds = 15;

    /// <summary>
    /// The attendance count last seen for each event. It outlives the single visits, so that a
    /// count that falls between two of them is noticed; an event not yet seen counts as 0.
    /// </summary>
    private readonly Dictionary<string, int> _signed = [];

    /// <summary>
    /// Three evenings, three jumps and both fates of the server's file make 18 cases.
    /// </summary>
    public static TheoryData<int, int, bool> Evenings =>
    [
        .. from evening in (int[])[1, 7, 30]
           from days in (int[])[40, 365, 14610]
           from keepsServer in (bool[])[true, false]
           select new TheoryDataRow<int, int, bool>(evening, days, keepsServer),
    ];

    private static UserShop Shop => UserDataManager.UserShop;

    private static UserEvent Events => UserDataManager.UserEvent;

    private static long Now => APIManager.GetNowUnixTime();

    /// <param name="keepsServer">Otherwise its file is lost, which knew of the later date.</param>
    [Theory]
    [MemberData(nameof(Evenings))]
    public void After_one_start_in_another_year_he_has_all_that_he_had_and_is_back_within_a_week(int evening, int days, bool keepsServer)
    {
        Trials.OnlyInSoak();
        var folder = Path.Combine(Shelf, $"day{evening}");
        Assert.SkipUnless(Directory.Exists(folder), $"{folder} has not been played");
        GoOnFrom(folder);
        // Moves the clock to half an hour before the given number of days is full, wherever it
        // stood: for evening 7 that is six days and 23.5 hours after Start.
        Time.Skip(Start.AddDays(evening) - TimeSpan.FromMinutes(30) - Time.GetUtcNow());

        var before = Visit(TimeSpan.Zero, static () => Shop.PassActive(true));
        Visit(TimeSpan.FromDays(days));
        // The server is stopped before its file is deleted, and StopServer also tells the folder
        // where that lies.
        if (!keepsServer) File.Delete(Path.Combine(StopServer(), "server.db"));
        var after = Visit(-TimeSpan.FromDays(days));
        // A year outside the calendar has never been.
        if (days > 10000) Assert.Null(Belongings.Difference(before.Owned, after.Owned));
        // Only a loss fails here, since a visit may also bring something in.
        Assert.True(after.Gleams >= before.Gleams && after.Pieces >= before.Pieces, $"{before} has become {after}");
        foreach (var wait in (int[])[1, 1, 6, 14, 7])
        {
            var now = Visit(TimeSpan.FromDays(wait));
            // The third wait ends eight days after the return; by then the pass must be as it was
            // before the jump.
            if (wait == 6) Assert.Equal(before.Pass, now.Pass);
            Assert.Equal(TotalGlobalStat.GetCampTime(), User.rCTime);
            // An end date left over from the year ahead would lie beyond these 56 days, and a
            // missing pass counts as 0 and fails too.
            Assert.InRange(Shop.CurrentPassData?.endTime ?? 0, Now, Now + (56 * 86400));
            Assert.Contains(Events.eData.Values, static record => record.eventInfo is { EventType: EVENT_TYPE.Attendance, limitType: EVENT_LIMITS_TYPE.LIMIT_LEVEL });
        }

        Assert.Equal(Time.GetUtcNow().ToUnixTimeSeconds(), Now, 60.0);
        Assert.True(UserDataManager.UserAbyss.HasOpenAbyssSeason());
        var open = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary())
            .Where(static row => row is { isInf: false, limitType: EVENT_LIMITS_TYPE.LIMIT_LEVEL } && row.limitValue <= User.Level && row.GetState() == SeasonEventState.Open);
        Assert.Equal(open.Select(static row => row.Key).Order(), Events.Running.Where(static record => record.eventInfo is { isInf: false, limitType: EVENT_LIMITS_TYPE.LIMIT_LEVEL }).Select(static record => record.eventKey!).Order());
    }

    /// <summary>
    /// Pass is a tuple and so compares by its values. Owned is a list, which a record compares by
    /// reference, so it goes through Belongings.Difference instead.
    /// </summary>
    private sealed record Purse(int Gleams, int Pieces, (string?, bool, int, int) Pass, List<string> Owned);

    /// <summary>A start after so long. The server ends with the game.</summary>
    private Purse Visit(TimeSpan away, Action? does = null)
    {
        StopServer();
        KillAndLaunch(away);
        Faults.Strict = false;
        Until(static () => WorldScene.IsRunning, "the world stands");
        Play(SettlingSeconds);
        // Runs after the settling and before the purse is taken, so that its effect, such as an
        // activated pass, is part of what later visits are measured against.
        does?.Invoke();
        foreach (var (key, record) in Events.eData)
        {
            if (record.attend is not { } book || record.eventInfo!.limitType != EVENT_LIMITS_TYPE.LIMIT_LEVEL) continue;
            Assert.True(book.count >= _signed.GetValueOrDefault(key), $"{key} begins again");
            _signed[key] = book.count;
        }
        Tell($"{Time.GetUtcNow():d} is {DateTimeOffset.FromUnixTimeSeconds(Now):d}: {Shop.CurrentPassKey} {Shop.PassLv}, {UserDataManager.UserAbyss.AbsSeasonKey}, {string.Join(' ', Events.eData.Select(static record => $"{record.Key}:{record.Value.attend?.count}"))}");
        var purse = new Purse(User.GetResource(RESOURCE_TYPE.DIA), UserDataManager.UserInventory.EquipmentItemDatas.Count,
            (Shop.CurrentPassKey, Shop.CurrentPassActive, Shop.PassLv, Shop.FreePassRewards.Count), Belongings.Now());
        Close();
        return purse;
    }
}
