namespace Tovrin;

/// <summary>A world: the grounds, or a room of the house.</summary>
public partial class TableWorldData
{
    /// <summary>The theme of the world.</summary>
    public CC_TYPE CcType { get; private set; }

    public TableWorldData? PrevWorld { get; private set; }

    public TableWorldData? NextWorld { get; private set; }

    /// <summary>Whether the player may go there: the world before it must have been got to know well enough.</summary>
    public bool Available => available && (PrevWorld is null || UserDataManager.User.GetWorldLv(PrevWorld.CcType) >= PrevWorld.nextWorldLv);

    /// <summary>Whether it is open, and the player has never been there.</summary>
    public bool NotOpen => Available && !UserDataManager.User.InfinityLv.ContainsKey(CcType);

    /// <summary>Each room opens the next, harder one.</summary>
    public int RoomsBefore => PrevWorld is null ? 0 : PrevWorld.RoomsBefore + 1;

    /// <summary>How many of a room's stages are done, which is also the next to play.</summary>
    public int Stage => Math.Max(0, UserDataManager.User.GetWorldLv(CcType));

    public override void Initialize()
    {
        CcType = UtilDunmere.GetCCByWorld(world);
        PrevWorld = TableAccess.GetTableWorldDictionary()?.Find(row => row.nextWorld == Key);
        NextWorld = TableAccess.GetTableWorldData(nextWorld);
    }
}
