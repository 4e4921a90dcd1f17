/*
 * Decides whether a player who closes the pub is first shown a sale, and keeps track of that offer
 * while it lasts. OnClickClose stores the offer and opens it with AnswerAtTheDoor, which closes
 * the pub or lets the player stay; OnClickProduct opens the same offer from the stage. ShowSale,
 * also called each second by the countdown, shows the time left and removes an expired offer.
 */
namespace Tovrin;

/// <summary>Whoever has to leave with an empty purse is offered a way to stay.</summary>
public sealed partial class UIPubHero
{
    private const int SaleCategory = 21, HighestSale = 3, TemptingScore = 8, UnknownLegendScore = 10;

    private SceneObject ProductObj = null!;
    private Label ProductText = null!;

    public override void OnClickClose()
    {
        if (CheckPopup() && SaleRow() is { } row)
        {
            userShop.AddProductData(row.Key, save: true);
            // Read back from the shop data; if the offer is not there, the pub just closes.
            productData = userShop.GetProductData(row.Key);
            if (productData is not null)
            {
                OpenSale(AnswerAtTheDoor);
                return;
            }
        }
        base.OnClickClose();
    }

    public void OnClickProduct() => OpenSale(isBought =>
    {
        if (isBought) ResultSale();
    });

    protected override void ResultSale()
    {
        base.ResultSale();
        ShowSale();
    }

    private bool CheckPopup()
    {
        var gold = UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD);
        if (Lessons.IsPlaying() || productData is not null || HasBoughtSale) return false;
        // Whoever can still pay for a pick at the chosen rate needs no offer.
        if (gold >= UtilDunmere.DefineInt("Define_PUB_COST") * userShop.DrawRate) return false;
        // Either new guests are out of reach too, or the player called for guests and they are
        // worth staying for. A LEGEND not yet owned adds 10 and so passes 8 by itself.
        return (gold < PubCounter.ResetPrice && PubCounter.Tickets == 0) || (_hasCalledForGuests && PubCounter.Cards.Sum(Score) > TemptingScore);

        static int Score(PubHeroData card) =>
            (int)card.Grade + 1 + (card.Grade == GRADE_TYPE.LEGEND && UserDataManager.UserHero.FindHero(card.Key) is null ? UnknownLegendScore : 0);
    }

    private static TableShopData? SaleRow()
    {
        var rows = TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(static row => row.category == SaleCategory).ToList();
        return rows.Find(static row => row.index == userShop.PubProductLv) ?? rows.Find(static row => row.Key == "Shop210002");
    }

    private void OpenSale(Action<bool> answered)
    {
        // May drop an offer that has just run out, in which case no popup opens.
        ShowSale();
        if (productData is { } offer) UIStateManager.Send(EventMessageKeys.OpenPubSalePopup, UIPubSalePopupParam.Create(offer.Key, answered));
    }

    private void AnswerAtTheDoor(bool isBought)
    {
        if (!isBought)
        {
            // Closes directly, since OnClickClose would ask again.
            UIPubPopupView.Close();
            return;
        }
        userShop.PubProductLv = Math.Min(HighestSale, userShop.PubProductLv + 1);
        ResultSale();
    }

    /// <summary>An offer that runs out makes the next one smaller.</summary>
    private void ShowSale()
    {
        var left = (productData?.Time ?? 0) - APIManager.GetNowUnixTime();
        if (productData is { } offer && left < 0)
        {
            // Level 3 falls to 2, but never below 1. A purchase at the door raises it again, up to
            // 3.
            userShop.PubProductLv = Math.Max(1, userShop.PubProductLv - 1);
            userShop.RemoveProductData(offer.Key, purchase: false);
            productData = null;
        }
        ProductObj.SetActive(productData is not null);
        if (productData is not null) ProductText.Text = UtilDunmere.GetTimeMSText(left);
    }
}
