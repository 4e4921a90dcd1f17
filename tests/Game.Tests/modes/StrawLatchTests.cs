/*
 * Measures damage in the mode that runs for a minute: once with the machine player, whose result
 * must lie in a plausible range, and once with damage entered by hand, so that total and order are
 * known exactly.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class StrawLatchTests : ModeTest
{
    [Fact]
    public void The_machine_player_measures_blows_and_not_a_share_of_the_straw()
    {
        StartSample(static () =>
        {
            OutingExhibits.Load();
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        });
        DoChore<StrawLatchChore>();
        Assert.InRange(User.maxDPS, 10_000UL, 300_000UL);
    }

    [Fact]
    public void It_is_won_after_a_minute_with_everybody_down_and_the_meter_sorts_by_damage()
    {
        StartOutings();
        Wait(OutingExhibits.Enter(FIELD_TYPE.DPS));
        var heroes = Party.HeroUnits.ToList();
        // With everybody down the run must still last its sixty seconds and count as won.
        WipeParty();
        Play(5);
        // Clears what the heroes dealt before they fell, so the total is just 500 + 1200 + 1200 =
        // 2900.
        DPSManager.Instance.ClearDPS();
        foreach (var (hero, damage) in heroes.Zip([500, 1200, 1200])) DPS.AddDPSValue(hero, DPSType.DMG, damage, true);
        UntilOpen(OpenResultPopup, 65);
        Assert.Equal((true, 60, 2900UL), (Popup<UIBaseResultPopupState>()!.Model!.Param.Win, (int)Modes.GetPlayTime(), User.maxDPS));
        Press("Meter");
        // Sorted by index before reading; the two equal amounts must each keep a row.
        var rows = Popup<UIPopDPSState>()!.View!.Object.GetBelow<LongList>()!.Rows.OrderBy(row => row.Index);
        Assert.Equal(["1,200", "1,200", "500"], rows.Select(row => row.Row.GetBelow<Label>()!.Text));
    }
}
