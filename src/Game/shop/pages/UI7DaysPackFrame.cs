/*
 * Lists the gifts of each day and sells the pack that opens the second ones. Entering puts both
 * pack products in the shop; OnRefresh then fills the frame from Pack and starts the ticking time.
 */
namespace Tovrin;

/// <summary>A gift for each day, and a second one for those who have bought the pack.</summary>
public sealed class UI7DaysPackFrame : UIShopSubFrameBase
{
    private LongList Days = null!;
    private Label txtName = null!;
    private Label txtDesc = null!;
    private Picture imgBanner = null!;
    private Label txtPrice = null!;
    private Label txtLeftTime = null!;
    private Label txtValue = null!;
    private ActiveToggler toggler = null!;

    private static Day7PackData Pack => userShop.sdpData;

    public override bool CheckNote() => Logic_7DP.HasReceivableReward();

    public override void OnRefresh()
    {
        var days = Logic_7DP.Days();
        Days.Show = (cell, i) => cell.Get<UI7PackCell>()!.Init(days[i]);
        Days.Count = days.Count;
        // The days are listed even when the pack has no table row; name, price and time are then
        // left as they were.
        if (TableAccess.GetTableShopData(Pack.key) is not { } row) return;
        (txtName.Text, txtDesc.Text, imgBanner.Sprite) = (row.Name, row.Description, ResourceManager.GetSprite(row.image));
        (txtValue.Text, txtPrice.Text) = (ShopTexts.Worth(row.displayValue), row.StorePrice);
        toggler.SetToggle(Pack.isActive);
        // Whole days are added to what is left of today: with 18000 seconds to the day change and
        // a difference of 2, the label gets 18000 + 172800 = 190800 seconds.
        Tick(() => txtLeftTime.Text = OfferTime.EndsIn(
            UtilDunmere.GetTimeDHMSTextLocalizeSplit(UtilDunmere.GetLeftTimeDayChange() + ((Logic_7DP.limitDays - Pack.GetLeftDay()) * 86400L))));
    }

    public void OnBtnPurchase()
    {
        if (Pack is { isActive: false, key: { } key }) userShop.GetProductData(key)?.Purchase(null);
    }

    protected override void OnEnter() => userShop.AddProducts(Logic_7DP.NewbieSDPKey, Logic_7DP.SDPKey);
}
