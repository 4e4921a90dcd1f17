/*
 * Shows an item with its count and its price in gleams, and reports the answer to a callback.
 * OnEnter keeps the callback and clears _click; OnClickPurchase sets _click, pays if it is asked
 * to, reports and closes. OnExit reports false only if _click is still unset, so the callback
 * hears one answer for each opening.
 */
namespace Tovrin;

/// <summary>Asks whether to buy something for gleams, and tells its caller the answer.</summary>
public class UIItemPurchasePopupParam : UIBasePopupParam<UIItemPurchasePopupParam>
{
    /// <summary>The item to show; empty for none.</summary>
    public string Key { get; set; } = "";

    public string TitleText { get; set; } = "";

    public string DescText { get; set; } = "";

    public int Count { get; set; }

    public int Cost { get; set; }

    public Action<bool>? Callback { get; set; }

    /// <summary>The popup spends the gleams itself; otherwise it only asks.</summary>
    public bool ImmediatelyUse { get; set; }

    /// <summary>
    /// A null title or description keeps the text that the param already has from Create(), so
    /// callers pass only what differs.
    /// </summary>
    public static UIItemPurchasePopupParam Create(
        string key, int count, int cost, Action<bool>? callback, bool immediatelyUse = true, string? titleText = null, string? descText = null)
    {
        var param = Create();
        (param.Key, param.Count, param.Cost, param.Callback, param.ImmediatelyUse) = (key, count, cost, callback, immediatelyUse);
        (param.TitleText, param.DescText) = (titleText ?? param.TitleText, descText ?? param.DescText);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, Count, Cost, Callback, ImmediatelyUse) = ("", 0, 0, null, true);
        (TitleText, DescText) = (Phrases.Of("LocalizeUIItemPurchase000000"), Phrases.Of("LocalizeUIItemPurchase000001"));
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        (Key, Count, Cost) = (content == SampleContent.Empty ? "" : ItemKeys.DimensionReset, 1, 20);
        if (content == SampleContent.Longest) Count = Cost = 123456789;
    }
}

public class UIItemPurchasePopupModel : UIBasePopupModel<UIItemPurchasePopupParam>;

[OpenedBy(EventMessageKeys.OpenItemPurchasePopup, blur: true)]
public class UIItemPurchasePopupState : UIBasePopupState<UIItemPurchasePopupModel, UIItemPurchasePopupView>;

public class UIItemPurchasePopupView : UIBasePopupView<UIItemPurchasePopupModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label CostText = null!;
    private SceneObject CellObj = null!;
    private UIInventoryCell Cell = null!;
    /// <summary>
    /// Kept apart from the param, since OnExit calls it after the base exit, when the param may
    /// serve another popup.
    /// </summary>
    private Action<bool>? _callback;
    private bool _click;

    public override void OnEnter(UIItemPurchasePopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        (_callback, _click) = (param.Callback, false);
        (TitleText.Text, DescText.Text, CostText.Text) = (param.TitleText, param.DescText, Prices.Text(RESOURCE_TYPE.DIA, param.Cost));
        CellObj.SetActive(!string.IsNullOrEmpty(param.Key));
        Cell.Initialize(param.Key);
        Cell.SetCount(param.Count);
    }

    public void OnClickPurchase()
    {
        // A second press before the popup is gone would otherwise pay and report again.
        if (_click) return;
        _click = true;
        // What true means depends on ImmediatelyUse: the gleams are spent if it is set, and the
        // player has merely agreed if not. A failed payment reports false and closes the popup all
        // the same.
        var isBought = !Model.Param.ImmediatelyUse || UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, Model.Param.Cost, RSN_KEY.POP_PURCHASE_ITEM);
        _callback?.Invoke(isBought);
        CloseSelf();
    }

    public override void OnExit()
    {
        // First, since the callback may open this popup anew, with the same parameter record.
        base.OnExit();
        // After a press the callback has had its answer, perhaps true, and a false now would
        // contradict it.
        if (!_click) _callback?.Invoke(false);
        UIStateManager.Send(EventMessageKeys.ShowCanvas);
    }
}
