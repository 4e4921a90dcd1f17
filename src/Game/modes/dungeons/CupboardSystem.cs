namespace Tovrin;

/// <summary>What the Cupboards share, whether they are opened with a key or found in the field: no clock, one revival, and their name at the door.</summary>
public abstract class CupboardSystem : BaseSystem
{
    public override string? Door => EventMessageKeys.OpenDungeonPopup;

    public override RESOURCE_TYPE? Purse => RESOURCE_TYPE.GOLD;

    public override bool BeamsIn => true;

    public override bool CountsStreaks => true;

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        RsrtCnt = 1;
    }

    public override async Task StartDungeon()
    {
        await base.StartDungeon();
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DUNGEON, 1);
        Announce();
    }
}
