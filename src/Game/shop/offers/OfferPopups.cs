using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Offers show themselves at the next calm moment: never in a run, a show or a lesson, and never over another window.</summary>
public static class OfferPopups
{
    /// <summary>Longer than the gap between a window's closing and the lesson that it leads to.</summary>
    private const int CalmFrames = 5;

    private static UserShop Shop => UserDataManager.UserShop;

    private static bool IsCalm => LiveField.Map is { IsWorld: true } && LiveField.Party is { Control: true } && UserDataManager.UserTutorial.CurrentTutorialData is null
        && OpenPopups.Window is null or UISleepModeState && !UIManager.Instance.IsLoading;

    public static void OpenSteps(string key)
    {
        if (key == Logic_ADTicketPack.StepsKey) UIStateManager.Send(OpenADTicketStepUpPopup, UIPopADTicketSUPParam.Create(key, Shop));
        else if (key == Logic_ADTicketPack.ThreePackKey) UIStateManager.Send(OpenPopADTicketPack3);
        else UIStateManager.Send(OpenStepUpPopup, UIStepupPopupParam.Create(key, Shop));
    }

    public static async Task CorWaitPack(string key)
    {
        await WaitPackAvailable();
        if (TableAccess.GetTableShopData(key) is not { } row) return;
        if (row is { isPopup: true, IsPriced: true } && Shop.GetProductData(key) is not null)
        {
            if (row.displayEvent == SHOP_HERO_30) UIStateManager.Send(OpenPopHeroPack, UIPopHeroPackageParam.Create(key));
            else UIStateManager.Send(OpenPackagePopup, UIPackagePopupParam.Create(key, null));
        }
        await CheckLockTask(row.displayEvent);
    }

    public static async Task CorWaitStepUpPack(TableSUGData tblSug)
    {
        await WaitPackAvailable();
        if (Shop.FindStepUpData(tblSug.Key) is null) return;
        OpenSteps(tblSug.Key);
        await CheckLockTask(tblSug.displayEvent);
    }

    public static async Task CorWaitDelayPack(TableDPGData tblDpg)
    {
        await WaitPackAvailable();
        if (Shop.FindDelayPackage(tblDpg.Key) is null) return;
        UIStateManager.Send(OpenShopPopup, UIShopPopupParam.CreateNewbieShop());
        UIStateManager.Send(SHOP_MOVE_TAB, 0);
        await CheckLockTask(tblDpg.displayEvent);
    }

    public static async Task WaitPackPopup(string key)
    {
        await WaitPackAvailable();
        if (TableAccess.GetTableShopData(key) is not null) UIStateManager.Send(OpenPackagePopup, UIPackagePopupParam.Create(key, null));
    }

    /// <summary>A package for a player who has come to rest: once a day a limited one, else the one that ends first.</summary>
    public static async Task SequencePopupProcess()
    {
        if (LiveField.Map is { } map && Logic_InventoryCheck.IsFull(map.CurrentField)) Toast.Show("LocalizeUICommon000060");
        if (APIManager.GetNowUnixTime() > Shop.RevealTime && OpenPopups.Window is null && !UserDataManager.UserTutorial.IsPlaying())
        {
            var offers = Shop.ProductDatas.Values.Where(static offer => offer.TableShopData is { isPopup: true, IsPriced: true }).OrderBy(static offer => offer.Time).ToList();
            var limited = Preferences.Number(UserDataManager.LIMIT_POP) == 0 ? offers.Find(static offer => offer.TableShopData!.LimitedShop) : null;
            if (limited is not null) Preferences.Set(UserDataManager.LIMIT_POP, 1);
            if ((limited ?? offers.FirstOrDefault()) is { } shown) UIStateManager.Send(OpenPackagePopup, UIPackagePopupParam.Create(shown.Key, null));
        }
        await Delay.Until(static () => !OpenPopups.Any(OpenPackagePopup));
    }

    /// <summary>Of several that wait, the first takes the moment and the others wait for the next.</summary>
    private static async Task WaitPackAvailable()
    {
        do
        {
            await Delay.NextFrame();
            await Delay.Until(static () => IsCalm);
            await Delay.Frames(CalmFrames);
        }
        while (!IsCalm);
    }

    /// <summary>At the level of the Keyholes their button is presented once the offer has gone.</summary>
    private static async Task CheckLockTask(string displayEvent)
    {
        if (displayEvent != SHOP_LEVEL || UserDataManager.User.Level != UtilDunmere.DefineInt("Define_DIMENSION_OPEN_LEVEL")) return;
        await Delay.Until(static () => !OpenPopups.Any(OpenPackagePopup));
        await Delay.NextFrame();
        UserDataManager.User.CheckLockBtn();
    }
}
