using System.Collections;

namespace Tovrin;

/// <summary>A tab of the pub that sells draws for tickets: one at a time, or a handful.</summary>
public abstract class UIPubDrawBase : UIPubBase
{
    private Choice CountFrame = null!;
    private Label MaxCountText = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;
    private Picture OwnedImg = null!;
    private Label OwnedText = null!;

    /// <summary>What lies on the stage and must not be pressed during a show.</summary>
    private SceneObject ControlsObj = null!;

    public int purchaseCnt { get; private set; } = 1;

    /// <summary>From the press until the show is over.</summary>
    protected bool IsDrawing { get; private set; }

    protected abstract RESOURCE_TYPE Ticket { get; }

    protected abstract int MaxCount { get; }

    protected abstract int Cost { get; }

    public override void OnTransition(bool isActive)
    {
        base.OnTransition(isActive);
        if (isActive) OnRefresh();
    }

    public override void OnRefresh()
    {
        if (IsDrawing) return;
        var owned = UserDataManager.User.GetResource(Ticket);
        SetCloseLock(false);
        CostImg.Sprite = OwnedImg.Sprite = ResourceManager.GetResourceSprite(Ticket);
        CostText.ShowPrice(Cost, owned >= Cost);
        (OwnedText.Text, MaxCountText.Text) = (UtilDunmere.IntToCommaString(owned), $"{MaxCount}<size=55%>x</size>");
        ShowCount();
    }

    public override void OnRefreshResource() => OnRefresh();

    /// <summary>A show keeps the pub locked, whatever closes over it.</summary>
    public override void SetCloseLock(bool isLock) => base.SetCloseLock(isLock || IsDrawing);

    public override void OnExit() => StopRoutines();

    /// <param name="index">0 for one draw, 1 for the handful.</param>
    public void OnBtnChangeCnt(int index)
    {
        if (popupView.IsCloseLock) ShowCount();
        if (popupView.IsCloseLock) return;
        purchaseCnt = index == 0 ? 1 : MaxCount;
        OnRefresh();
    }

    public virtual void OnBtnPurchase()
    {
        if (popupView.IsCloseLock || instantLock || !UserDataManager.User.CheckResource(Ticket, Cost, true, DrawAfterBuying)) return;
        IsDrawing = popupView.IsCloseLock = true;
        Purchase().Forget();

        async Task Purchase()
        {
            var show = await OnPurchase(purchaseCnt);
            if (show is null) Toast.Show("LocalizeUIToast000013");
            if (!this.Exists()) return;
            if (show is null) EndShow();
            else BeginShow(show);
        }
    }

    /// <returns>The show of what was drawn; null when the save was refused.</returns>
    protected abstract Task<IEnumerator?> OnPurchase(int cnt);

    protected override void ShowFrame(bool directing)
    {
        base.ShowFrame(directing);
        ControlsObj.SetActive(!directing);
        WorldBehind.IsTopBarShown = !directing;
    }

    protected void EndShow()
    {
        IsDrawing = false;
        ShowFrame(false);
        OnRefresh();
    }

    private void BeginShow(IEnumerator show)
    {
        ShowFrame(true);
        StartRoutine(show);
    }

    private void DrawAfterBuying(bool isBought)
    {
        if (!isBought || !this.Exists()) return;
        OnRefresh();
        OnBtnPurchase();
    }

    private void ShowCount() => CountFrame.Chosen = purchaseCnt == 1 ? 0 : 1;
}
