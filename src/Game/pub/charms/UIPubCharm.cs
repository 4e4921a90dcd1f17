/*
 * Runs the keepsakes' tab: it sells draws, plays the opening of the box and keeps a timed sale
 * offer. OnPurchase buys a batch through CharmCounter and returns CorOpenBox, which shows the box
 * and then opens the reveal or the reward popup. The offer lives in productData, which CorSale
 * checks each second and OnClickClose may fill when the player leaves. OpenBtn is also a signal:
 * while it is on, CorOpenBox keeps waiting.
 */
using System.Collections;
using static Tovrin.Logic_Charm;

namespace Tovrin;

/// <summary>The keepsakes' tab of the pub: a box on the counter. One with a legend in it waits to be opened by hand.</summary>
public sealed class UIPubCharm : UIPubDrawBase
{
    private const int SaleCategory = 22;
    private const string SaleKey = "Shop220000";

    private Picture BoxImg = null!;
    private GroupTint Light = null!;
    private Particles Sparks = null!;
    private SceneObject OpenBtn = null!;
    private SceneObject MileShopBtn = null!;
    private SceneObject ProductObj = null!;
    private Label ProductText = null!;
    private Bar SureFill = null!;
    private Label SureText = null!;

    /// <summary>The last batch held no legend.</summary>
    private bool _shopPop;

    protected override RESOURCE_TYPE Ticket => RESOURCE_TYPE.CHARM;

    protected override int MaxCount => CharmCounter.MaxCount;

    protected override int Cost => CharmCounter.CostOf(purchaseCnt);

    public override void OnEnter(UIPubPopupView view)
    {
        base.OnEnter(view);
        productData = userShop.GetProductData(SaleCategory);
        // Asked to run while the tab is off as well, so that an offer can expire unseen.
        StartRoutine(CorSale(), runsWhileOff: true);
    }

    public override void OnRefresh()
    {
        // A refresh in the middle of a draw would show the closed box again and switch OpenBtn
        // off, which CorOpenBox would take for the player's click.
        if (IsDrawing) return;
        base.OnRefresh();
        ShowBox(CharmBoxState.IDLE, GRADE_TYPE.UNIQUE);
        Light.Tint = Color.Clear;
        OpenBtn.SetActive(false);
        MileShopBtn.SetActive(UserDataManager.User.GetResource(RESOURCE_TYPE.CHARM_MILEAGE) > 0);
        // The player's count is capped at the limit from Logic_Charm, so the bar ends at 1. With a
        // limit of 60, a count of 45 fills 0.75 of it.
        var drought = Math.Min(UserDataManager.UserCharm.accCnt, accCnt);
        (SureFill.Value, SureText.Text) = ((float)drought / accCnt, $"{drought} / {accCnt}");
    }

    public override void OnCompleteCharmAnim() => EndShow();

    public override void OnClickClose()
    {
        // The order matters: OfferSale adds the offer and saves it, so it may run only once
        // CheckPopup has agreed. Declining the offer then closes the pub.
        if (CheckPopup() && OfferSale()) OpenSale(UIPubPopupView.Close);
        else base.OnClickClose();
    }

    /// <summary>
    /// Opened by hand, so a refusal leaves the player in the tab.
    /// </summary>
    public void OnClickProduct() => OpenSale(null);

    public void OnClickMileShop() => UIStateManager.Send(EventMessageKeys.OpenPubMilePopup, UIPubMileShopPopupParam.Create(MILE_SHOP_TYPE.CHARM));

    public void OnBtnCharmRate() => UIStateManager.Send(EventMessageKeys.OpenRatePopup, UIRatePopupParam.Create(RATE_TYPE.CHARM));

    /// <summary>
    /// Switching the button off is all that is needed, as the loop in CorOpenBox ends on it.
    /// </summary>
    public void OnBtnOpen() => OpenBtn.SetActive(false);

    protected override async Task<IEnumerator?> OnPurchase(int cnt)
    {
        // No batch means no show, and _shopPop keeps the answer of the batch before.
        if (await CharmCounter.PurchaseAsync(cnt) is not { } batch) return null;
        _shopPop = !batch.hasLegend;
        return CorOpenBox(batch);
    }

    protected override void ResultSale()
    {
        base.ResultSale();
        ShowSale();
    }

    /// <summary>
    /// An offer is made on leaving only after a batch without a legend, outside lessons, and if no
    /// offer is running and none was bought.
    /// </summary>
    private bool CheckPopup() => _shopPop && !Lessons.IsPlaying() && productData is null && !HasBoughtSale;

    private bool OfferSale()
    {
        // Reads the offer back after adding it; if the shop then has none, the tab closes in the
        // usual way.
        userShop.AddProductData(SaleKey, save: true);
        return (productData = userShop.GetProductData(SaleKey)) is not null;
    }

    private void OpenSale(Action? declined)
    {
        // Clears an expired offer first, so that the popup is not opened for it.
        ShowSale();
        if (productData is not { } offer) return;
        UIStateManager.Send(EventMessageKeys.OpenPubSalePopup, UIPubSalePopupParam.Create(offer.Key, isBought =>
        {
            if (isBought) ResultSale();
            else declined?.Invoke();
        }));
    }

    private IEnumerator CorSale()
    {
        while (true)
        {
            ShowSale();
            yield return Wait.Seconds(1);
        }
    }

    private void ShowSale()
    {
        // Without an offer this is negative and goes unused. An offer for time 1000 still stands
        // at 1000 with 0 left and is removed at 1001.
        var left = (productData?.Time ?? 0) - APIManager.GetNowUnixTime();
        if (productData is { } offer && left < 0)
        {
            // The shop is told before the field is cleared, and the flag marks this as a removal
            // without purchase.
            userShop.RemoveProductData(offer.Key, purchase: false);
            productData = null;
        }
        ProductObj.SetActive(productData is not null);
        if (productData is not null) ProductText.Text = UtilDunmere.GetTimeMSText(left);
    }

    private void ShowBox(CharmBoxState state, GRADE_TYPE grade) => BoxImg.Sprite = GetCharmBoxSprite(state, grade);

    private IEnumerator CorOpenBox(CharmRewardDatas batch)
    {
        // A treasure waits for the player's own hand.
        using var show = batch.hasLegend ? null : Shows.Begin();
        // One legend is enough to give the whole batch the legend's box and light.
        var (grade, box) = (batch.GetGradeType(), BoxImg.Object);
        ShowBox(CharmBoxState.IDLE, grade);
        Tween.Colour(Light, ResourceManager.GetColor(grade), 1);
        yield return Tween.Jump(box, box.Position, -110, 0.5f).Ended;
        SoundManager.OnPlay("SOUND_ETC_0012");
        yield return Tween.Punch(box, 0.15f, 0.5f).Ended;
        SoundManager.OnPlay(batch.hasLegend ? "SOUND_ETC_0007" : "SOUND_ETC_0006");
        ShowBox(CharmBoxState.WAIT, grade);
        OpenBtn.SetActive(batch.hasLegend);
        // The box shakes at least once. Without a legend the button is off, so one shake is all;
        // with one it goes on until OnBtnOpen.
        do yield return Tween.Punch(box, 0.08f, 0.45f).Ended;
        while (OpenBtn.IsSwitchedOn);
        ShowBox(CharmBoxState.OPEN, grade);
        Sparks.Play();
        yield return Tween.Punch(box, 0.25f, 0.6f, swings: 1).Ended;
        // The reveal opens the reward popup itself when it closes, so only a batch without new
        // keepsakes goes there directly.
        if (batch.hasNew) UIStateManager.Send(EventMessageKeys.OpenPopCharmAnim, UICharmAnimPopupParam.Create(batch));
        else UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(batch));
    }
}
