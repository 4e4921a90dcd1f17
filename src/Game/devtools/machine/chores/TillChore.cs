/*
 * Goes to the gleams in the shop, presses a Buy button there, pays, and waits for the purchase to
 * be booked.
 */
namespace Tovrin;

/// <summary>Buys the smallest heap of gleams with play money.</summary>
public sealed class TillChore : Chore
{
    public override bool IsDue => Sees("Shop");

    public override bool Pays => true;

    protected override async Task Do()
    {
        // Read before the first press, because the last wait knows the purchase only by this sum
        // having grown.
        var bought = UserDataManager.UserShop.accAmount;
        await Press("Shop", "Goods", "Gleams");
        await Press(static button => button.Object.GetAbove<UIProductCell>()?.ProductData?.TableShopData?.category == ShopCategory.Gleams && button.Name == "Buy", "a heap of gleams");
        await Press("Pay");
        await Until(() => UserDataManager.UserShop.accAmount > bought && !IAPManager.Instance.IsPurchasing, "the gleams have come");
    }
}
