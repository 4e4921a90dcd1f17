namespace Tovrin;

/// <summary>Pay, or not? It lies over everything, the loading cover too.</summary>
public class UITillPopupParam : UIBasePopupParam<UITillPopupParam>
{
    public string Product { get; set; } = "";

    public string Price { get; set; } = "";

    public TaskCompletionSource<bool>? Answer { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        (PopupRoot, Answer) = (UIManager.Instance.OutsideCanvas, null);
    }

    public override void Sample(SampleContent content)
    {
        var product = TableAccess.GetTableShopData(content == SampleContent.Longest ? Logic_MilestoneFund.SecondBundle : "Shop010001");
        (Product, Price) = (UtilDunmere.Localize(product?.nameKey ?? "LocalizeShop_Till"), product?.StorePrice ?? "");
    }
}

public class UITillPopupModel : UIBasePopupModel<UITillPopupParam>;

[OpenedBy("OpenTillPopup")]
public class UITillPopupState : UIBasePopupState<UITillPopupModel, UITillPopupView>
{
    /// <returns>Whether the player pays.</returns>
    public static Task<bool> AskAsync(string product, string price)
    {
        var (param, answer) = (UITillPopupParam.Create(), new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously));
        (param.Product, param.Price, param.Answer) = (product, price, answer);
        if (UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UITillPopupState), EventParam.Create(param)) is null) answer.TrySetResult(false);
        return answer.Task;
    }
}

public class UITillPopupView : UIBasePopupView<UITillPopupModel>
{
    private Label ProductText = null!;
    private Label PriceText = null!;
    private TaskCompletionSource<bool>? _answer;

    public override void OnEnter(UITillPopupModel model)
    {
        base.OnEnter(model);
        (ProductText.Text, PriceText.Text, _answer) = (model.Param.Product, model.Param.Price, model.Param.Answer);
    }

    public void OnClickPay()
    {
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
