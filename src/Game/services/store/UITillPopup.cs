/*
 * Turns a question on the screen into an awaitable yes or no. AskAsync puts a fresh
 * TaskCompletionSource into the param and returns its task; the view picks that source up in
 * OnEnter. Pay sets true, and OnExit tries false however the popup ends. The first result counts,
 * so the false after a Pay changes nothing.
 */
namespace Tovrin;

/// <summary>Pay, or not? It lies over everything, the loading cover too.</summary>
public class UITillPopupParam : UIBasePopupParam<UITillPopupParam>
{
    public string Product { get; set; } = "";

    public string Price { get; set; } = "";

    public int Buttons { get; set; }

    /// <summary>What the purse holds; none while nobody knows.</summary>
    public int? Held { get; set; }

    public TaskCompletionSource<bool>? Answer { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        (PopupRoot, Answer, Buttons, Held) = (UIManager.Instance.OutsideCanvas, null, 0, null);
    }

    /// <summary>
    /// The longest sample shows a price of 30 with 7 held, so Pay is greyed; the other shows 5 with
    /// 12 held and can be paid.
    /// </summary>
    public override void Sample(SampleContent content)
    {
        var product = TableAccess.GetTableShopData(content == SampleContent.Longest ? Logic_MilestoneFund.SecondBundle : "Shop010001");
        (Product, Price) = (UtilDunmere.Localize(product?.nameKey ?? "LocalizeShop_Till"), product?.StorePrice ?? "");
        (Buttons, Held) = content == SampleContent.Longest ? (30, 7) : (5, 12);
    }
}

public class UITillPopupModel : UIBasePopupModel<UITillPopupParam>;

[OpenedBy("OpenTillPopup")]
public class UITillPopupState : UIBasePopupState<UITillPopupModel, UITillPopupView>, IFrontPopup
{
    public bool StaysInFront => true;

    /// <returns>Whether the player pays.</returns>
    public static Task<bool> AskAsync(string product, string price, int buttons, int? held)
    {
        // Without RunContinuationsAsynchronously the waiting sale could go on inside TrySetResult,
        // before OnClickPay has reached CloseSelf.
        var (param, answer) = (UITillPopupParam.Create(), new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously));
        (param.Product, param.Price, param.Buttons, param.Held, param.Answer) = (product, price, buttons, held, answer);
        // When there is no current state, or it adds no popup, no view will ever answer, so the no
        // is given here and the caller does not wait forever.
        if (UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UITillPopupState), EventParam.Create(param)) is null) answer.TrySetResult(false);
        return answer.Task;
    }
}

public class UITillPopupView : UIBasePopupView<UITillPopupModel>
{
    private Label ProductText = null!;
    private Label PriceText = null!;
    private Label PurseText = null!;
    private UIButtonBase PayBtn = null!;
    private TaskCompletionSource<bool>? _answer;

    public override void OnEnter(UITillPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        (ProductText.Text, _answer) = (param.Product, param.Answer);
        // A comparison with an unknown Held is false, so Pay stays open then and the server
        // decides. With 7 held and a price of 30 it is idle.
        PayBtn.IsIdle = param.Held < param.Buttons;
        PriceText.ShowPrice(param.Price, !PayBtn.IsIdle);
        PurseText.Text = param.Held is { } held ? Purse.Describe(held, param.Buttons) : "";
    }

    public void OnClickPay()
    {
        if (PayBtn.IsIdle)
        {
            Toast.Show("LocalizeShop_PurseShort");
            Tween.Punch(PurseText.Object, 0.12f, 0.5f);
            return;
        }
        // The yes must be set before closing, since OnExit tries to set false and would win if it
        // came first.
        _answer?.TrySetResult(true);
        CloseSelf();
    }

    public override void OnCloseClick() => CloseSelf();

    /// <summary>However it closes without Pay, that is a no.</summary>
    public override void OnExit()
    {
        base.OnExit();
        _answer?.TrySetResult(false);
    }
}
