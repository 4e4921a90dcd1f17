/*
 * Brings a party to chosen rooms of the two dungeon modes RUINS and RUNE. Most exhibits start the
 * game with Load, enter a dungeon and let WalkTo beat room after room until the wanted one is
 * reached. Climb does this for the attic and counts rooms back from the end.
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

    /// <summary>
    /// Stops one room before the last; AtticHoard, with 0, goes into the last one.
    /// </summary>
    [Exhibit]
    private static Task AtticSomebody() => Climb(roomsFromEnd: 1);

    [Exhibit]
    private static Task AtticHoard() => Climb(roomsFromEnd: 0);

    [Exhibit]
    private static async Task SewingBoxKeeper()
    {
        await RunningGame.Start(Load);
        await OutingExhibits.Enter(FIELD_TYPE.RUNE, TableAccess.GetTableDungeonData("Dungeon907000"));
        await WalkTo(2);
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

    internal static void Load()
    {
        OutingExhibits.Load();
        UserDataManager.User.rnBtn = true;
    }

    private static async Task Climb(int roomsFromEnd)
    {
        await RunningGame.Start(Load);
        await OutingExhibits.Enter(FIELD_TYPE.RUINS, Attic.NextRow);
        // The run and the bar at the top each keep their own count, so every coin is added to
        // both.
        for (var coin = 0; coin < RuinsSystem.GoldCount; coin++)
        {
            DungeonManager.RuinsSystem!.AddBonusDungeon();
            UIRuinsTop.Shown!.AddGold();
        }
        await WalkTo(DungeonManager.EndDist - roomsFromEnd);
    }

    private static async Task WalkTo(int room)
    {
        // WalkTo(2) beats the first room, waits for map 1, beats that and waits for map 2, whose
        // monsters are left standing. Control must be back as well, or the next room would be
        // beaten while the party is still on its way in. With 0 nothing happens.
        for (var next = 1; next <= room; next++)
        {
            ModeExhibits.BeatAll();
            await Delay.Until(() => DungeonManager.CurrentSystem is BaseSystem run && run.CurrentMap == next && HeroManager.Instance.Control);
        }
    }
}
