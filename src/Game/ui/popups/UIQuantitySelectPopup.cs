/*
 * Lets the player set a count by slider, arrows or a button for the maximum, and hands it to the
 * caller's callback. OnEnter works out _max from the caller's limit and the player's means. The
 * slider, the arrows and the maximum button all go through SetCount, which stores the count and
 * redraws it with its total, so the labels and _count stay in step.
 */
namespace Tovrin;

/// <summary>Lets the player choose how many to buy. It stays open after either answer: the caller locks and closes it.</summary>
public class UIQuantitySelectPopupParam : UIBasePopupParam<UIQuantitySelectPopupParam>
{
    public string title { get; set; } = "";

    public string desc { get; set; } = "";

    public int CurrCount { get; set; }

    public int MaxCount { get; set; }

    /// <summary>The price of one.</summary>
    public int CostValue { get; set; }

    /// <summary>What the player has of the currency.</summary>
    public int HaveValue { get; set; }

    public string CostItemKey { get; set; } = "";

    /// <summary>Hears the count, and whether it was confirmed.</summary>
    public Action<int, bool>? callBack { get; set; }

    public static UIQuantitySelectPopupParam Create(string title, string desc, int curr, int max, int cost, int have, string costKey, Action<int, bool>? action)
    {
        var param = Create();
        (param.title, param.desc, param.CurrCount, param.MaxCount) = (title, desc, curr, max);
        (param.CostValue, param.HaveValue, param.CostItemKey, param.callBack) = (cost, have, costKey, action);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (title, desc, CurrCount, MaxCount, CostValue, HaveValue, CostItemKey, callBack) = ("", "", 0, 0, 0, 0, "", null);
    }

    public override void Sample(SampleContent content)
    {
        (title, desc, CostItemKey) = (Phrases.Of("LocalizeUIItemPurchase000000"), Phrases.Of("LocalizeUIItemPurchase000001"), ItemKeys.Gold);
        (MaxCount, CostValue, HaveValue) = content switch
        {
            SampleContent.Usual => (12, 300, 5000),
            SampleContent.Empty => (10, 300, 0),
            _ => (9999, 12345, 999999999),
        };
    }
}

public class UIQuantitySelectPopupModel : UIBasePopupModel<UIQuantitySelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenQuantityPopup)]
public class UIQuantitySelectPopupState : UIBasePopupState<UIQuantitySelectPopupModel, UIQuantitySelectPopupView>;

public class UIQuantitySelectPopupView : UIBasePopupView<UIQuantitySelectPopupModel>
{
    private Label CountText = null!;
    private Label TitleText = null!;
    private Label InfoText = null!;
    private Label CostText = null!;
    private Picture CostImg = null!;
    private UIQuantiySlider slider = null!;
    private int _count;
    /// <summary>
    /// The most that can be chosen in this opening; it is not worked out again if the player's
    /// means change meanwhile.
    /// </summary>
    private int _max;

    public override void OnEnter(UIQuantitySelectPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        (TitleText.Text, InfoText.Text) = (param.title, param.desc);
        CostImg.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(param.CostItemKey)?.image);
        // Takes the smaller of the caller's limit and what the player can pay for, rounded down:
        // 5000 at 300 each pays for 16, so a limit of 12 stands, while 1000 would pay for only 3.
        // For a price of zero there is nothing to divide by, and the limit alone counts.
        _max = param.CostValue > 0 ? Math.Min(param.MaxCount, param.HaveValue / param.CostValue) : param.MaxCount;
        // A slider value below 1 counts as 1, so the slider itself never sets zero; the arrows
        // can.
        slider.SetValue(_max, value => SetCount(value < 1 ? 1 : Math.Min(value, _max)));
    }

    public void OnClickArrow(int delta)
    {
        // A step that would leave the range is dropped whole, not cut short: at 10 of 12, a delta
        // of 5 leaves the count at 10.
        if (_count + delta >= 0 && _count + delta <= _max) SetCount(_count + delta);
    }

    public void OnClickMax() => SetCount(_max);

    public void OnClickConfirm()
    {
        // The lock is the caller's means to hold off further presses while it deals with the
        // first, since the popup itself stays open.
        if (IsCloseLock) return;
        // A count of zero never reaches the callback as confirmed; the player gets a toast
        // instead.
        if (_count == 0) UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000001"));
        else Model.Param.callBack?.Invoke(_count, true);
    }

    /// <summary>
    /// Passes the count along too, and heeds neither the lock nor a count of zero, unlike
    /// confirming.
    /// </summary>
    public void OnClickCancel() => Model.Param.callBack?.Invoke(_count, false);

    public override void OnRefresh()
    {
        // One factor is widened before multiplying, so that the product is not cut to int.
        var total = (long)Model.Param.CostValue * _count;
        CountText.Text = $"{_count}";
        // A total of zero is marked like one beyond the player's means. With 5000 at hand and 300
        // each, a count of 4 gives 1,200 and counts as payable.
        CostText.ShowPrice($"{total:N0}", total >= 1 && total <= Model.Param.HaveValue);
    }

    public override void OnExit()
    {
        base.OnExit();
        slider.OnExit();
    }

    private void SetCount(int count)
    {
        _count = count;
        OnRefresh();
    }
}
