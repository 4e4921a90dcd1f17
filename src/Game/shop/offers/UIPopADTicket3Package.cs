/*
 * Sells the products of Logic_ADTicketPack.ThreePack, the last of which is the bundle with a
 * button of its own. OnEnter needs the step package under ThreePackKey, puts the products in the
 * shop, fills the cells and starts the countdown. The cells and the bundle button meet in
 * Purchase, where success closes the popup. When time runs out, the offer is completed and the
 * popup closes as well.
 */
namespace Tovrin;

/// <summary>Three packs of tickets, or all three in one. The first purchase ends the offer.</summary>
public class UIPopADTicket3PackageParam : UIBasePopupParam<UIPopADTicket3PackageParam>
{
    public override void Sample(SampleContent content) => ShopSamples.Steps(Logic_ADTicketPack.ThreePackKey);
}

public class UIPopADTicket3PackageModel : UIBasePopupModel<UIPopADTicket3PackageParam>;

[OpenedBy(EventMessageKeys.OpenPopADTicketPack3)]
public class UIPopADTicket3PackageState : UIBasePopupState<UIPopADTicket3PackageModel, UIPopADTicket3PackageView>;

public class UIPopADTicket3PackageView : OfferPopupView<UIPopADTicket3PackageModel>
{
    private List<UIADPackProductCell> products = [];
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label txtAllInOnePrice = null!;
    private Label txtValue = null!;
    private Label txtLeftTime = null!;

    public override void OnEnter(UIPopADTicket3PackageModel model)
    {
        base.OnEnter(model);
        if (Shop.FindStepUpData(Logic_ADTicketPack.ThreePackKey) is not { TableSugData: { } row } offer)
        {
            CloseSoon();
            return;
        }
        // Has to happen before a click, because Purchase finds its product in the shop by key.
        Shop.AddProducts(Logic_ADTicketPack.ThreePack);
        (TitleText.Key, DescText.Key) = (row.title, row.desc);
        // Zip stops at the shorter list: three cells and four keys, for example, would pair the
        // first three and leave the last key to the bundle button.
        foreach (var (cell, key) in products.Zip(Logic_ADTicketPack.ThreePack)) cell.OnEnter(key, () => Purchase(key));
        if (TableAccess.GetTableShopData(Logic_ADTicketPack.ThreePack[^1]) is { } bundle)
            (txtAllInOnePrice.Text, txtValue.Text) = ($"{UtilDunmere.Localize("LocalizeShopCommon000046")} {bundle.StorePrice}", ShopTexts.Share(bundle.displayValue));
        StartRoutine(OfferTime.CountDown(offer.Time, left => txtLeftTime.Text = OfferTime.Left(OfferTime.DaysOrHours(left)), () =>
        {
            Shop.CompleteStepup(offer);
            CloseSelf();
        }));
    }

    public void OnPurchase() => Purchase(Logic_ADTicketPack.ThreePack[^1]);

    /// <summary>
    /// The product is looked up at each click. A failed purchase leaves the popup open.
    /// </summary>
    private void Purchase(string key) => Buy(Shop.GetProductData(key), isBought =>
    {
        if (isBought) CloseSelf();
    });
}

/// <summary>One of the three packs.</summary>
public sealed class UIADPackProductCell : UIBaseCell
{
    private List<UIInventoryCell> itemCells = [];
    private Label txtPrice = null!;

    public void OnEnter(string key, Action buy)
    {
        Initialize(key);
        onClick = buy;
        // A key without a table row is shown as an empty list of rewards.
        itemCells.Show(TableAccess.GetTableShopData(key)?.Rewards ?? []);
        txtPrice.Text = ShopTexts.StorePrice(key);
    }
}
