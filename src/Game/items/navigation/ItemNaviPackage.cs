/*
 * Shows a shop offer with its rewards and remaining purchases, and starts the purchase on a click.
 */
namespace Tovrin;

/// <summary>An offer of the shop that holds the item.</summary>
public sealed class ItemNaviPackage : ItemNaviCell
{
    private Picture imgIcon = null!;
    private Label txtCost = null!;
    private Label txtCount = null!;
    private List<UIInventoryCell> holder = [];

    public void OnEnter(ProductData offer)
    {
        // The offer must have its shop row; null would fail on the next line.
        var row = offer.TableShopData!;
        holder.Show(row.Rewards);
        imgIcon.Sprite = ResourceManager.GetSprite(row.image);
        txtCost.Text = ShopTexts.Price(row);
        // Shows what is left of the limit: 2 bought of 5 gives 3 and 5.
        txtCount.Text = UtilDunmere.LocalizeFormat("LocalizeShopCommon000004", row.purchaseCount - offer.Count, row.purchaseCount);
        Take = () => Purchase(offer);
    }

    private static void Purchase(ProductData offer)
    {
        // Stops before the loading screen appears, since only the purchase callback below hides
        // it.
        if (!APIManager.IsInternetConnected(true) || APIManager.Instance.IsAsyncServer()) return;
        UIManager.Instance.ShowLoading();
        offer.Purchase(static isBought =>
        {
            // The callback handles both outcomes; only the sound depends on success.
            if (isBought) SoundManager.OnPlay("SOUND_ETC_0008");
            UIManager.Instance.HideLoading();
            UIPopItemNavigationView.Close();
        });
    }
}
