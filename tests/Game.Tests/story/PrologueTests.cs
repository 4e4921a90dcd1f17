/*
 * Plays the prologue of a new player: the foot switches, the lamp with its sheet, Latch at the
 * door and the reminders for a player who stands still. xUnit builds a new instance for each case,
 * so the constructor gives each one a fresh prologue. Tests place the party with MoveTo, let time
 * run with Play or Until, and then look at the scene. LiftTheSheet comes first where the party has
 * to get past the lamp.
 */
namespace Tovrin.Tests;

public class PrologueTests : PlayTest
{
    private const string Latch = "Unit000711";

    private static readonly Vector2 BeyondTheLamp = new(120, 18);

    /// <summary>
    /// The scene is searched at each call, since a switch that has fired is destroyed and drops out
    /// of the list.
    /// </summary>
    private static List<FootSwitch> Switches => [.. Scene.Roots.SelectMany(static root => root.GetAllBelow<FootSwitch>())];

    public PrologueTests() => StartSample(static () => SampleGame.NewPlayer(inPrologue: true));

    [Fact]
    public void A_switch_that_is_entered_without_control_fires_once_control_is_back()
    {
        var lorimel = Switches.Single(static step => step.EventKey == EventMessageKeys.ADD_HERO);
        Party.Control = false;
        RunningGame.MoveTo(lorimel.Object.Position);
        Play(1);
        Assert.Equal(1, Party.GetHeroCount());

        // The party has not moved since control was taken, so the switch must notice heroes
        // already standing on it, and not only their arrival.
        Party.Control = true;
        Play(1);
        Assert.Equal(2, Party.GetHeroCount());
        Assert.True(lorimel.IsDestroyed);
    }

    [Fact]
    public void Pulling_the_stick_trips_nothing_that_the_heroes_have_not_reached()
    {
        Play(1);
        var ahead = Switches.Count;
        // The stick is pulled 30 to the right and 80 up and stays pressed. A switch that fired
        // would be destroyed, so an unchanged count means that none was tripped.
        Hand.MoveTo(new Vector2(360, 900)).Press().MoveTo(new Vector2(375, 860)).MoveTo(new Vector2(390, 820));
        Play(0.5);
        Assert.Equal(ahead, Switches.Count);
    }

    [Fact]
    public void The_camera_stays_with_the_princess_until_she_is_under_the_door_and_a_click_ends_only_its_way_back()
    {
        LiftTheSheet();
        RunningGame.MoveTo(BeyondTheLamp);
        Until(static () => !Party.Control, "the camera leaves", 2);
        Play(1.2);
        // This click comes too early: the camera must stay away and the princess must still be
        // seen.
        Hand.Click(new Vector2(360, 600));
        Play(0.2);
        Assert.Equal((false, true), (Party.Control, IsPrincessThere()));
        Until(static () => !IsPrincessThere(), "she is under the door", 0.6);
        Hand.Click(new Vector2(360, 600));
        // Only 0.2 seconds are allowed, so the way back has to be cut short by the click.
        Until(static () => Party.Control, "the camera is back", 0.2);

        // Inactive actors are left out, so a princess who is merely hidden counts as gone.
        static bool IsPrincessThere() => Scene.Roots.Any(static root => root.GetAllBelow<NPCActor>(alsoInactive: false).Any(static npc => npc.Object.Name.Contains("Princess")));
    }

    [Fact]
    public void Latch_cannot_be_beaten()
    {
        LiftTheSheet();
        RunningGame.MoveTo(Switches.Single(static step => step.EventKey == EventMessageKeys.INVINCIBILITY_OFF).Object.Position);
        Until(() => MapManager.Instance.FindNearUnit(Latch) != null, "Latch stands at the door");
        var latch = MapManager.Instance.FindNearUnit(Latch)!;
        // Even a direct blow outside normal combat must leave him alive, and the prologue must
        // still go on to its dialog.
        latch.Fell();
        Assert.False(latch.IsDead());
        Until(() => Popup<UIDialogPopupState>() != null, "the party has been shown out");
    }

    [Fact]
    public void Latch_pales_for_a_hero_who_walks_behind_him()
    {
        LiftTheSheet();
        RunningGame.MoveTo(new Vector2(120.5f, 38));
        Until(() => MapManager.Instance.FindNearUnit(Latch) != null, "Latch stands at the door");
        var latch = (SpriteBody)MapManager.Instance.FindNearUnit(Latch)!.Body!;
        var hero = Party.HeroUnits[0].Object;
        // He has to be opaque at first, or the paleness below would say nothing about the hero.
        Assert.Equal(1, latch.Picture.Opacity);

        foreach (var across in new[] { -0.2f, 0, 0.2f })
            foreach (var up in new[] { 0.1f, 0.4f, 0.7f })
            {
                // The nine spots scale with his height: at a height of 3, the pair -0.2 and 0.4 is
                // 0.6 to the left and 1.2 above his feet. No time passes before the opacity is
                // read.
                hero.Position = latch.Object.Position + (new Vector2(across, up) * latch.Height);
                Assert.True(latch.Picture.Opacity < 0.5f, $"He hides a hero at {across}, {up} of his height");
            }
    }

    [Fact]
    public void The_lamps_button_rises_over_a_hero_whom_the_sheet_stops_behind_it()
    {
        var lamp = MapManager.Instance.BaseBuildingActors.Single(static site => site.Key == "WorldBuilding099801");
        var (hero, behind) = (Party.HeroUnits[0].Object, lamp.Object.Position + new Vector2(0, 2.5f));
        // The switches are removed so that none fires as the hero is placed behind the lamp.
        Switches.ForEach(static step => step.Object.Destroy());
        RunningGame.MoveTo(behind);
        Play(1);
        // MoveTo is followed by a direct change of position, which puts him on the exact spot
        // wherever the walk has left him.
        hero.Position = behind;
        Play(0.5);

        var button = lamp.BuildingUI!.WorldUI!.Object;
        Assert.True(button.IsActive);
        // Canvas Y grows downwards, so the smaller value means that the button is above a point 2
        // units over the hero.
        Assert.True(button.Position.Y < WorldCamera.Main!.ToCanvas(behind + new Vector2(0, 2)).Y);
    }

    [Theory]
    [InlineData(false, "LocalizePrologueTalk000000")]
    [InlineData(true, "LocalizePrologueTalk000005")]
    public void Whoever_gets_no_further_is_told_again_what_to_do_until_he_does(bool isAtTheLamp, string line)
    {
        if (isAtTheLamp)
        {
            // The switches on the way are removed first, so that arriving at the lamp does not set
            // off their events.
            foreach (var step in Switches.Where(static step => step.Object.Position.Y < 10)) step.Object.Destroy();
            RunningGame.MoveTo(new Vector2(118, 8));
        }
        var told = UtilDunmere.Localize(line);
        // The whole text of a label has to match; with no popup open, the comparison with true
        // gives false.
        bool IsTold() => Popup<UIProloguePopupState>()?.View?.Object.GetAllBelow<Label>().Exists(label => label.Text == told) == true;
        Play(9.5);
        Assert.False(IsTold());
        Until(IsTold, "he hears it again", 10);

        Until(() => !IsTold(), "it goes by itself", 10);
        // Getting a little further, 1.4 units at the lamp, must be enough to stop the reminder.
        RunningGame.MoveTo(isAtTheLamp ? new Vector2(118, 9.4f) : new Vector2(120, -32));
        Play(8);
        Assert.False(IsTold());
    }

    private static void LiftTheSheet()
    {
        MapManager.Instance.BaseBuildingActors.Single(static site => site.Key == "WorldBuilding099801").ActionBuilding();
        // The sheet needs time to go up before the party can pass.
        Play(8);
    }
}
