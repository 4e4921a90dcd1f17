namespace Tovrin;

/// <summary>What the popups that sell something have in common.</summary>
public abstract class OfferPopupView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    protected static UserShop Shop => UserDataManager.UserShop;

    /// <summary>A popup can't close while it is opening. Nothing of it is seen meanwhile.</summary>
    protected void CloseSoon()
    {
        InnerRect?.SetActive(false);
        UtilDunmere.WaitFrame(CloseSelf, 1);
    }

    /// <summary>The answer may come when the popup is gone; then nobody hears it.</summary>
    protected void Buy(ProductData? offer, Action<bool> answered)
    {
        if (offer is null) return;
        if (!offer.IsAvailable()) Toast.Show("LocalizeUIToast000015");
        else offer.Purchase(isBought =>
        {
            if (!IsDestroyed) answered(isBought);
        });
    }

    /// <summary>The party stands still and the top bar gives way, until <see cref="LeaveStage"/>.</summary>
    protected static void TakeStage()
    {
        WorldBehind.ReleaseJoystick();
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        WorldBehind.SetControl(false);
        WorldBehind.IsTopBarShown = false;
    }

    /// <summary>The camp shows no other package for a while.</summary>
    protected static void LeaveStage()
    {
        WorldBehind.SetControl(true);
        if (!OpenPopups.Any(EventMessageKeys.OpenNewHeroPopup, EventMessageKeys.OpenHeroInfoPopup)) WorldBehind.IsTopBarShown = true;
        Shop.RevealTime = APIManager.GetNowUnixTime() + UtilDunmere.DefineInt("Define_REVEAL_PACKAGE_POPUP");
        WorldBehind.RevealButtons();
    }
}
