/*
 * Drives a button that stands for one running offer of its packageCategory. OnEnter stops the
 * former countdown, picks an offer and passes it to the refresh method for its kind, which calls
 * Show to store the click action in _open and start the new countdown. When that ends, the offer
 * is retired, OnEnter picks again and Update_Package_Btn is sent. A null _open means that nothing
 * was found, and the button hides.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Shows the most urgent offer of one category with its countdown, and withdraws it when that ends.</summary>
public sealed class UIPackageBtn : UIButtonBase
{
    private Picture IconImg = null!;
    private Label TimeText = null!;
    private SceneObject RedDotObj = null!;
    private Action? _open;

    public UIPackageBtn() => Clicked += OnClickPackageBtn;

    public int packageCategory { get; set; }

    private static UserShop Shop => UserDataManager.UserShop;

    public void OnEnter()
    {
        // Clears _open first, since the branches below may find nothing and a leftover action
        // would keep an ended offer on show.
        OnExit();
        if (UserDataManager.UserShop is null) return;
        RedDotObj.SetActive(false);
        if (packageCategory == ShopCategory.Steps) OnRefreshStepUp();
        else if (packageCategory == ShopCategory.Hero && Shop.SortHeroStepUps() is [var first, ..]) OnRefreshHeroStepUp(first.StepUpData);
        else if (Shop.GetPackages(packageCategory) is [var offer, ..]) OnRefreshPackage(offer);
        Object.SetActive(_open is not null && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT);
    }

    public void OnExit()
    {
        StopRoutines();
        _open = null;
    }

    public void OnClickPackageBtn()
    {
        // Held in a local, so the click runs this action even if _open changes while the other
        // popup closes.
        var open = _open;
        if (open is not null) WorldBehind.CloseIfOpen(OpenPopSleepMode);
        open?.Invoke();
    }

    private void OnRefreshPackage(ProductData offer)
    {
        var row = offer.TableShopData!;
        IconImg.Sprite = ResourceManager.GetSprite(packageCategory == ShopCategory.Level ? "ui_278" : row.image);
        // Time running out removes the offer with purchase: false. A hero offer opens the hero
        // popup at its first page, the others open on their own key.
        Show(offer.Time, () => Shop.RemoveProductData(offer, purchase: false),
            packageCategory == ShopCategory.Hero ? OpenHeroPackages : () => UIStateManager.Send(OpenPackagePopup, UIPackagePopupParam.Create(offer.Key, null)));
    }

    private void OnRefreshHeroStepUp(StepUpData package)
    {
        IconImg.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(package.TableSugData?.displayParam)?.illust);
        RedDotObj.SetActive(package.IsBought || IsFree(package));
        Show(package.Time, () => Shop.EndHeroStepUp(package.Key), OpenHeroPackages);
    }

    private void OnRefreshStepUp()
    {
        // The earliest end wins: of two packages ending at 500 and 300, the second is shown.
        // Packages without a current step don't count.
        if (Shop.StepUpDatas.Where(static package => package.Current is not null).MinBy(static package => package.Time) is not { } next) return;
        RedDotObj.SetActive(IsFree(next));
        Show(next.Time, () => Shop.CompleteStepup(next), () => OfferPopups.OpenSteps(next.Key));
    }

    private static bool IsFree(StepUpData package) => package.Current?.TableShopData?.priceType == CURRENCY_TYPE.FREE;

    private static void OpenHeroPackages() => UIStateManager.Send(OpenPopHeroPack, UIPopHeroPackageParam.Create(""));

    private void Show(long end, Action retire, Action open)
    {
        _open = open;
        StartRoutine(OfferTime.CountDown(end, left => TimeText.Text = OfferTime.EndsIn(OfferTime.DaysOrWords(left)), () =>
        {
            // Must come before OnEnter, which would otherwise find the same ended offer again.
            retire();
            OnEnter();
            UIStateManager.Send(Update_Package_Btn);
        }), runsWhileOff: true);
    }
}
