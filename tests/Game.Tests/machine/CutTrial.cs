using System.Text.Json;

namespace Tovrin.Tests.Machine;

/// <summary>
/// The machine player is cut off in one chore after the other, at moments drawn by chance. Whatever he owns must be there at the next start.
/// Each finding names the chore, the step, and a folder that it has left in out/cuts; TOVRIN_CUT=FOLDER plays that one cut again.
/// </summary>
public class CutTrial : MonthTest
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

    private const string CaseFile = "cut.json", FreePlay = "free play";

    private readonly List<string> _findings = [];
    private readonly Exchanges _exchanges = new();

    /// <summary>What he may find at the next start: the file's game or the server's.</summary>
    private List<Estate> _owned = [];

    private Case _case = null!;
    private int _cuts;

    /// <summary>Where the game ended.</summary>
    private string _place = "";

    /// <summary>What he had when he pressed the last button, and when that was.</summary>
    private (Estate Owned, double Time)? _lastPress;

    /// <summary>All that a cut depends on, beside the data folder that it begins with.</summary>
    /// <param name="Done">How often each chore was cut in this visit.</param>
    private sealed record Case(int Seed, long Time, Dictionary<string, int> Done);

    private string Before => Path.Combine(HomeFolder, "..", $"cut{_cuts}");

    /// <param name="days">Played by a newcomer beforehand; with none it is a player in mid-game.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(12)]
    public void Whoever_is_cut_off_keeps_what_he_owns(int days)
    {
        if (Environment.GetEnvironmentVariable("TOVRIN_CUT") is { } folder)
        {
            Assert.SkipUnless(days == 0, "One cut is played alone");
            PlayAgain(folder);
            return;
        }
        if (days > 0) Trials.OnlyInSoak();
        var dice = Trials.Dice();
        if (days > 0) Reach(days);
        else
        {
            StartInWorld(SampleGame.Furnish);
            Faults.Strict = false;
            Play(SettlingSeconds);
            Close();
        }
        for (var left = Trials.Rounds(24, 110); left > 0;) left -= CutThroughVisit(dice, left);
        AssertNothingLost();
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
            var next = new Case(dice.Next(), Time.GetUtcNow().ToUnixTimeSeconds(), new(done));
            Time.Skip(DateTimeOffset.FromUnixTimeSeconds(next.Time) - Time.GetUtcNow());
            _cuts++;
            Keep(Before);
            File.WriteAllText(Path.Combine(Before, CaseFile), JsonSerializer.Serialize(next));
            _case = next;
            var chore = Play(Cut.Draw(next.Seed), done);
            // Here, so that a loss is laid to the cut that has caused it.
            Begin(next.Seed);
            Close();
            _owned = [];
            Directory.Delete(Before, recursive: true);
            done[chore] = done.GetValueOrDefault(chore) + 1;
            if (chore != FreePlay && count < most) continue;
            Time.Skip(TimeSpan.FromHours(11));
            return count;
        }
    }

    /// <summary>The morning after so many days. A month that was played before, and is named, saves the time.</summary>
    private void Reach(int days)
    {
        var evening = Path.Combine(Shelf, $"day{days}");
        if (Environment.GetEnvironmentVariable("TOVRIN_MONTH") is not null && Directory.Exists(evening)) GoOnFrom(evening);
        else
            for (var day = 1; day <= days; day++) PlayDay(day);
        Time.Skip(Start.AddDays(days) + TimeSpan.FromHours(9) - Time.GetUtcNow());
    }

    private void PlayAgain(string folder)
    {
        _case = JsonSerializer.Deserialize<Case>(File.ReadAllText(Path.Combine(folder, CaseFile)))!;
        GoOnFrom(folder);
        Keep(Before);
        Time.Skip(DateTimeOffset.FromUnixTimeSeconds(_case.Time) - Time.GetUtcNow());
        Play(Cut.Draw(_case.Seed), _case.Done);
        Begin(_case.Seed);
        Close();
        AssertNothingLost();
    }

    private void AssertNothingLost()
    {
        _findings.AddRange(Chronicle.Findings.Except(_findings));
        Assert.True(_findings.Count == 0, string.Join('\n', _findings));
    }

    /// <returns>The chore that it cut.</returns>
    private string Play(Cut cut, Dictionary<string, int> done)
    {
        var time = Time.GetUtcNow();
        var chore = PlayTo(cut, done);
        if (cut.Kind == CutKind.Killed)
        {
            if (_exchanges.Unsaved > MostUnsaved && WorldScene.IsRunning) Find($"nothing was saved for {_exchanges.Unsaved:0} s");
            UserDataManager.FinishWriting();
            Preferences.Flush();
            _owned = Left();
            End();
            return chore;
        }

        var isInRun = DungeonManager.CurrentSystem is not null;
        // He who waits a moment before he closes the window has no more than he who doesn't.
        var place = _place;
        LiveField.IsHalted = true;
        // An advertisement pays only who reads it to its end, a game of skill goes on until its clock has run out, a run costs nothing before it begins, and a site is paid bit by bit.
        var goesOn = FishingManager.IsValid() || Eyes.Screen?.CurPopup is UIInfinityStairsGameState or UILumberjackGameState;
        Frame.Run(PatientSeconds, () =>
        {
            goesOn |= RunFare.IsHeld || Popup<UIAnnouncementPopupState>() is not null
                || LiveField.Map?.BaseBuildingActors.Exists(static site => site.GetState() == BUILDING_STATE.ACTION) == true;
            return false;
        });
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
        if (_place == place && !isUndone && !goesOn && patient.Against(_owned[0], isInRun) is { } lost) Find($"closing {PatientSeconds} s later differs from closing at once: {lost}. Last came {meanwhile}, and at once {_exchanges.Last}");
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
        var folder = $"{Before}-closed";
        Keep(folder);
        var (closed, now) = (_owned, Time.GetUtcNow());
        List<Estate> after = [];
        foreach (var back in (TimeSpan[])[-off, TimeSpan.Zero])
        {
            Return(folder, now);
            _owned = [];
            StartWith(off, cut.Seed);
            _owned = [];
            StartWith(back, cut.Seed);
            after.Add(_owned[0]);
        }
        if (after[0].Against(after[1]) is { } change) Find($"40 days ahead by mistake differ from 40 days away: {change}");
        Return(folder, now);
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
        _exchanges.Torn.Clear();
        _exchanges.Forget();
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
        Frame.Run(player.Choice == FreePlay ? 60 : 900, () => Look() || player.Presses >= pressed + cut.Presses);
        Frame.Run(cut.Pause, Look);
        Hand = Hand.Take();
        LiveField.IsHalted = false;
        // Loot is rolled as it falls out: a moment later it would be other loot.
        if (cut.Kind != CutKind.Killed) Spill.Finish();
        _place = $"{player.Choice ?? player.Failure}, {player.Presses - pressed} presses, frame {Clock.Frame}, {Eyes.Screen?.CurPopup?.GetType().Name ?? "no popup"} {DungeonManager.CurrentSystem?.FieldType}";
        Tell($"CUT {cut} {_place}");
        foreach (var torn in _exchanges.Torn) Find($"whoever is killed may have half of an exchange: {torn}");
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
            Find($"what he had differs from what the next start finds: {changes.MinBy(static change => change!.Length)}. Last came {_exchanges.Last}");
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

    private void Find(string finding)
    {
        var folder = Repository.PathOf($"out/cuts/{_case.Seed}");
        if (!Directory.Exists(folder)) Copy(Before, folder);
        var words = $"{_place}, TOVRIN_CUT={folder}: {finding}";
        if (_findings.Contains(words)) return;
        _findings.Add(words);
        Tell($"FOUND {words}");
    }
}
