/*
 * Polls the game clock once a second in a tagged coroutine, then turns the expired package back
 * into a running offer and tells the UI. StartTimer calls OnStartReOrder, which replaces a wait
 * that is already running. The shop's stepUpTime carries the state from one start to the next.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Offers the gift package a second time, a day after the first.</summary>
public sealed partial class APIManager
{
    private const string REODER_TIMER = "REODER_TIMER";
    private const string GiftPackage = "SUG0002";
    private const int FirstReorderLevel = 24;
    private const int LastReorderLevel = 34;

    public void OnStartReOrder()
    {
        Routine.StopAll(tag: REODER_TIMER);
        Routine.Start(CorReOrderProduct(), tag: REODER_TIMER);
    }

    private static IEnumerator CorReOrderProduct()
    {
        if (!UserDataManager.IsLoaded || UserDataManager.UserShop is { AdSkip: true } or { stepUpTime: < 1 }) yield break;
        if (UserDataManager.User.Level is < FirstReorderLevel or > LastReorderLevel) yield break;
        // With stepUpTime 1000 the wait ends at 87400; without a clock the time reads 0, so it
        // goes on.
        while (UserDataManager.UserShop.stepUpTime + Day > GetNowUnixTime())
        {
            if (UserDataManager.User.Level > LastReorderLevel) yield break;
            yield return Wait.Seconds(1);
        }
        OfferGiftAgain(UserDataManager.UserShop);
    }

    private static void OfferGiftAgain(UserShop shop)
    {
        if (!shop.ExpireStepUpDatas.Contains(GiftPackage) || TableAccess.GetTableSUGData(GiftPackage) is not { } row) return;
        if (shop.FindStepUpData(GiftPackage) is { } former) shop.CompleteStepup(former);
        shop.ExpireStepUpDatas.Remove(GiftPackage);
        shop.StartStepUp(row);
        // Set after StartStepUp: a value below 1 makes the next CorReOrderProduct end at once.
        shop.stepUpTime = -1;
        UIStateManager.Send(EventMessageKeys.SHOP_REORDER, row);
    }
}
