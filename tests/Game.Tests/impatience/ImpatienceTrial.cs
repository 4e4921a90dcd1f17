/*
 * Runs rounds of random play against the game and fails on the first flaw. Endure sets up the
 * chosen beginning, then repeats Bout, perhaps a restart, CalmDown and a change of scene by quests
 * or by a jump to another building. Inspect checks log, screen, popups and goods after each move
 * and also while the machine player has control. Note keeps the recent moves, which Endure prints
 * with the seed when anything throws.
 */
using System.Numerics;
using Tovrin.Server;
using Tovrin.Tests.Machine;

namespace Tovrin.Tests.Impatience;

/// <summary>
/// A <see cref="Fidget"/> plays in bouts, on a slow server that refuses now and then. Nothing may break, and after each bout
/// the machine player must find a way back to the field. TOVRIN_SEED repeats a run.
/// </summary>
public class ImpatienceTrial : MonthTest
{
    private const int MovesInBout = 60, MovesRemembered = 70;
    private const double SecondsToCalmDown = 150;

    private readonly int _seed;
    /// <summary>
    /// One generator serves the trial and the Fidget and seeds Chance, so an added or removed draw
    /// shifts all later ones, and a noted seed then leads to another run.
    /// </summary>
    private readonly Random _dice;
    private readonly Queue<string> _lastMoves = new();
    private readonly SortedSet<string> _popupsSeen = [];

    /// <summary>
    /// The order counts: Endure compares with &lt; WellOff to tell the two early beginnings from
    /// the later ones.
    /// </summary>
    private enum Beginning
    {
        Title,
        FirstWorld,
        WellOff,
        Evening,
    }

    public ImpatienceTrial() => _dice = new Random(_seed = Trials.Seed());

    [Fact]
    public void From_the_title() => Endure(Beginning.Title, bouts: 5);

    [Fact]
    public void In_the_first_lessons() => Endure(Beginning.FirstWorld, bouts: 6);

    [Fact]
    public void In_a_well_off_game() => Endure(Beginning.WellOff, bouts: 12);

    /// <summary>On evenings of the month that the machine player has played, and with many presses at once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(16)]
    [InlineData(30)]
    public void In_the_evening_of_day(int day)
    {
        Trials.OnlyInSoak();
        var folder = Path.Combine(Shelf, $"day{day}");
        Assert.SkipUnless(Directory.Exists(folder), $"{folder} has not been played");
        GoOnFrom(folder);
        // Moves the clock to 21 hours after the start of that day: for day 4 that is Start plus 3
        // days and 21 hours, less the present time.
        KillAndLaunch(Start.AddDays(day - 1).AddHours(21) - Time.GetUtcNow());
        Endure(Beginning.Evening, bouts: 5);
    }

    private void Endure(Beginning beginning, int bouts)
    {
        var fidget = new Fidget(_dice);
        try
        {
            if (beginning == Beginning.Title) Launch();
            else if (beginning == Beginning.Evening) Until(static () => WorldScene.IsRunning, "the world stands");
            else StartInWorld(beginning == Beginning.WellOff ? MakeWellOff : null);
            for (var bout = 0; bout < Trials.Rounds(bouts, 6 * bouts); bout++)
            {
                // Chance gets a generator of its own for the bout, so however often it is drawn
                // from, _dice goes on in the same order.
                Chance.Source = new Random(_dice.Next());
                Bout(fidget, drums: beginning == Beginning.Evening);
                if (HostApplication.IsQuitting || _dice.Next(8) == 0) StartAgain(fidget);
                CalmDown();
                // The early beginnings follow quests after every bout, without a draw; the others
                // do so one time in six, for 5 to 29 seconds.
                if (beginning < Beginning.WellOff || _dice.Next(6) == 0) FollowQuests(_dice.Next(5, 30));
                else if (MapManager.Instance.IsWorld && !Party.IsCamp && _dice.Next(3) > 0) GoElsewhere();
            }
        }
        catch (Exception error)
        {
            Assert.Fail($"TOVRIN_SEED={_seed} repeats it: {error.Message}\nThe last moves, the newest first:\n{string.Join('\n', _lastMoves.Reverse())}\n{error}");
        }
        TestContext.Current.TestOutputHelper?.WriteLine($"At {Clock.RealTime:0.00} s: {Eyes.Quest?.key}, {Eyes.Gold} gold. He saw {string.Join(' ', _popupsSeen)}");
    }

    internal static void MakeWellOff()
    {
        SampleGame.Furnish();
        TravelExhibits.BuildTowns();
        foreach (var key in (string[])["WorldBuilding025000", "WorldBuilding099211"]) UserDataManager.UserMainWorldBuilding.AddBuilding(key, 0);
        foreach (var key in (string[])["Item004020", "Item004021", "Item000001"]) UserDataManager.UserInventory.AddInventoryItem(key, 0, 12, null, show: false);
        UserDataManager.UserHero.HeroDatas[UserHero.FirstHero].HeroLv = 59;
    }

    /// <summary>He would never walk as far as another building.</summary>
    private void GoElsewhere()
    {
        var map = MapManager.Instance;
        var doors = map.BuildingActors.Select(static building => building.Object.Position).ToList();
        // One unit off the building's own position, so a building at (10, 5) puts him at (10, 4).
        var place = doors[_dice.Next(doors.Count)] - Vector2.UnitY;
        Note($"(is put at {place})");
        RunningGame.MoveTo(place);
        Play(1);
    }

    private void Bout(Fidget fidget, bool drums)
    {
        Pointer.Source = Hand;
        // The answers lag by 0, 0.4 or 0.8, drawn once for the whole bout.
        HttpApiClient.Lag = _dice.Next(3) * 0.4;
        for (var move = 0; move < MovesInBout && !HostApplication.IsQuitting; move++)
        {
            if (_dice.Next(25) == 0) RefuseNextSave();
            Note(drums && _dice.Next(2) == 0 ? fidget.Drum(Hand) : fidget.Move(Hand));
            Until(() => Hand.IsIdle, "the hand has moved");
            Inspect();
        }
        // A refusal that no save has met yet must not hit the machine player on his way back.
        Server.Faults.Clear();
    }

    private void RefuseNextSave()
    {
        Note("(the server will refuse a save)");
        Server.Faults.Next(new Fault { Path = "/api/player", Method = "PATCH", Status = 503, AfterWork = _dice.Next(3) == 0 });
    }

    private void StartAgain(Fidget fidget)
    {
        // One absence in three lasts up to 2999 minutes, almost 50 hours, so it can pass over two
        // changes of day; the others last one minute.
        var away = TimeSpan.FromMinutes(_dice.Next(3) == 0 ? _dice.Next(3000) : 1);
        Note($"(closes the game for {away})");
        Restart(away, whileLoading: () =>
        {
            // Moves only when the last one is done, so gestures don't pile up during loading.
            if (Hand.IsIdle && !Clock.IsHeld) Note(fidget.Move(Hand));
        });
        Until(() => Hand.IsIdle, "the hand has moved");
    }

    private void CalmDown()
    {
        Note("(calms down)");
        var player = HandOver("the way back", static () => !Flaws.Hindrances().Any(), SecondsToCalmDown, followsQuests: false);
        Assert.True(player.IsDone, $"A dead end: {string.Join(", ", Flaws.Hindrances())}. {player.Failure}");
    }

    /// <summary>So that the next bout falls into a later lesson or show.</summary>
    private void FollowQuests(double seconds)
    {
        Note($"(follows the quests for {seconds} s)");
        var end = Clock.RealTime + seconds;
        // The result is dropped on purpose of the time limit: getting stuck in a quest fails
        // nothing here, but a flaw seen by Inspect on the way does.
        HandOver("the quests", () => Clock.RealTime > end, double.MaxValue, followsQuests: true);
    }

    private MachinePlayer HandOver(string goal, Func<bool> isReached, double patience, bool followsQuests)
    {
        var player = MachinePlayer.TakeOver(goal, () => HostApplication.IsQuitting || isReached(), patience, followsQuests);
        while (!Frame.Run(1, () => player.IsDone || player.Failure is not null)) Inspect();
        return player;
    }

    private void Inspect()
    {
        if (Eyes.Popup is { } popup) _popupsSeen.Add(popup.GetType().Name);
        // The spreads read the lazy queries out before Logged is cleared. Clearing then makes each
        // log line count once, for the move that caused it.
        string[] flaws = [.. Flaws.InLog(Logged), .. Flaws.OnScreen(), .. Flaws.InPopups(), .. Flaws.InGoods()];
        Logged.Clear();
        if (flaws.Length > 0) Assert.Fail(string.Join('\n', flaws));
    }

    private void Note(string move)
    {
        _lastMoves.Enqueue($"{Clock.RealTime,7:0.00} {Eyes.Screen?.CurPopup?.GetType().Name ?? "field"}: {move}");
        if (_lastMoves.Count > MovesRemembered) _lastMoves.Dequeue();
    }
}
