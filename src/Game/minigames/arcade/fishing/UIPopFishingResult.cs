/*
 * Shows what a run brought in and offers to raise it with coupons. The param carries the
 * FishingCatch and the depth; the view lists the kinds and totals on entry. From the coupon panel,
 * OnClickConfirm applies the chosen number to the catch and closes, while cancelling closes
 * without it. Either way OnExit leads back to the fishing lobby if the manager still exists.
 */
namespace Tovrin;

/// <summary>The catch of a run, which the player has already. Coupons add to it.</summary>
public class UIPopFishingResultParam : UIBasePopupParam<UIPopFishingResultParam>
{
    public FishingCatch Catch { get; set; } = new(new(), [], 1);

    /// <summary>Where the hook turned, in metres.</summary>
    public float depth { get; set; }

    public static UIPopFishingResultParam Create(FishingCatch haul, float depth)
    {
        var param = Create();
        (param.Catch, param.depth) = (haul, depth);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        // The keys count down from CoFish113, so 5 kinds end at CoFish109 and 11 at CoFish103. The
        // numbers caught repeat 1, 2, 3, and the first two kinds are marked new.
        var kinds = content switch { SampleContent.Empty => 0, SampleContent.Usual => 5, _ => 11 };
        Catch = new(ArcadeSamples.Join(EVENT_TYPE.Fishing),
            [.. Enumerable.Range(0, kinds).Select(static i => KeyValuePair.Create($"CoFish{113 - i}", new CollectionData { cnt = 1 + (i % 3), isNew = i < 2 }))], 2);
        depth = 87;
    }
}

public class UIPopFishingResultModel : UIBasePopupModel<UIPopFishingResultParam>;

[OpenedBy(EventMessageKeys.OpenFishingResultPopup)]
public class UIPopFishingResultState : UIBasePopupState<UIPopFishingResultModel, UIPopFishingResultView>;

public class UIPopFishingResultView : UIBasePopupView<UIPopFishingResultModel>
{
    private LongList root = null!;
    private SceneObject EmptyObj = null!;
    private UIFishingCouponPopup fishingCouponPopup = null!;
    private UIButtonBase CouponBtn = null!;
    private Label txtResValue = null!;
    private Label txtResValue2 = null!;
    private Label txtDepth = null!;
    private FishingCatch _catch = null!;

    public override void OnEnter(UIPopFishingResultModel model)
    {
        base.OnEnter(model);
        SoundManager.OnPlay("SOUND_FISHING_0001");
        _catch = model.Param.Catch;
        (txtResValue.Text, txtResValue2.Text) = ($"{_catch.Points}", $"{_catch.Exp}");
        txtDepth.Text = UtilDunmere.Localize("LocalizeFishingUI000022") + UtilDunmere.LocalizeFormat("LocalizeArcade_Metres", UtilDunmere.ToIntRound(model.Param.depth));
        // Without coupons the button only looks idle; it is hidden altogether when the catch can't
        // be worth more.
        CouponBtn.IsIdle = ArcadeGoods.Count(Logic_Fishing.fishingCouponItem) == 0;
        CouponBtn.Object.SetActive(_catch.IsWorthMore);
        EmptyObj.SetActive(_catch.Kinds.Count == 0);
        // The row's drawing is set before the count, so that it is in place once the list has rows
        // to show.
        root.Show = (cell, index) => cell.Get<UIFishInfoCell>()!.Init(_catch.Kinds[index].Value, _catch.Kinds[index].Key);
        root.Count = _catch.Kinds.Count;
    }

    /// <summary>
    /// Closing works from the inside out: an open coupon panel goes first, and the result stays.
    /// </summary>
    public override void OnCloseClick()
    {
        if (fishingCouponPopup.IsActive) OnCloseCouponPopup();
        else OnClickCancel();
    }

    public void OnClickCancel() => CloseSelf();

    public void OnClickCoupon()
    {
        // The panel starts from the catch's totals before any bonus, and opens only if at least
        // one coupon is owned.
        if (ArcadeGoods.Has(Logic_Fishing.fishingCouponItem, 1)) fishingCouponPopup.OnEnter(_catch.Points, _catch.Exp);
    }

    public void OnCloseCouponPopup() => fishingCouponPopup.Object.SetActive(false);

    public void OnClickConfirm()
    {
        // Offline, the coupons are not applied and the popup stays open, so the player can confirm
        // again.
        if (!APIManager.IsInternetConnected(true)) return;
        _catch.Take(fishingCouponPopup.GetCount());
        CloseSelf();
    }

    /// <summary>
    /// The manager may already be gone, and asking for its Instance is only right while IsValid
    /// holds.
    /// </summary>
    public override void OnExit()
    {
        if (FishingManager.IsValid()) FishingManager.Instance.OpenMainPopup();
        base.OnExit();
    }
}
