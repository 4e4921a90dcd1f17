namespace Tovrin;

/// <summary>A Cupboard that stands in the field. Only a won run pays, and its door stays open afterwards.</summary>
public sealed class FieldSystem : CupboardSystem
{
    /// <summary>Of the building that was entered last.</summary>
    public int DungeonIndex { get; set; } = -1;

    /// <summary>It stands in the field.</summary>
    public override string? Door => null;

    public override bool PaysAtOnce => false;

    protected override void PayWin()
    {
        PayTally();
        if (!UserDataManager.UserBuilding.IsAnyDungeonCleared()) LogManager.Send(LogData.Create("Log_ET_CLEAR_DUNGEON_UNIQUE"));
        UserDataManager.UserBuilding.CompleteInstantDungeon(DungeonIndex);
        GameStateManager.Send(EventMessageKeys.Complete_Dungeon, DungeonIndex);
    }
}
