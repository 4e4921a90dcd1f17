namespace Tovrin;

/// <summary>A Cupboard that is opened with a key. What is picked up there is the player's at once.</summary>
public class NormalSystem : CupboardSystem
{
    public override bool IsMeasured => true;

    public override Challenge? Outing => new(
        CHALLENGE_TYPE.DUNGEON, EventMessageKeys.FOCUS_DUNGEON, UserDataManager.User.ddBtn, 0,
        !UserDataManager.UserInventory.EmptyInventoryItemByType(ITEM_TYPE.MAP), UtilDunmere.Localize("LocalizeDungeonExplanation000001"))
    {
        Opens = EventMessageKeys.OpenDungeonPopup,
        IsBuilt = UserDataManager.UserBuilding.IsBuild(BuildingKeys.Cupboard),
    };

    protected override void PayWin() => UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DUNGEON_MAP, 1);
}
