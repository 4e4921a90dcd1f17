/*
 * Opens parcels one round at a time through the bag's own buttons. `Parcel` is looked up afresh
 * before each round, so the loop ends when no stack is left, or at the cap. Each round must end
 * back in the inventory popup, where the next cell is pressed.
 */
namespace Tovrin;

/// <summary>The parcels in the bag: those of chance he opens, and from those of choice he takes the first thing.</summary>
public sealed class ParcelChore : Chore
{
    private const int MostParcels = 8;

    /// <summary>
    /// Room in the bag is asked only here, not again between parcels.
    /// </summary>
    public override bool IsDue => Sees("Bag") && Parcel is not null && !Logic_InventoryCheck.IsFull(FIELD_TYPE.MAIN);

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static InventoryItemData? Parcel =>
        UserDataManager.UserInventory.InventoryItemDatas.Find(static stack => stack is { count: > 0, TableItemData.itemType: ITEM_TYPE.ITEM_SEL or ITEM_TYPE.ITEM_RAN });

    protected override async Task Do()
    {
        await Press("Bag", "ParcelsTab");
        for (var opened = 0; opened < MostParcels && Parcel is { } parcel; opened++)
        {
            await Press(button => button.Get<UIInventoryCell>()?.Key == parcel.key, parcel.key);
            await Until(static () => Eyes.Popup?.OwnerView is UIItemSelectPopupView or UIItemRandomPopupView, "the parcel is shown");
            // Only the selection popup needs a pick before "Confirm"; the random one goes straight
            // there.
            if (await Await<UIBasePopupView>() is UIItemSelectPopupView)
                await Press(static button => button.Get<UIInventoryCell>()?.onClick is not null, "something in the parcel");
            await Press("Confirm");
            await BackTo<UIInventoryPopupView>();
        }
    }
}
