/*
 * Checks that a standstill is reported and that ordinary play is not. Two tests stage fights and
 * follow them with Watch, which feeds a Standstill and gathers its reports in _hangs. The other
 * one lets a MachinePlayer face a popup, first one that it can answer and then one that it cannot,
 * and reads the standstills from its diary.
 */
using Tovrin.Tests.Modes;

namespace Tovrin.Tests.Machine;

/// <summary>The machine player tells when the game hangs.</summary>
public class StandstillTests : ModeTest
{
    private readonly List<string> _hangs = [];

    /// <summary>
    /// Runs for the given seconds or until the condition holds, looking at the fight before asking
    /// the condition. Each call makes a new Standstill, so no waiting time is carried over from an
    /// earlier call, while the reports of all calls gather in _hangs.
    /// </summary>
    private void Watch(double seconds, Func<bool>? until = null)
    {
        var watch = new Standstill(_hangs.Add);
        Frame.Run(seconds, () =>
        {
            watch.WatchFight();
            return until?.Invoke() == true;
        });
    }

    [Fact]
    public void A_fight_in_which_nothing_happens_is_reported_once()
    {
        Start();
        RunningGame.MoveTo(new Vector2(102, -25));
        Watch(20);
        Assert.Empty(_hangs);
        Until(static () => Party.HeroUnits.Exists(static hero => hero.Target is UnitActor), "there is a fight", 30);
        // A blow on its way must not end it.
        foreach (var foe in Party.HeroUnits.Select(static hero => hero.Target).OfType<UnitActor>()) foe.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
        // The foes cannot be hurt by now; with the walkers switched off and the spawners stopped
        // as well, nobody moves and no newcomer breaks the silence.
        UnitManager.Instance.OnStopCoBT();
        foreach (var walker in Scene.Roots.SelectMany(static root => root.GetAllBelow<Walker>())) walker.SwitchedOn = false;
        foreach (var spawner in Maps.ActiveMonsterSpawners) spawner.StopRoutines();
        Watch(40);
        // Exactly one: the report must come within the forty seconds and must not be repeated
        // while the same standstill lasts.
        Assert.Single(_hangs);
    }

    [Fact]
    public void A_screen_that_answers_no_press_is_reported()
    {
        Start();
        Play(15);
        // His goal is never reached, so he is still at work when the second question comes.
        var player = MachinePlayer.TakeOver("the end", static () => false, 120, followsQuests: false);
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create("A question", "It wants an answer.", null, static () => { }));
        Play(5);
        Assert.Empty(player.Diary.Standstills);

        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create("A question", "It wants an answer.", null, static () => { }));
        // Block and lock are set again at each call, so they hold even if the game lifts them in
        // between. Returning false lets the run last its full forty seconds.
        Frame.Run(40, static () =>
        {
            // Something invisible lies on top, and the keys are dead.
            PopoverManager.Instance.BlockObj!.SetActive(true);
            if (Popup<UIOkCancelPopupState>()?.OwnerView is { } view) view.IsCloseLock = true;
            return false;
        });
        Assert.NotEmpty(player.Diary.Standstills);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_beginners_party_is_never_left_standing_in_the_Tall_Candle(int dice)
    {
        // A fixed seed for each case, so that a fight that hangs can be played again.
        Chance.Source = new Random(dice);
        StartWithFirstFour(level: 4);
        for (var floor = 0; floor < 6; floor++)
        {
            // Set by hand, so the six rounds go from 0 to 5 however the fight before has ended.
            User.TwLv = floor;
            foreach (var hero in UserDataManager.UserHero.GetCurrentHero()) UserDataManager.UserHero.AddTowerHero(UNIT_ATTRIBUTE.NONE, hero.HeroKey, hero.Level, hero.Index);
            Wait(Modes.ReadyDungeonSystem(FIELD_TYPE.TOWER, Towers.NextFloor(UNIT_ATTRIBUTE.NONE), true, -1));
            // The watch ends early when the result is shown.
            Watch(100, static () => Screen.IsOpen(EventMessageKeys.OpenTowerResultPopup));
            Play(2);
            Press("Done");
            UntilHome();
        }
        // Judges all six floors at once, since _hangs is not emptied between them.
        Assert.Empty(_hangs);
    }
}
