/*
 * Checks the world map window and the journeys that start from it or from a bell pull: the party's
 * marker, zoom and pan, then travel by bell and by instant portal. In the bell tests the refused
 * choices come first and must leave the window open with a toast, so that the accepted one can
 * follow. A journey counts as done when the party has control again near its goal.
 */
namespace Tovrin.Tests.Map;

public sealed class WorldMapTests : TravelTest
{
    private const string DoorstepBell = "WorldBuilding009000";
    private const string SpoutBell = "WorldBuilding009001";

    /// <summary>
    /// Gives a canvas point as a share of the picture, from (0, 0) at one corner to (1, 1) at the
    /// opposite one. CanvasBox is read on each call, so a spot on the map keeps its share while the
    /// picture is zoomed or moved.
    /// </summary>
    private static Vector2 ShareOfPicture(Vector2 onCanvas)
    {
        var picture = Chart!.MapImg.Layout.CanvasBox;
        return (onCanvas - new Vector2(picture.X, picture.Y)) / picture.Size;
    }

    private static void AssertClose(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.001f, $"{actual} is not {expected}");

    [Fact]
    public void The_party_is_marked_where_it_stands_while_the_wheel_zooms_towards_the_pointer_and_a_drag_pans()
    {
        StartTraveller();
        RunningGame.MoveTo(new Vector2(180, -29));
        OpenChart();
        var (here, pointer) = (CameraManager.Instance.Object.Position, new Vector2(560, 400));
        var underPointer = ShareOfPicture(pointer);
        AssertClose(ShareOfPicture(Canvas.FullSize / 2), ShareOfPicture(Chart!.UserRect.Position));

        // The zoom is held between 1 and 2: one notch in from 1 gives 1.25, and nine more stop at
        // 2.
        foreach (var (notches, zoom) in new[] { (-1, 1), (1, 1.25f), (9, 2) })
        {
            Hand.MoveTo(pointer).Turn(notches);
            Play(0.1);
            Assert.Equal(zoom, Chart.size);
            // For a camera at (180, -29) this is 180 / 563.7, about 0.319, and 199.8 / 341.6,
            // about 0.585. Y is subtracted because the share falls as world Y rises.
            AssertClose(new Vector2(here.X / 563.7f, (170.8f - here.Y) / 341.6f), ShareOfPicture(Chart.UserRect.Position));
            AssertClose(underPointer, ShareOfPicture(pointer));
            Assert.All(Chart.Icons, icon => AssertClose(Vector2.One, icon.Object.WorldScale));
        }

        var pivot = Chart.currentPivot;
        Hand.Drag(new Vector2(300, 300), new Vector2(400, 300));
        Play(0.3);
        AssertClose(pivot - new Vector2(0.05f, 0), Chart.currentPivot);
        // Three long drags go far past the edge, so the pivot must stop exactly at the corner.
        for (var i = 0; i < 3; i++) Hand.Drag(new Vector2(100, 300), new Vector2(700, 1000));
        Play(1);
        Assert.Equal(new Vector2(0, 1), Chart.currentPivot);
    }

    [Fact]
    public void A_bell_on_the_map_takes_the_party_there_once_it_hangs()
    {
        StartTraveller(hasShip: false);
        RunningGame.MoveTo(new Vector2(200, -48));
        OpenChart();
        Click(Chart!.WorldImg.Object);
        AssertToast("LocalizeUIWorldMap000004");
        Assert.True(Chart.RegionObj.IsActive);

        Click(NearestMarker(MAP_ICON_TYPE.B_PORTAL_OFF));
        AssertToast("LocalizeUIToast000020");
        Assert.Null(Popup<UIOkCancelPopupState>());

        Click(NearestMarker(MAP_ICON_TYPE.B_PORTAL_ON));
        Confirm();
        Assert.Null(Chart);
        Until(() => Party.Control, "the party has arrived");
        Assert.True(IsNear(Building(SpoutBell)!));
    }

    [Fact]
    public void The_marker_in_town_takes_the_way_home_and_leaves_it_open()
    {
        StartTraveller();
        RunningGame.MoveTo(new Vector2(180, -29));
        Play(1);
        GameStateManager.Send(EventMessageKeys.Create_InstantPortal);
        OpenChart();
        Click(Chart!.Icons.First(icon => icon.MapIconType == MAP_ICON_TYPE.I_PORTAL).IconImg.Object);
        // Reading InstantPortal[0] here also requires that the portal still exists after the party
        // has used it.
        Until(() => Chart is null && Party.Control && IsNear(Maps.InstantPortal[0]!), "the party is at home");
    }

    [Fact]
    public void A_bell_pull_rings_only_for_other_towns_whose_bell_hangs()
    {
        StartTraveller();
        Visit(Building(SpoutBell)!);
        var cells = Popup<UITeleportPopupState>()!.View!.Cells;
        // The second cell is the town the party is in, the last two are locked, and the first can
        // be chosen.
        Assert.Equal([(false, false), (true, false), (false, true), (false, true)], cells.Select(cell => (cell.CurObj.IsActive, cell.LockObj.IsActive)));

        foreach (var (cell, toast) in new[] { (cells[1], "LocalizeUIToast000004"), (cells[2], "LocalizeUIToast000020") })
        {
            Click(cell.Object);
            AssertToast(toast);
            Assert.True(Party.Control);
        }

        Hand.Turn(4);
        Play(1);
        Click(cells[0].Object);
        Assert.Null(Popup<UITeleportPopupState>());
        Until(() => Party.Control, "the party has arrived");
        Assert.True(IsNear(Building(DoorstepBell)!));
    }

    /// <summary>
    /// Distances are taken from the party's marker. Without a marker of this type MinBy gives null,
    /// and the test fails here.
    /// </summary>
    private static SceneObject NearestMarker(MAP_ICON_TYPE type) =>
        Chart!.Icons.Where(icon => icon.MapIconType == type).MinBy(icon => Vector2.Distance(icon.Object.Position, Chart.UserRect.Position))!.IconImg.Object;
}
