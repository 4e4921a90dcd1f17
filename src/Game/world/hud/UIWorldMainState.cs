/*
 * Turns UI messages into calls on the HUD, the live map, the camera and offer popups. OnEvent runs
 * the base handling, then two gates that can end the call, then four refreshers in a fixed order,
 * and last the tutorial. The refreshers keep no state and pass over messages they have no case
 * for, so one message can act in two of them: Reset_Quest resets the quest in RefreshCounters and
 * the shop button in RefreshShop. Where a case has a when clause, a message whose payload doesn't
 * fit is dropped without a word.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public class UIWorldMainModel : UIModel;

/// <summary>Turns the messages of the screen into refreshes of the HUD, and lets a playing lesson hear them.</summary>
public class UIWorldMainState : BaseUISubState<UIWorldMainModel, UIWorldMainView>
{
    public override void OnEnter()
    {
        base.OnEnter();
        // Goes out as a message, not as a direct call on the view, so the gate on running
        // sequences and the wallet follow-ups apply here too.
        UIStateManager.Send(Update_Resource);
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Counters are counting gains in one by one; they are set right when the last has landed.
        if (msg.Msg == Update_Resource && UIManager.Instance.SequenceCount > 0) return;
        // A display event gets past this line only if it carries a string and Offer returns true
        // for it. Other messages aren't affected.
        if (DisplayOffers.IsDisplayEvent(msg.Msg) && !(msg.InParams.TryCast<string>(out var shown) && DisplayOffers.Offer(msg.Msg, shown))) return;
        // The view is null until the world's scene stands; the refreshers are skipped then, but
        // the tutorial below still gets the message.
        if (View is { } view)
        {
            RefreshCounters(view, msg);
            RefreshButtons(view, msg);
            RefreshShop(view.UIResource, msg);
            RefreshField(view, msg);
        }
        // Comes last, so a lesson reacts to a HUD that is already refreshed. Messages that a gate
        // above stopped don't reach it.
        if (UserDataManager.UserTutorial.IsPlaying()) UserDataManager.UserTutorial.OnEvent(msg);
    }

    protected override UIWorldMainView? GetView() => UIWorldMainView.Current;

    private static void RefreshCounters(UIWorldMainView view, EventMessage msg)
    {
        switch (msg.Msg)
        {
            case Update_Resource:
                view.UpdateResource();
                OnWalletChanged(view);
                break;
            // Carries one resource and its value, and isn't held back by a running sequence as
            // Update_Resource is. The view sends TREE to the resource bar and GOLD to the top tab;
            // a type it has no counter for changes none, yet OnWalletChanged still runs.
            case Sequence_Resource when msg.InParams.TryCast<RESOURCE_TYPE, int>(out var type, out var value):
                view.UpdateResource(type, value);
                OnWalletChanged(view);
                break;
            // All three payload values must fit; otherwise nothing is shown and onComplete isn't
            // handed on.
            case ShowSequence when msg.InParams.TryCast<SequenceData, SEQUENCE_TYPE, Action<int>>(out var data, out var kind, out var onComplete):
                UIManager.Instance.ShowSequence(data, kind, onComplete);
                break;
            case Update_Hero_Slot:
                view.UpdateSlot();
                LiveField.Map?.ResetHeroSlot();
                break;
            case Update_Hero_Power:
                view.UITopTab.ResetPower(Flag(msg));
                break;
            case Update_User_Level:
                // Without an int the gain counts as 0, and the view then calls ResetLevel(false,
                // 0); a gain of 2 becomes ResetLevel(true, 2).
                view.UpdateLevel(msg.InParams.TryCast<int>(out var gained) ? gained : 0);
                break;
            case Update_Quest:
                view.UpdateQuest();
                break;
            case Reset_Quest:
                view.ResetQuest();
                break;
            // Calls the view directly instead of sending Reset_Quest, so the shop button step in
            // RefreshShop doesn't run for a change of language.
            case ChangeLanguage:
                view.ResetQuest();
                view.UITopTab.OnRefreshUserInfo();
                CameraManager.Instance.ResetActive();
                break;
        }
    }

    private static void RefreshButtons(UIWorldMainView view, EventMessage msg)
    {
        var (menu, column, foot) = (view.UIRightTab, view.UIResource.UIPackage, view.UIBottomTab);
        switch (msg.Msg)
        {
            case UpdateMail or Update_Challenge_Note or UpdateInstantQuest:
                menu.ResetNote();
                break;
            case Update_Map_Note:
                menu.ResetMapNote();
                break;
            case Update_Bag_Note:
                menu.UpdateBagNote();
                break;
            case OnRefresh_Inventory:
                menu.OnRefreshItemCount();
                break;
            // Does what OnRefresh_Inventory does and also updates the notes on the map's portals,
            // which depend on the items held.
            case Update_Item:
                menu.OnRefreshItemCount();
                OnItemsChanged();
                break;
            case Purchase_Package or Retire_Package:
                column.OnEnter();
                break;
            case Update_Package_Btn or OpenStepUpPopup or OpenADTicketStepUpPopup or OpenPopADTicketPack3:
                column.OnRenewal();
                break;
            case OnRefreshEventBtn:
                column.OnRefreshSeasonEvent();
                break;
            case UpdateSeasonPassNote:
                column.CheckSeasonPass();
                break;
            case UpdateSeasonPassExp:
                column.ShowPassExp();
                break;
            // One flag drives two opposite switches: true gives SetCampReturn true and SetMail
            // false. A payload that isn't a bool counts as false, which turns the mail back on.
            case ShowCamp:
                foot.SetCampReturn(Flag(msg));
                menu.SetMail(!Flag(msg));
                break;
            case SetBonfireBtn:
                foot.SetBonfireBtn(Flag(msg));
                break;
            case SetManageBtn:
                foot.SetManageBtn(Flag(msg));
                break;
            case CheckLockBtn:
                // The payload is a delay in seconds; without a float it is 0, and the check still
                // goes through WaitSecond.
                UtilDunmere.WaitSecond(static () => UserDataManager.User.CheckLockBtn(), msg.InParams.TryCast<float>(out var seconds) ? seconds : 0);
                break;
        }
    }

    private static void RefreshShop(UIResource bar, EventMessage msg)
    {
        switch (msg.Msg)
        {
            case Reset_Quest:
                bar.UIPackage.SetShopBtn();
                break;
            case SHOP_AD or SHOP_NOTE_UPDATE or OnRefreshShop:
                bar.UpdateShopNote();
                break;
            case Update_Shop_Note:
                // A missing bool counts as false here and hides the note, while the newbie case
                // below ignores such a message.
                bar.UIPackage.ShopNote.SetActive(Flag(msg));
                break;
            case NEWBIE_SHOP_NOTE_UPDATE when msg.InParams.TryCast<bool>(out var isForced):
                bar.UpdateNewbieNote(isForced);
                break;
            case SHOP_RESERVATION_POPUP when msg.InParams.TryCast<string>(out var product):
                // Started and not awaited, so the rest of the dispatch, the tutorial included,
                // doesn't wait for the popup. The same holds for SHOP_REORDER.
                OfferPopups.WaitPackPopup(product).Forget();
                break;
            case SHOP_REORDER when msg.InParams.TryCast<TableSUGData>(out var package):
                OfferPopups.CorWaitStepUpPack(package).Forget();
                break;
        }
    }

    private static void RefreshField(UIWorldMainView view, EventMessage msg)
    {
        switch (msg.Msg)
        {
            case ShowCanvasType when msg.InParams.TryCast<FIELD_TYPE>(out var field):
                view.SetCanvas(field);
                break;
            case ShowCanvas:
                view.ShowCanvas();
                break;
            case HideCanvas:
                view.HideCanvas();
                break;
            case Update_Dungeon:
                view.UIDungeonTop.OnRenewal();
                break;
            case Update_DefPassive:
                view.Top<UIDefenceTop>().UpdatePassiveUI();
                break;
            case Update_Consecutive when msg.InParams.TryCast<Vector2>(out var place):
                view.UIDungeonTop.OnKill(place);
                break;
            case Update_Hero_Warring:
                view.UIBottomTab.SetPortraitWarning();
                break;
            case ADD_SKILL_ITEM when msg.InParams.TryCast<InventoryItemData>(out var found):
                view.UIGlobalSkill.AddSkillItem(found);
                break;
            case USE_SKILL_ITEM when msg.InParams.TryCast<UISkillItem>(out var used):
                view.UIGlobalSkill.UseSkillItem(used);
                break;
            case CLEAR_SKILL_ITEM:
                view.UIGlobalSkill.ClearSkillItem();
                break;
            // Touches only the live map, not the view; without a map nothing happens.
            case EquipItem when msg.InParams.TryCast<EquipmentItemData>(out var worn):
                LiveField.Map?.ResetStatue(worn);
                break;
            case Click_Exit_Camp:
                view.UIBottomTab.OnClickCampExit();
                break;
        }
    }

    /// <summary>
    /// False both for a payload of false and for one that isn't a bool, so cases that use it always
    /// act, unlike those guarded by when.
    /// </summary>
    private static bool Flag(EventMessage msg) => msg.InParams.TryCast<bool>(out var flag) && flag;

    private static void OnWalletChanged(UIWorldMainView view)
    {
        // The wallet can change while no map exists, so the manager is checked before Instance is
        // used. The pub note lies outside the check and is updated either way.
        if (MapManager.IsValid()) MapManager.Instance.ResetWorldUIBuildingInfo();
        view.UIResource.UpdatePubNote();
    }

    /// <summary>A cupboard asks for a visit while the player holds a key to one.</summary>
    private static void OnItemsChanged()
    {
        if (!MapManager.IsValid()) return;
        // Read once before the loop, since the answer is the same for all portals. The call tells
        // whether the player has no MAP item, hence the negation.
        var hasKey = !UserDataManager.UserInventory.EmptyInventoryItemByType(ITEM_TYPE.MAP);
        foreach (var building in MapManager.Instance.BuildingActors)
            if (building.BuildingType == BUILDING_TYPE.SPECIAL_PORTAL) building.NoteObj?.SetActive(hasKey);
        // Runs once after the loop, even if no portal was found.
        MapManager.Instance.ResetWorldUIBuildingInfo();
    }
}
