/*
 * Shows the score of a run that may be continued, against the stage's goal or beside the best
 * score of the endless mode. Create carries the numbers and the callback; OnEnter writes the
 * labels and then gives the callback to Offer, through which the answer gets back to the caller.
 */
namespace Tovrin;

/// <summary>Offers to take the coat off Wick.</summary>
public class UIResurrectionLumberjackPopupParam : UIBasePopupParam<UIResurrectionLumberjackPopupParam>
{
    /// <summary>The stage's goal, or the best score on the stand without an end.</summary>
    public int TopScore { get; set; }

    public int NowScore { get; set; }

    public bool IsInfinty { get; set; }

    public Action<bool>? onResurrection { get; set; }

    public static UIResurrectionLumberjackPopupParam Create(int top, int now, bool isInfinity, Action<bool> onResurrection)
    {
        var param = Create();
        (param.TopScore, param.NowScore, param.IsInfinty, param.onResurrection) = (top, now, isInfinity, onResurrection);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        // The longest sample is the endless one, since only there does the line with the best
        // score show as well.
        SampleGame.NewPlayer();
        (TopScore, NowScore, IsInfinty) = (90, 71, content == SampleContent.Longest);
    }
}

public class UIResurrectionLumberjackPopupModel : UIBasePopupModel<UIResurrectionLumberjackPopupParam>;

[OpenedBy(EventMessageKeys.OpenResurrectionLumberjackPopup, blur: true)]
public class UIResurrectionLumberjackPopupState : UIBasePopupState<UIResurrectionLumberjackPopupModel, UIResurrectionLumberjackPopupView>;

public class UIResurrectionLumberjackPopupView : ArcadeReviveView<UIResurrectionLumberjackPopupModel>
{
    protected override string Placement => RSN_KEY.LUMBER_JACK_RSRT;

    public override void OnEnter(UIResurrectionLumberjackPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        // In the endless run TopScore is a best score and not a goal, so 0 goes in its place and
        // the best gets its own label below.
        txtNowScore.Text = Logic_Lumberjack.ScoreText(param.NowScore, param.IsInfinty ? 0 : param.TopScore);
        txtBestScore.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_Best", param.TopScore);
        txtBestScore.Object.SetActive(param.IsInfinty);
        Offer(param.onResurrection);
    }

    /// <summary>One try, whether it is heard to its end or not.</summary>
    public override void OnClickAD()
    {
        // Switched off before the base handles the click, and not switched on again here, so the
        // button gives a single try.
        AdObj.IsEnabled = false;
        base.OnClickAD();
    }
}
