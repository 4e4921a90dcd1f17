namespace Tovrin;

/// <summary>A tab of the pub.</summary>
public abstract class UIPubBase : Component
{
    public const string Music = "BGM_0005";

    /// <summary>What stands below the stage.</summary>
    protected SceneObject BottomObj = null!;

    /// <summary>Whether its button shows.</summary>
    public virtual bool IsOffered => true;

    /// <summary>Whether it can be chosen now.</summary>
    public virtual bool IsOpen => true;

    [ByCode]
    protected UIPubPopupView popupView { get; private set; } = null!;

    /// <summary>The offer that stands in this tab.</summary>
    protected ProductData? productData { get; set; }

    /// <summary>An offer was bought during this visit.</summary>
    protected bool HasBoughtSale { get; private set; }

    /// <summary>For a moment after an offer was bought, so that the same click buys nothing else.</summary>
    protected bool instantLock { get; private set; }

    protected static UserShop userShop => UserDataManager.UserShop;

    protected static UserTutorial Lessons => UserDataManager.UserTutorial;

    public virtual void OnEnter(UIPubPopupView view) => popupView = view;

    public virtual void OnExit() { }

    public virtual void OnTransition(bool isActive)
    {
        if (!isActive) return;
        WorldBehind.IsTopBarShown = true;
        Lessons.CheckTutorial(TUTORIAL_CONDITION.PUB_POPUP);
        if (Logic_Charm.IsUnLockLevel() && Lessons.IsComplete(TUTORIAL_CONDITION.PUB_POPUP)) Lessons.CheckTutorial(TUTORIAL_CONDITION.PUB_CHARM);
    }

    public virtual void OnRefresh() { }

    public virtual void OnRefreshResource() { }

    public virtual void OnCompleteCharmAnim() { }

    public virtual void ResetBonus() { }

    public virtual void SetCloseLock(bool isLock) => popupView.IsCloseLock = isLock;

    public virtual void OnClickClose() => UIPubPopupView.Close();

    /// <summary>While a tab directs its show, only the stage is left.</summary>
    protected virtual void ShowFrame(bool directing)
    {
        popupView.ShowFrame(directing);
        Tween.StopAll(BottomObj);
        Tween.Move(BottomObj, new Vector2(0, directing ? GameView.Height : 0), UIPubPopupView.SlideSeconds).With(Ease.InOutCubic);
    }

    protected virtual void ResultSale()
    {
        if (productData is { } offer) userShop.RemoveProductData(offer.Key, purchase: true);
        productData = null;
        HasBoughtSale = instantLock = true;
        Tween.Wait(2, () => instantLock = false, this);
    }
}
