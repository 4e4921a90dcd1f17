/*
 * Starts the running game on a prepared save and brings one scene before the viewer: a room
 * entered directly, or the popup that leads to it. The rooms play on Load below, the door on the
 * save of ModeExhibits.
 */
namespace Tovrin;

/// <summary>The Attic and the Sewing Box, played by a party of the first week.</summary>
internal static class AtticExhibits
{
    [Exhibit]
    private static async Task AtticRoom()
    {
        await RunningGame.Start(Load);
        await Attic.Enter(3);
        await Delay.Seconds(16);
    }

    [Exhibit]
    private static async Task SewingBoxDoor()
    {
        await RunningGame.Start(ModeExhibits.Load);
        await Delay.Seconds(4);
        UIStateManager.Send(EventMessageKeys.OpenDungeonPopup);
        UIStateManager.Send(EventMessageKeys.Click_Map_Item, "Item737000");
    }

    [Exhibit]
    private static async Task SewingBoxRoom()
    {
        await RunningGame.Start(Load);
        await OutingExhibits.Enter(FIELD_TYPE.RUNE, TableAccess.GetTableDungeonData("Dungeon907000"));
        await Delay.Seconds(3);
    }

    /// <summary>
    /// Handed to RunningGame.Start, which calls it before the world loads; the flag is set last, on
    /// the user that OutingExhibits.Load leaves behind.
    /// </summary>
    internal static void Load()
    {
        OutingExhibits.Load();
        UserDataManager.User.rnBtn = true;
    }
}
