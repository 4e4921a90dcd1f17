namespace Tovrin;

/// <summary>A Cupboard that is opened with a key. What is picked up there is the player's at once.</summary>
public class NormalSystem : CupboardSystem
{
    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        DPS.OnStartDPSMeasurment();
    }

    protected override void PayWin() => UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DUNGEON_MAP, 1);
}
