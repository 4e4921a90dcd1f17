/*
 * Describes how the shop screen is opened and how it reacts to messages. The param picks the
 * layout: Create alone for the usual shop, CreateNewbieShop for the shelf, Create with an event
 * for its stall. While the view exists, the state turns messages into tab moves, refreshes and
 * note checks, and it asks for its own removal when the event it was opened for ends.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public enum SHOP_TYPE
{
    NONE,
    EVENT,
    NEWBIE,
}

/// <summary>The places of the usual shop's top tabs.</summary>
public enum UI_SHOP_FRAME
{
    /// <summary>
    /// Starting at -1 keeps BENEFIT at 0, so the later members equal the places of their tabs;
    /// CHARGE is 3.
    /// </summary>
    NONE = -1,
    BENEFIT,
    LIMITED,
    PACKAGE,
    CHARGE,
    MONTHS,
    MILESTONE,
}

/// <summary>The shop, the newcomers' shelf, or an event's stall: one screen in three layouts.</summary>
public class UIShopPopupParam : UIBasePopupParam<UIShopPopupParam>
{
    public SHOP_TYPE shopType { get; private set; }

    public TableEventInfoData? info { get; private set; }

    public static UIShopPopupParam Create(TableEventInfoData info)
    {
        var param = Create();
        (param.shopType, param.info) = (SHOP_TYPE.EVENT, info);
        // A null or empty prefab name in the event's preset falls back to the shared one.
        return param.SetPopupPath("Prefab/UI/Popup/SeasonEvent/EventShop/").SetPopupName(info.tblPreset.shopPrefabName is { Length: > 0 } own ? own : "UIEventShopPopup");
    }

    public static UIShopPopupParam CreateNewbieShop()
    {
        var param = Create();
        param.shopType = SHOP_TYPE.NEWBIE;
        return param.SetPopupName("UINewbieShopPopup");
    }

    public override void Initialize()
    {
        base.Initialize();
        (shopType, info) = (SHOP_TYPE.NONE, null);
    }

    public override void Sample(SampleContent content)
    {
        if (content == SampleContent.Empty) SampleGame.NewPlayer();
        else ShopSamples.Regular();
    }
}

public class UIShopPopupModel : UIBasePopupModel<UIShopPopupParam>;

[OpenedBy(OpenShopPopup, blur: true)]
public class UIShopPopupState : UIBasePopupState<UIShopPopupModel, UIShopPopupView>
{
    /// <summary>Opens the usual shop where it sells this.</summary>
    public static void OpenAt(RESOURCE_TYPE block)
    {
        // Opening comes first, since OnEvent drops a message while there is no view.
        UIStateManager.Send(OpenShopPopup, UIShopPopupParam.Create());
        UIStateManager.Send(SHOP_MOVE_FRAME, (int)UI_SHOP_FRAME.CHARGE, 1, (int)block);
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            case SHOP_MOVE_TAB when msg.InParams.TryCast<int>(out var tab):
                view.OnBtnTab(tab);
                break;
            // Needs three ints, which is why OpenAt casts its enums; with other arguments the case
            // does not match.
            case SHOP_MOVE_FRAME when msg.InParams.TryCast<int, int, int>(out var frame, out var subTab, out var resource):
                view.OnMoveResource(frame, subTab, (RESOURCE_TYPE)resource);
                break;
            case Purchase_IAP:
                // Set before the refresh, so that OnRefresh already finds it true.
                view.iapPurchase = true;
                view.OnRefresh();
                break;
            case Purchase_Package or SHOP_AD or ChangeDay or Retire_Package or OnRefreshShop or New_Package or UpdateDPG:
                view.OnRefresh();
                break;
            case NEWBIE_SHOP_NOTE_UPDATE:
                view.CheckNote();
                break;
            // Only the end of this screen's own event closes it; another event's key does not
            // match.
            case OnEndEvent when msg.InParams.TryCast<string>(out var ended) && Model?.Param.info?.Key == ended:
                UIStateManager.Send(RemoveTypePopup, typeof(UIShopPopupState));
                break;
        }
    }
}
