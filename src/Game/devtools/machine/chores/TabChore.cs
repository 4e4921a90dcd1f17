namespace Tovrin;

/// <summary>The Tab: what the pub's picks have run up buys the first things on the shelf that he can pay for, except what he has plenty of.</summary>
public sealed class TabChore : Chore
{
    private const int WorthALook = 300;
    private const int MostPurchases = 6;
    private const int Plenty = 300;

    public override bool IsDue => Sees("Pub") && PubCounter.IsRegular && User.GetResource(RESOURCE_TYPE.PUB_MILEAGE) >= WorthALook;

    public override double Rest => 7200;

    private static bool HasPlenty(Button button) => TableAccess.GetTableShopData(button.Object.GetAbove<UIDimensionShopCell>()?.Key)?.Rewards is [var goods, ..]
        && Logic_ItemNavigation.GetItemCount(goods.RewardID) >= Plenty;

    protected override async Task Do()
    {
        await Press("Pub");
        await Await<UIPubPopupView>();
        await Until(static () => Open<UIPubPopupView>() is { IsCloseLock: false }, "the new guests have sat down");
        await Press("TheTab");
        await Await<UIPubMileShopPopupView>();
        for (var bought = 0; bought < MostPurchases && await TryPress(static button => button.Name == "Buy" && Eyes.IsYellow(button) && !HasPlenty(button)); bought++)
        {
            await Press("OkBtn");
            await BackTo<UIPubMileShopPopupView>();
        }
    }
}
