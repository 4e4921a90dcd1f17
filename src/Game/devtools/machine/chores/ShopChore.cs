/*
 * Walks the shop's tabs in a fixed order and skips those without a dot. Gifts on the tab itself
 * are taken first, then those on each dotted page beneath it.
 */
namespace Tovrin;

/// <summary>What Pocket gives away: it follows the red dots through the tabs and pages, and never goes to the till.</summary>
public sealed class ShopChore : Chore
{
    private const int MostOnAPage = 12;

    public override bool IsDue => SeesDot("Shop");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        await Press("Shop");
        await Await<UIShopPopupView>();
        foreach (var tab in (string[])["Thanks", "Limited", "Parcels", "Goods"])
        {
            if (!SeesDot(tab)) continue;
            await Press(tab);
            await TakeGifts();
            foreach (var page in (string[])["Growth", "Daily", "Gleams", "Keys"])
                if (await TryPress(button => button.Name == page && Eyes.HasDot(button), 0)) await TakeGifts();
        }
    }

    private async Task TakeGifts()
    {
        // The dot is required for all four names, so a "Buy" without one is left alone.
        for (var i = 0; i < MostOnAPage && await TryPress(static button => button.Name is "Buy" or "Present" or "DailyGift" or "Claim" && Eyes.HasDot(button)); i++)
        {
            // A notice may follow the press; it gets a second to appear and is read before the way
            // back.
            if (await TryUntil(static () => Open<UIPopAskADTicketView>() is not null || Open<UIAnnouncementPopupView>() is not null, 1)) await ReadNotice();
            await BackTo<UIShopPopupView>();
        }
    }
}
