/*
 * Asks how a new line-up is to be paid for and collects the price. Both buttons lead to Settle,
 * which waits until the server is free, takes the payment through Pay, and only then calls
 * OnSuccess and closes. If the payment fails, the callback stays silent and the popup remains
 * open. As long as a ticket is left, the price button takes that and not DIA.
 */
namespace Tovrin;

/// <summary>Takes the price of a new line-up: a notice, a ticket or gleams. Calling the guests is left to whoever asked.</summary>
public class UIPubResetPopupParam : UIBasePopupParam<UIPubResetPopupParam>
{
    /// <summary>Hears that it is paid, and how. A ticket is <c>FREE</c>.</summary>
    public Action<bool, CURRENCY_TYPE>? OnSuccess { get; set; }

    public static UIPubResetPopupParam Create(Action<bool, CURRENCY_TYPE>? onSuccess)
    {
        var param = Create();
        param.OnSuccess = onSuccess;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        OnSuccess = null;
    }

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        // Uses up the day's notices for the empty sample, so that the count reads 0 of the
        // maximum.
        if (content == SampleContent.Empty) UserDataManager.UserShop.rPubCount = UtilDunmere.DefineInt("Define_PUB_RESET_AD_MAX");
    }
}

public class UIPubResetPopupModel : UIBasePopupModel<UIPubResetPopupParam>;

[OpenedBy(EventMessageKeys.OpenPubResetPopup, blur: true)]
[NothingOpens("new guests are called without a question")]
public class UIPubResetPopupState : UIBasePopupState<UIPubResetPopupModel, UIPubResetPopupView>;

public class UIPubResetPopupView : UIBasePopupView<UIPubResetPopupModel>
{
    private UIButtonBase AdBtn = null!;
    private Label CountText = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;
    private Label RemainText = null!;

    private static UserShop Shop => UserDataManager.UserShop;

    private static int Price => UtilDunmere.DefineInt("Define_PUB_RESET_DIA_COST");

    /// <summary>
    /// IsCloseLock also marks a payment that is waiting in Settle, so a second press cannot start
    /// another.
    /// </summary>
    private bool CanAsk => !IsCloseLock && !APIManager.Instance.IsAsyncServer() && APIManager.IsInternetConnected(true);

    public override void OnEnter(UIPubResetPopupModel model)
    {
        base.OnEnter(model);
        MaxApplovinAdsManager.Instance.LogImpress(RSN_KEY.PUB_R);
        var (most, tickets) = (UtilDunmere.DefineInt("Define_PUB_RESET_AD_MAX"), PubCounter.Tickets);
        // Shows what is left, not what is used: with a maximum of 5 and 2 already heard it reads
        // (3/5).
        CountText.Text = $"({most - Shop.rPubCount}/{most})";
        AdBtn.IsEnabled = Shop.IsAvailableReset();
        CostImg.Sprite = tickets > 0 ? ResourceManager.GetSprite(TableAccess.GetTableItemData(PubCounter.ResetTicket)?.image) : TableAccess.GetResourceItemSprite(RESOURCE_TYPE.DIA);
        // With a ticket the price is 1 and counts as affordable; otherwise it is Price, measured
        // against the player's DIA.
        CostText.ShowPrice(tickets > 0 ? 1 : Price, tickets > 0 || UserDataManager.User.GetResource(RESOURCE_TYPE.DIA) >= Price);
        RemainText.Object.SetActive(tickets > 0);
        RemainText.Text = $"×{tickets}";
    }

    public void OnClickAd()
    {
        if (!CanAsk || !Shop.IsAvailableReset()) return;
        MaxApplovinAdsManager.Instance.ShowRewarded((isHeard, _) =>
        {
            // The answer comes after the notice has run, when the popup may be gone; a notice
            // broken off brings nothing.
            if (isHeard && this.Exists()) Settle(CURRENCY_TYPE.ADS).Forget();
        }, RSN_KEY.PUB_R);
    }

    public void OnClickPrice()
    {
        if (!CanAsk) return;
        if (PubCounter.Tickets > 0) Settle(CURRENCY_TYPE.FREE).Forget();
        else if (UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, Price, true)) Settle(CURRENCY_TYPE.DIA).Forget();
    }

    /// <summary>
    /// Returns whether the price was really taken. ADS falls through to the end, where the notice
    /// is counted and success is certain.
    /// </summary>
    private static bool Pay(CURRENCY_TYPE currency)
    {
        if (currency == CURRENCY_TYPE.FREE) return UserDataManager.UserInventory.UseInventoryItem(PubCounter.ResetTicket, 0, 1, RSN_KEY.PUB_R);
        if (currency == CURRENCY_TYPE.DIA) return UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, Price, RSN_KEY.PUB_R, true);
        Shop.rPubCount++;
        return true;
    }

    private async Task Settle(CURRENCY_TYPE currency)
    {
        if (!APIManager.IsInternetConnected(true)) return;
        // Read before the wait, so the answer goes to whoever asked even if the param changes
        // meanwhile.
        var answer = Model.Param.OnSuccess;
        IsCloseLock = true;
        await Delay.Until(static () => !APIManager.Instance.IsAsyncServer());
        // Released before paying, so that a failed payment leaves the popup usable.
        IsCloseLock = false;
        // Existence is tested first: a popup that vanished during the wait must not take a price.
        if (!this.Exists() || !Pay(currency)) return;
        answer?.Invoke(true, currency);
        CloseSelf();
    }
}
