/*
 * Asks for consent to a price in gleams and, with UseForce, takes them before the confirming
 * action runs. The param adds cost, reason and that flag to the common question. The view
 * overrides confirming, so that a missing connection or a failed payment ends in OnCancel.
 */
namespace Tovrin;

/// <summary>Asks before gleams are spent.</summary>
public class UIDiaCheckPopupParam : UIQuestionPopupParam<UIDiaCheckPopupParam>
{
    public int diaCount { get; set; }

    /// <summary>What they are spent on, for the statistics.</summary>
    public string rsn { get; set; } = "";

    /// <summary>The popup spends them itself.</summary>
    public bool UseForce { get; set; }

    public static UIDiaCheckPopupParam Create(string title, string desc, int cost, bool useForce, string rsn, Action? onConfirm, Action? onCancel = null)
    {
        var param = Ask(title, desc, onConfirm, onCancel, anim: true);
        (param.diaCount, param.UseForce, param.rsn) = (cost, useForce, rsn);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (diaCount, UseForce, rsn) = (0, false, "");
    }

    public override void Sample(SampleContent content)
    {
        base.Sample(content);
        diaCount = content == SampleContent.Longest ? 123456789 : 20;
    }
}

public class UIDiaCheckPopupModel : UIBasePopupModel<UIDiaCheckPopupParam>;

[OpenedBy(EventMessageKeys.OpenDiaCheckPopup, blur: true)]
public class UIDiaCheckPopupState : UIBasePopupState<UIDiaCheckPopupModel, UIDiaCheckPopupView>;

public class UIDiaCheckPopupView : UIQuestionPopupView<UIDiaCheckPopupModel, UIDiaCheckPopupParam>
{
    private Label txtCost = null!;

    /// <summary>
    /// The base hides the button when no cancel action was given; here it stays, so that there is a
    /// visible way to refuse.
    /// </summary>
    protected override bool HasCancelButton => true;

    /// <summary>Closing it never buys: what costs gleams is not confirmed by walking away.</summary>
    protected override Action? Unanswered => OnCancel;

    public override void OnEnter(UIDiaCheckPopupModel model)
    {
        base.OnEnter(model);
        txtCost.Text = Prices.Text(RESOURCE_TYPE.DIA, model.Param.diaCount);
    }

    /// <summary>
    /// The connection is tested first, so nothing is spent without one. Payment happens inside
    /// Answer, whose guard keeps a second press from paying again.
    /// </summary>
    public override void OnClickConfirm() => Answer(() => (APIManager.IsInternetConnected(isToast: true) && Pay() ? OnConfirm : OnCancel)?.Invoke());

    /// <summary>
    /// Without UseForce it takes nothing and counts as paid, so OnConfirm runs on consent alone.
    /// </summary>
    private bool Pay() => !Model.Param.UseForce || UserDataManager.User.UseResource(RESOURCE_TYPE.DIA, Model.Param.diaCount, Model.Param.rsn);
}
