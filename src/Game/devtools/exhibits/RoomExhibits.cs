/*
 * Shows four rooms, each at its camp, at a place on the way, at the master's end and on the map.
 * Visit starts the game inside the room and moves the party if a place is given; Unfold does the
 * same and then opens the map, so the chart shows the party at that place. The way and chart
 * exhibits of a room share one position, which should be changed in both.
 */
namespace Tovrin;

/// <summary>The rooms beyond the Long Hall: the camp, a place on the way, the master's end, and the map.</summary>
internal static class RoomExhibits
{
    [Exhibit]
    private static Task RoomLarderCamp() => Visit(901, null);

    [Exhibit]
    private static Task RoomLarderWay() => Visit(901, new Vector2(163, 12));

    [Exhibit]
    private static Task RoomLarderMaster() => Visit(901, new Vector2(246, 10));

    [Exhibit]
    private static Task RoomLarderChart() => Unfold(901, new Vector2(163, 12));

    [Exhibit]
    private static Task RoomWindowCamp() => Visit(902, null);

    [Exhibit]
    private static Task RoomWindowWay() => Visit(902, new Vector2(139, -13));

    [Exhibit]
    private static Task RoomWindowMaster() => Visit(902, new Vector2(225, 23));

    [Exhibit]
    private static Task RoomWindowChart() => Unfold(902, new Vector2(139, -13));

    [Exhibit]
    private static Task RoomKitchenCamp() => Visit(903, null);

    [Exhibit]
    private static Task RoomKitchenWay() => Visit(903, new Vector2(162, 1));

    [Exhibit]
    private static Task RoomKitchenMaster() => Visit(903, new Vector2(249, 14));

    [Exhibit]
    private static Task RoomKitchenChart() => Unfold(903, new Vector2(162, 1));

    [Exhibit]
    private static Task RoomSewingCamp() => Visit(904, null);

    [Exhibit]
    private static Task RoomSewingWay() => Visit(904, new Vector2(150, 16));

    [Exhibit]
    private static Task RoomSewingMaster() => Visit(904, new Vector2(240, -13));

    [Exhibit]
    private static Task RoomSewingChart() => Unfold(904, new Vector2(150, 16));

    private static async Task Visit(int world, Vector2? place)
    {
        await RunningGame.Start(() => TravelExhibits.InRoom(world));
        // Switched on before the party is moved, since it may be set down among enemies and has to
        // last for four seconds.
        UserDataManager.UserHero.InstantInVincibilityOn();
        // Null leaves the party where the room puts it, which is the camp. The zero vector would
        // count as a real place.
        if (place is { } there) RunningGame.MoveTo(there);
        await Delay.Seconds(4);
    }

    private static async Task Unfold(int world, Vector2 place)
    {
        await Visit(world, place);
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup);
    }
}
