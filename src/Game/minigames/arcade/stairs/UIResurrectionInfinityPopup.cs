/*
 * Asks whether a fallen player wants to be revived, and gives the answer to the callback the
 * opener passed in. The param carries the scores and the field type, which decides whether the
 * paid button is shown. IsPaying keeps a second press out while a payment or a visit to the shop
 * is going on.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Offers to put Parcel back on his stair.</summary>
public class UIResurrectionInfinityPopupParam : UIBasePopupParam<UIResurrectionInfinityPopupParam>
{
    /// <summary>On the stairs themselves it can't be bought for gleams.</summary>
    public FIELD_TYPE FieldType { get; set; }

    public int TopScore { get; set; }

    public int NowScore { get; set; }

    /// <summary>
    /// Gets true to revive. For the stairs that resumes the run, while false settles it.
    /// </summary>
    public Action<bool>? onResurrection { get; set; }

    public static UIResurrectionInfinityPopupParam Create(FIELD_TYPE fieldType, int top, int now, Action<bool> onResurrection)
    {
        var param = Create();
        (param.FieldType, param.TopScore, param.NowScore, param.onResurrection) = (fieldType, top, now, onResurrection);
        return param;
    }

    /// <summary>
    /// The longest sample takes a NORMAL field, since only a type other than EVENT_INFINITY shows
    /// the paid button as well.
    /// </summary>
    public override void Sample(SampleContent content)
    {
        SampleGame.NewPlayer();
        (FieldType, TopScore, NowScore) = (content == SampleContent.Longest ? FIELD_TYPE.NORMAL : FIELD_TYPE.EVENT_INFINITY, 412, 187);
    }
}

public class UIResurrectionInfinityPopupModel : UIBasePopupModel<UIResurrectionInfinityPopupParam>;

[OpenedBy(EventMessageKeys.OpenResurrectionInfinityPopup, blur: true)]
public class UIResurrectionInfinityPopupState : UIBasePopupState<UIResurrectionInfinityPopupModel, UIResurrectionInfinityPopupView>;

public class UIResurrectionInfinityPopupView : ArcadeReviveView<UIResurrectionInfinityPopupModel>
{
    private SceneObject DiaObj = null!;
    private Label CostText = null!;

    protected override string Placement => RSN_KEY.INFINITY_STAIRS_RSRT;

    public override void OnEnter(UIResurrectionInfinityPopupModel model)
    {
        base.OnEnter(model);
        txtNowScore.Text = $"{model.Param.NowScore}";
        txtBestScore.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_Best", model.Param.TopScore);
        DiaObj.SetActive(model.Param.FieldType != FIELD_TYPE.EVENT_INFINITY);
        RevivePrice.Show(CostText);
        Offer(model.Param.onResurrection);
    }

    public void OnClickDia()
    {
        // After a successful payment the flag stays set, so the price can't be taken twice. If the
        // payment fails, WaitForShop clears it.
        if (IsPaying) return;
        IsPaying = true;
        if (RevivePrice.TryPay()) Answer(true);
        else StartRoutine(WaitForShop());
    }

    protected override void OnHeard()
    {
        if (!UtilDunmere.IsWorld(Model.Param.FieldType)) UserDataManager.UserHero.AdRsrtCnt++;
        base.OnHeard();
    }

    /// <summary>
    /// Doesn't pay by itself after the shop. It shows the price again, as what he owns may have
    /// changed, and then lets him press once more.
    /// </summary>
    private IEnumerator WaitForShop()
    {
        yield return RevivePrice.WaitForShop();
        RevivePrice.Show(CostText);
        IsPaying = false;
    }
}
