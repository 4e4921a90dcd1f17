namespace Tovrin;

/// <summary>What the quest box names once its chain is told to the end.</summary>
public static class NextThing
{
    /// <summary>The hardest room that is open and not done; one that is being played comes before it.</summary>
    public static string? Room()
    {
        var open = TableAccess.RowsOf(TableAccess.GetTableWorldDictionary()).Where(static row => row is { limitLv: > 0, Available: true } && row.Stage <= row.limitLv).ToList();
        var room = open.Find(static row => row.world == UserDataManager.User.CurInfWorld) ?? open.MaxBy(static row => row.RoomsBefore);
        return room is null ? null : UtilDunmere.LocalizeFormat("LocalizeNext_Room", UtilDunmere.Localize(room.name), room.Stage + 1, room.limitLv + 1);
    }
}
