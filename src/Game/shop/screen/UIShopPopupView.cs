/*
 * Runs the shop popup on two parallel lists: the tab and the frame at one index belong together,
 * and that index cast to UI_SHOP_FRAME is the frame type. OnEnter readies the world behind and the
 * shop data, then enters the frames and shows the first that has a product. Tab clicks and outside
 * jumps go through OnBtnTab to SetFrame, and OnRefresh then redraws the shown frame and the tabs'
 * notes. OnExit gives back the control and top bar that OnEnter changed.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>A row of tabs, each with a frame of pages. It buys nothing itself.</summary>
public class UIShopPopupView : UIBasePopupView<UIShopPopupModel>
{
    private List<UIShopTab> tabs = [];
    private List<UIShopFrameBase> frames = [];
    private TableEventInfoData? _info;
    /// <summary>
    /// Holds the top bar's state as found on entry, so that OnExit can put it back.
    /// </summary>
    private bool isActiveUITop = true;

    public UI_SHOP_FRAME frameType { get; private set; } = UI_SHOP_FRAME.NONE;

    [ByCode] public UIShopFrameBase? curFrame { get; private set; }

    /// <summary>Something was bought at the till during this visit.</summary>
    public bool iapPurchase { get; set; }

    public override void OnEnter(UIShopPopupModel model)
    {
        (isActiveUITop, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, true);
        WorldBehind.ReleaseJoystick();
        WorldBehind.SetControl(false);
        base.OnEnter(model);
        _info = model.Param.info;
        if (!UserDataManager.UserShop.AdSkip) UserDataManager.UserShop.AddProductData(ShopKeys.NoAds, save: true);
        Logic_Shop.AddTierPack();
        UIStateManager.Send(Update_Resource);
        // Needs _info from above, because it is handed to the frames as they are entered.
        OnSetDefaultFrame();
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // No frame is chosen before OnEnter or after OnExit, so a refresh does nothing then.
        if (curFrame is null) return;
        curFrame.OnRefresh();
        // When the shown frame has nothing left to offer, the frames are entered anew and another
        // is picked.
        if (!curFrame.HasCurFrameHasProduct()) OnSetDefaultFrame();
        CheckNote();
    }

    public void CheckNote()
    {
        foreach (var (tab, frame) in tabs.Zip(frames))
        {
            tab.Object.SetActive(frame.HasProduct());
            tab.SetNote(frame.HasProduct() && frame.CheckNote());
        }
    }

    public void OnBtnTab(int index)
    {
        // A click on the shown tab, or an index outside the list, changes nothing.
        if (index == (int)frameType || !UtilDunmere.IsValid(frames, index)) return;
        SetFrame(index);
        if (frameType == UI_SHOP_FRAME.MONTHS && Model.Param.shopType == SHOP_TYPE.NONE && PlayerPrefsManager.MonthlyNote) PlayerPrefsManager.MonthlyNote = false;
        OnRefresh();
    }

    public void OnMoveTab(int frame, int subTab)
    {
        if (!UtilDunmere.IsValid(frames, frame)) return;
        OnBtnTab(frame);
        // Called apart from OnBtnTab, which returns early when the frame is already shown; the sub
        // tab must still move.
        frames[frame].OnMoveTab(subTab, refresh: true);
    }

    public void OnMoveResource(int frame, int subTab, RESOURCE_TYPE resourceType)
    {
        OnMoveTab(frame, subTab);
        // OnMoveTab ignores a bad index, and this lookup then yields null, so the whole call does
        // nothing.
        frames.ElementAtOrDefault(frame)?.MoveScroll(resourceType);
    }

    public override void OnCloseClick()
    {
        UIStateManager.Send(Update_Item);
        UIStateManager.Send(CloseEventShopPopup);
        CloseSelf();
    }

    public override void OnExit()
    {
        // Cleared before the messages below, so a refresh that one of them sets off finds no
        // frame.
        curFrame = null;
        frames.ForEach(static frame => frame.OnExit());
        UIStateManager.Send(CloseShopPopup);
        UIStateManager.Send(NEWBIE_SHOP_NOTE_UPDATE, false);
        base.OnExit();
        WorldBehind.SetControl(true);
        UIStateManager.Send(UpdateCR);
        if (OpenPopups.Any(OpenDimensionPopup))
        {
            UIStateManager.Send(ShowCanvas);
            UIStateManager.Send(UpdateDimension);
        }
        if (iapPurchase) SuggestAnAccount();
        UIStateManager.Send(SHOP_NOTE_UPDATE);
        WorldBehind.IsTopBarShown = isActiveUITop;
    }

    /// <summary>A guest who has bought something has something to lose.</summary>
    private static void SuggestAnAccount()
    {
        if (Preferences.Number(UserShop.AccountReminder) != 0 || Preferences.Number(UserDataManager.ACCOUNT) != 0) return;
        // Marked before the popup is added, so the reminder comes once.
        Preferences.Set(UserShop.AccountReminder, 1);
        UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UILoginPopupState), EventParam.Create(UILoginPopupParam.Create(ParameterValue.FIRST_IAP, true, null)), blur: true);
    }

    private void OnSetDefaultFrame()
    {
        curFrame = null;
        foreach (var frame in frames) frame.OnEnter(_info?.shopCategory ?? ShopCategory.Packages, _info);
        // FindIndex gives -1 when no frame has a product; CHARGE is shown then, capped at the last
        // index, which is 2 for three frames.
        SetFrame(frames.FindIndex(static frame => frame.HasProduct()) is >= 0 and var first ? first : Math.Min((int)UI_SHOP_FRAME.CHARGE, frames.Count - 1));
    }

    /// <summary>
    /// The index must lie within frames, as it is not checked here; tabs may be fewer.
    /// </summary>
    private void SetFrame(int index)
    {
        (frameType, curFrame) = ((UI_SHOP_FRAME)index, frames[index]);
        foreach (var (i, frame) in frames.Index())
        {
            frame.Object.SetActive(i == index);
            tabs.ElementAtOrDefault(i)?.ActiveTab(i == index);
        }
    }
}
