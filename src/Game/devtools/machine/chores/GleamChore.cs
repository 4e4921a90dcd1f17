/*
 * Buys monthly parcels one after another until Parcel gives null.
 */
namespace Tovrin;

/// <summary>His gleams buy the month's parcels that cost no money, the cheapest first, and always leave him some.</summary>
public sealed class GleamChore : Chore
{
    private const int Reserve = 1000;

    public override bool IsDue => Sees("Shop") && Parcel is not null;

    public override double Rest => 7200;

    /// <summary>
    /// Picks the cheapest available parcel first and tests its price afterwards; if that one is too
    /// dear, the others are too. A price of 300 needs 1300 held.
    /// </summary>
    private static ProductData? Parcel => UserDataManager.UserShop.ProductDatas.Values
        .Where(static offer => offer.TableShopData is { category: ShopCategory.Packages, priceType: CURRENCY_TYPE.DIA } && offer.IsAvailable())
        .MinBy(static offer => offer.TableShopData!.price) is { } cheapest && User.GetResource(RESOURCE_TYPE.DIA) >= cheapest.TableShopData!.price + Reserve ? cheapest : null;

    protected override async Task Do()
    {
        await Press("Shop", "Parcels", "Monthly");
        while (Parcel is { } parcel)
        {
            await Press(button => button.Name == "Buy" && button.Object.GetAbove<UIPackageCell>()?.ProductData == parcel, "the parcel");
            await TryPress("OkBtn", 2);
            // Parcel is searched anew on each pass, so the bought one must have dropped out first
            // or it would be chosen again.
            await Until(() => !parcel.IsAvailable(), "the parcel is his");
            await BackTo<UIShopPopupView>();
        }
    }
}
