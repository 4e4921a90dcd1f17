namespace Tovrin;

/// <summary>A Cupboard that is opened with a key. What is picked up there is the player's at once.</summary>
public class NormalSystem : CupboardSystem
{
    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        DPS.OnStartDPSMeasurment();
    }

    public override Task<bool> EndDungeon(bool success, string rsn)
    {
        if (success) UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DUNGEON_MAP, 1);
        return base.EndDungeon(success, rsn);
    }
}
