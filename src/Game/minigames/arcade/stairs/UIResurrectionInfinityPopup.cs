namespace Tovrin;

/// <summary>Offers to put Parcel back on his stair.</summary>
public class UIResurrectionInfinityPopupParam : UIBasePopupParam<UIResurrectionInfinityPopupParam>
{
    public int TopScore { get; set; }

    public int NowScore { get; set; }

    public Action<bool>? onResurrection { get; set; }

    public static UIResurrectionInfinityPopupParam Create(int top, int now, Action<bool> onResurrection)
    {
        var param = Create();
        (param.TopScore, param.NowScore, param.onResurrection) = (top, now, onResurrection);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.NewPlayer();
        (TopScore, NowScore) = (412, 187);
    }
}

public class UIResurrectionInfinityPopupModel : UIBasePopupModel<UIResurrectionInfinityPopupParam>;

[OpenedBy(EventMessageKeys.OpenResurrectionInfinityPopup)]
public class UIResurrectionInfinityPopupState : UIBasePopupState<UIResurrectionInfinityPopupModel, UIResurrectionInfinityPopupView>;

public class UIResurrectionInfinityPopupView : ArcadeReviveView<UIResurrectionInfinityPopupModel>
{
    protected override string Placement => RSN_KEY.INFINITY_STAIRS_RSRT;

    public override void OnEnter(UIResurrectionInfinityPopupModel model)
    {
        base.OnEnter(model);
        txtNowScore.Text = $"{model.Param.NowScore}";
        txtBestScore.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_Best", model.Param.TopScore);
        Offer(model.Param.onResurrection);
    }

    protected override void Answer(bool revives)
    {
        if (revives) UserDataManager.UserHero.AdRsrtCnt++;
        base.Answer(revives);
    }
}
