namespace Tovrin;

/// <summary>He has a look at the parcel that comes in instalments, goes to the till with it, and thinks better of it.</summary>
public sealed class WindowShoppingChore : Chore
{
    public override bool IsDue => Sees("Shelf") && Logic_NewbieShop.DelayPackage is { Purchase: false } package && OfferTime.Until(package.Time) > 60;

    public override double Rest => 86400;

    public override ChoreOrder Order => ChoreOrder.Claim;

    protected override async Task Do()
    {
        await Press("Shelf", "Instalments", "Picture");
        await Await<UIDelayPackagePopupView>();
        await Press("Get");
        await Await<UITillPopupView>();
        await Press("Cancel");
        await Until(static () => !IAPManager.Instance.IsPurchasing, "the till has let him go");
    }
}
