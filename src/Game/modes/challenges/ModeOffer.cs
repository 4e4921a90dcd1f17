namespace Tovrin;

/// <summary>The button of what the shop offers for a while at a mode's door. It hides while there is nothing.</summary>
public sealed class ModeOffer : Component
{
    private Label ProductText = null!;
    private ProductData? _offer;

    /// <summary>Of the offer's row in table Shop.</summary>
    public int Category { get; set; }

    /// <summary>An offer that the last run has brought opens at once.</summary>
    public void Look()
    {
        _offer = UserDataManager.UserShop.GetProductData(Category);
        Object.SetActive(_offer is not null);
        if (LiveField.Party is not { InstantPackagePop: true } party) return;
        party.InstantPackagePop = false;
        OnClickProduct();
    }

    public void OnClickProduct()
    {
        if (_offer is null) return;
        UIStateManager.Send(EventMessageKeys.OpenPubSalePopup, UIPubSalePopupParam.Create(_offer.Key, isBought =>
        {
            if (isBought) Withdraw(isBought: true);
        }));
    }

    protected override void OnStep()
    {
        var left = (_offer?.Time ?? 0) - APIManager.GetNowUnixTime();
        if (left < 0) Withdraw(isBought: false);
        else ProductText.Text = UtilDunmere.GetTimeMSText(left);
    }

    private void Withdraw(bool isBought)
    {
        if (_offer is not null) UserDataManager.UserShop.RemoveProductData(_offer.Key, isBought);
        _offer = null;
        if (!IsDestroyed) Object.SetActive(false);
    }
}
