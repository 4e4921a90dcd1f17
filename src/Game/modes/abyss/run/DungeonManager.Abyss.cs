namespace Tovrin;

public partial class DungeonManager
{
    /// <summary>From one stage of the abyss straight into the next. If its entry is refused, the party goes back to the world.</summary>
    public async Task ContinueAbyss(TableAbyssDungeonInfoData stage, ABYSS_TYPE type)
    {
        var last = CurrentSystem;
        ClearSystem();
        if (await Logic_Abyss.EnterAbyssDungeon(stage.dungeonCategory, type, stage, false) || last is null) return;
        CurrentSystem = last;
        Logic_InventoryCheck.SetAgreed(false);
        await CloseCover();
        await ReturnToWorld(last, false);
    }
}
