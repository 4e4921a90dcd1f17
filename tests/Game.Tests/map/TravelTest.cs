/*
 * Adds travel to the town tests: an advanced sample player, the map and region windows, and the
 * clicks that open, visit and confirm. Chart and Door look up their popup on each use and are null
 * while it is closed, so a test can also assert that a window has gone.
 */
namespace Tovrin.Tests.Map;

/// <summary>A player far down the road, with a mouse.</summary>
public abstract class TravelTest : TownTest
{
    protected const int LongHall = TravelExhibits.LongHall;

    protected static UIWorldMapPopupView? Chart => Popup<UIWorldMapPopupState>()?.View;

    protected static UIRegionPopupView? Door => Popup<UIRegionPopupState>()?.View;

    protected static void StartTraveller(bool hasShip = true) => StartSample(() => TravelExhibits.Traveller(hasShip));

    /// <summary>
    /// The world number alone isn't enough: the map change must be over and control returned before
    /// a test may go on.
    /// </summary>
    protected static void ArriveIn(int world) => Until(() => Maps is { mapChange: false } && Maps.TableWorldData?.world == world && Party.Control, $"the party is in world {world}");

    protected static bool IsNear(BuildingActor building) => Vector2.Distance(Party.GetHeroCenterPos(), building.Object.Position) < 5;

    protected void OpenChart() => Click(UIManager.Instance.MainView.UIRightTab.MapBtn.Object);

    protected void ClickWorld(int world) => Click(Chart!.UIWorldIcons.Single(icon => icon.tableWorldData!.world == world).Object);

    /// <summary>Walks up to a building and presses its button.</summary>
    protected void Visit(BuildingActor building)
    {
        Until(() => building.Init, $"{building.Key} stands");
        RunningGame.MoveTo(building.Object.Position + new Vector2(-1, -1));
        Play(1);
        // A beast nearby can make a tap send nobody, so the click waits until none is left.
        Until(CameraManager.Instance.MonsterCheckActor.IsEmptyMonster, "no beast is about");
        Click(building.BuildingUI!.WorldUI!.InteractImg.Object);
        Until(() => !Screen.IsEmptyPopup(), $"{building.Key} has answered", 10);
        Play(0.3);
    }

    protected void Confirm() => Click(Util.FindChild(Popup<UIOkCancelPopupState>()!.View!.Object, "OkBtn")!);

    /// <summary>
    /// Looks at the latest toast in the log; if there is none, Last throws.
    /// </summary>
    protected void AssertToast(string key) => Assert.EndsWith(UtilDunmere.Localize(key), Logged.Last(line => line.Contains("Toast: ")));
}
