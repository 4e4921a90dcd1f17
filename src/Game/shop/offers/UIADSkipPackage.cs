namespace Tovrin;

/// <summary>Tickets, and a month without advertisements, side by side. It hides from those who see none.</summary>
public sealed class UIADSkipPackage : Component
{
    private List<Label> txtPrice = [];

    private static UserShop Shop => UserDataManager.UserShop;

    public void Init()
    {
        var isShown = UserDataManager.IsLoaded && !Shop.AdSkip && Logic_Shop.IsOpen() && !UserDataManager.User.IsPrologue();
        Object.SetActive(isShown);
        if (!isShown) return;
        Shop.AddProducts(ShopKeys.AdTickets, ShopKeys.AdsPrivilege);
        (txtPrice[0].Text, txtPrice[1].Text) = (ShopTexts.StorePrice(ShopKeys.AdTickets), ShopTexts.StorePrice(ShopKeys.AdsPrivilege));
    }

    public void OnBtnPurchaseADTicket() => Buy(ShopKeys.AdTickets);

    public void OnBtnPurchaseADRemove() => Buy(ShopKeys.AdsPrivilege);

    /// <summary>The goods follow the answer, so they are counted a frame later.</summary>
    private void Buy(string key) => Shop.GetProductData(key)?.Purchase(_ => UtilDunmere.WaitFrame(() =>
    {
        this.OrNull()?.Init();
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }, 1));
}
