namespace Tovrin.Tests.Machine;

/// <summary>
/// The machine player is cut off in one chore after the other, at moments drawn by chance. Whatever he owns must be there at the next start.
/// A finding names its folder in out/cuts; TOVRIN_CUT=FOLDER plays that one cut again.
/// </summary>
public class CutTrial : DaysTest
{
    /// <summary>Seconds for which a start may still book letters and gifts.</summary>
    private const double SettlingSeconds = 15;

    /// <summary>Seconds in which a show ends by itself.</summary>
    private const double PatientSeconds = 10;

    /// <summary>What a kill may cost of free play.</summary>
    private const double MostUnsaved = 300;

    /// <summary>By then a press has been heard, and its save is under way.</summary>
    private const double AnsweringSeconds = 1;

    private const int CutsOfEachChore = 2;

    private readonly List<string> _findings = [];
    private readonly SortedSet<string> _torn = [];
    private readonly Dictionary<string, int> _cuts = [];
    private readonly Exchanges _exchanges = new();

    /// <summary>What he may find at the next start: after a kill, the file's game or the server's.</summary>
    private List<Estate> _owned = [];

    private string _place = "";

    /// <summary>What he had when he pressed the last button, and when that was.</summary>
    private (Estate Owned, double Time)? _lastPress;

    private static string Shelf => Repository.PathOf("out/cuts");

    private string Before => Path.Combine(HomeFolder, "..", "before");

    [Fact]
    public void Whoever_is_cut_off_keeps_what_he_owns()
    {
        var dice = Trials.Dice();
        if (Environment.GetEnvironmentVariable("TOVRIN_CUT_FROM") is { } folder)
        {
            GoOnFrom(folder);
            Time.Skip(Start.AddDays(Chronicle.Visits[^1].Day) + TimeSpan.FromHours(9) - Time.GetUtcNow());
        }
        else
        {
            StartInWorld(SampleGame.Furnish);
            Faults.Strict = false;
            Play(SettlingSeconds);
            Close();
        }
        var count = int.TryParse(Environment.GetEnvironmentVariable("TOVRIN_CUTS"), out var wanted) ? wanted : Trials.Rounds(24, 300);
        while (count > 0) count -= CutThroughVisit(dice, count);
        Tell(string.Join('\n', _torn));
        Assert.True(_findings.Count == 0, string.Join('\n', _findings));
    }

    /// <summary>What the ended game has left. The server's copy may be later than the file.</summary>
    private static List<Estate> Left() =>
        [Estate.InFile(UserDataManager.Instance.LastSaved), .. UserDataAPIManager.Instance.LastPlayData is { } copy ? [Estate.Of(copy)] : Array.Empty<Estate>()];

    /// <returns>The number of cuts.</returns>
    private int CutThroughVisit(Random dice, int most)
    {
        Dictionary<string, int> done = [];
        for (var count = 1; ; count++)
        {
            var cut = Cut.Draw(dice.Next());
            Keep(Before);
            var chore = Play(cut, done);
            done[chore] = done.GetValueOrDefault(chore) + 1;
            _cuts[$"{cut.Kind}"] = _cuts.GetValueOrDefault($"{cut.Kind}") + 1;
            if (chore != "free play" && count < most) continue;
            Begin(cut.Seed);
            Close();
            Time.Skip(TimeSpan.FromHours(11));
            _owned = [];
            return count;
        }
    }

    /// <returns>The chore that it cut.</returns>
    private string Play(Cut cut, Dictionary<string, int> done)
    {
        var time = Time.GetUtcNow();
        var chore = PlayTo(cut, done);
        if (cut.Kind == CutKind.Killed)
        {
            if (_exchanges.Unsaved > MostUnsaved && WorldScene.IsRunning) Find(cut, $"nothing was saved for {_exchanges.Unsaved:0} s");
            UserDataManager.FinishWriting();
            Preferences.Flush();
            _owned = Left();
            End();
            return chore;
        }

        // He who waits a moment before he closes the window has no more than he who doesn't.
        var place = _place;
        LiveField.IsHalted = true;
        Play(PatientSeconds);
        Close();
        var (patient, meanwhile) = (Left()[0], _exchanges.Last);
        Return(Before, time);
        _owned = [];
        PlayTo(cut, done);
        if (_place != place) Tell($"NOT THE SAME: {place} AGAINST {_place}");
        LiveField.IsHalted = true;
        var closing = Clock.RealTime;
        Close();
        _owned = Left();
        // A press that the end has forestalled may have done nothing, if it has done nothing at all.
        var isUndone = _lastPress is { } press && closing - press.Time < AnsweringSeconds && _owned[0].IsFrom(patient, press.Owned);
        if (_place == place && !isUndone && patient.Against(_owned[0]) is { } lost) Find(cut, $"closing {PatientSeconds} s later differs from closing at once: {lost}. Last came {meanwhile}");
        End();
        if (cut.Kind == CutKind.Closed) return chore;

        var off = cut.Kind switch
        {
            CutKind.ClockHourBehind => TimeSpan.FromHours(-1),
            CutKind.ClockDaysBehind => TimeSpan.FromDays(-8),
            _ => TimeSpan.FromDays(40),
        };
        if (cut.Kind != CutKind.ClockDaysAhead)
        {
            StartWith(off, cut.Seed);
            StartWith(-off, cut.Seed);
            return chore;
        }
        // Time that has passed by a wrong clock is an absence like any other.
        Keep(Before);
        var (closed, now) = (_owned, Time.GetUtcNow());
        List<Estate> after = [];
        foreach (var back in (TimeSpan[])[-off, TimeSpan.Zero])
        {
            Return(Before, now);
            _owned = [];
            StartWith(off, cut.Seed);
            _owned = [];
            StartWith(back, cut.Seed);
            after.Add(_owned[0]);
        }
        if (after[0].Against(after[1]) is { } change) Find(cut, $"40 days ahead by mistake differ from 40 days away: {change}");
        Return(Before, now);
        _owned = closed;
        return chore;
    }

    /// <summary>One start and its end, and nothing is done meanwhile.</summary>
    private void StartWith(TimeSpan away, int seed)
    {
        Time.Skip(away);
        Begin(seed);
        Close();
        _owned = [Estate.Now()];
        End();
    }

    private string PlayTo(Cut cut, Dictionary<string, int> done)
    {
        Begin(cut.Seed);
        var player = MachinePlayer.DoNext(Diary, Tell, chore => done.GetValueOrDefault(chore.Name) < CutsOfEachChore);
        var presses = 0;
        _lastPress = null;
        bool IsOver() => player.IsDone || player.Failure is not null;
        bool Look()
        {
            LiveField.IsHalted = Eyes.Popup is not null && DungeonManager.CurrentSystem is null;
            if (player.Presses != presses)
            {
                presses = player.Presses;
                _exchanges.Forget();
                _lastPress = (Estate.Now(), Clock.RealTime);
            }
            return IsOver();
        }
        Frame.Run(400, () => Look() || player.Choice is not null);
        var pressed = player.Presses;
        Frame.Run(player.Choice == "free play" ? 60 : 900, () => Look() || player.Presses >= pressed + cut.Presses);
        Frame.Run(cut.Pause, Look);
        Hand = Hand.Take();
        LiveField.IsHalted = false;
        _torn.UnionWith(_exchanges.Torn.Select(torn => $"{player.Choice}: {torn}"));
        _exchanges.Torn.Clear();
        _place = $"{player.Choice ?? player.Failure}, {player.Presses - pressed} presses, frame {Clock.Frame}, {Eyes.Screen?.CurPopup?.GetType().Name ?? "no popup"} {DungeonManager.CurrentSystem?.FieldType}";
        Tell($"CUT {cut} {_place}");
        return player.Choice ?? "nothing";
    }

    /// <summary>The game starts, and what he owned is compared.</summary>
    private void Begin(int seed)
    {
        Seed = seed;
        KillAndLaunch();
        Faults.Strict = false;
        LiveField.IsHalted = true;
        _exchanges.Listen();
        Until(static () => WorldScene.IsRunning, "the world stands");
        Play(SettlingSeconds);
        if (_owned.Count > 0 && _owned.ConvertAll(static owned => owned.Against(Estate.Now())) is var changes && changes.TrueForAll(static change => change is not null))
            Find(null, $"what he had differs from what the next start finds: {changes.MinBy(static change => change!.Length)}. Last came {_exchanges.Last}");
        LiveField.IsHalted = false;
    }

    /// <summary>Nothing of the program is left that could write to its folder.</summary>
    private void End()
    {
        Time.Skip(TimeSpan.FromSeconds(Clock.RealTime));
        Holders.Reset();
        StopServer();
    }

    private void Return(string folder, DateTimeOffset time)
    {
        End();
        Time.Skip(time - Time.GetUtcNow());
        Directory.Delete(HomeFolder, recursive: true);
        Directory.Delete(StopServer(), recursive: true);
        _findings.AddRange(Chronicle.Findings.Except(_findings));
        GoOnFrom(folder);
    }

    private void Find(Cut? cut, string finding)
    {
        _findings.Add($"{_place}: {finding}");
        Tell($"FOUND {cut} {_place}: {finding}");
    }
}
