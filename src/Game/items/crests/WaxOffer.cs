namespace Tovrin;

/// <summary>Whoever turns from an engraving for lack of wax is offered some, for a while.</summary>
public static class WaxOffer
{
    public const string Product = "Shop250000";

    /// <summary>One that has run out or is sold out is withdrawn by asking.</summary>
    public static ProductData? Current
    {
        get
        {
            if (Shop.GetProductData(Product) is { } offer && !offer.IsAvailable()) Withdraw(isBought: offer.Count > 0);
            return Shop.GetProductData(Product);
        }
    }

    private static UserShop Shop => UserDataManager.UserShop;

    /// <returns>False while the last offer still stands.</returns>
    public static bool Make()
    {
        if (Current is not null) return false;
        Shop.AddProductData(Product, save: true);
        return Current is not null;
    }

    public static void Withdraw(bool isBought) => Shop.RemoveProductData(Product, isBought);
}
