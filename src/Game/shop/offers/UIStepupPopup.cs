/*
 * Carries the shared popup for packages sold in steps; the types at the end only bind it to
 * OpenStepUpPopup. The param finds the shop's record by key, the view keeps it in _package, and
 * the ladder shows it. Each P_SU_C message with a bool makes the view refresh, until the package
 * is bought and the popup closes. OnExit then completes it in the shop.
 */
namespace Tovrin;

/// <summary>A package whose products are bought one after another.</summary>
public abstract class StepsPopupParam<T> : UIBasePopupParam<T> where T : StepsPopupParam<T>, new()
{
    /// <summary>The shop's own record; none when the package doesn't run.</summary>
    public StepUpData? StepUpData { get; private set; }

    /// <summary>
    /// A key that finds nothing leaves the record null; the popup still opens, and its first
    /// refresh closes it.
    /// </summary>
    public static T Create(string key, UserShop userShop)
    {
        var param = Create();
        param.StepUpData = userShop.FindStepUpData(key);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        StepUpData = null;
    }

    public override void Sample(SampleContent content)
    {
        StepUpData = ShopSamples.Steps(Logic_ADTicketPack.StepsKey);
        if (content == SampleContent.Empty) StepUpData?.Step = StepUpData.ProductDatas.Count - 1;
    }
}

/// <summary>
/// The constraints tie model and view to one param type, and through them OnEvent can call the
/// view's OnRefresh(bool).
/// </summary>
public abstract class StepsPopupState<TModel, TParam, TView> : UIBasePopupState<TModel, TView>
    where TModel : UIBasePopupModel<TParam>, new()
    where TParam : StepsPopupParam<TParam>, new()
    where TView : StepsPopupView<TModel, TParam>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The bool says whether to animate; a message without one is ignored.
        if (msg.Msg == EventMessageKeys.P_SU_C && msg.InParams.TryCast<bool>(out var isAnim)) View?.OnRefresh(isAnim);
    }
}

public abstract class StepsPopupView<TModel, TParam> : OfferPopupView<TModel>
    where TModel : UIBasePopupModel<TParam>
    where TParam : StepsPopupParam<TParam>, new()
{
    private Label TitleText = null!;
    private Label InfoText = null!;
    private Picture imgTitle = null!;
    private StepLadder Ladder = null!;
    private StepUpData? _package;

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        _package = model.Param.StepUpData;
        // Without a record or its table row the texts and the countdown are skipped, and OnRefresh
        // below closes the popup.
        if (_package?.TableSugData is { } row)
        {
            (TitleText.Key, InfoText.Key, imgTitle.Sprite) = (row.title, row.desc, row.GetSprite());
            Ladder.CountDown(_package, CloseSelf);
        }
        OnRefresh(isAnim: false);
    }

    public void OnRefresh(bool isAnim)
    {
        // This test also fails after the last step, so the refresh that follows that purchase
        // closes the popup.
        if (_package is { TableSugData: not null, IsBought: false }) Ladder.Show(_package, isAnim);
        else CloseSoon();
    }

    /// <summary>However early it is closed after the last step, the package is finished.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (_package is { IsBought: true }) Shop.CompleteStepup(_package);
        // Comes after CompleteStepup, so that those who answer the message find the package
        // finished.
        UIStateManager.Send(EventMessageKeys.Update_Package_Btn);
    }
}

public class UIStepupPopupParam : StepsPopupParam<UIStepupPopupParam>;

public class UIStepupPopupModel : UIBasePopupModel<UIStepupPopupParam>;

[OpenedBy(EventMessageKeys.OpenStepUpPopup)]
public class UIStepupPopupState : StepsPopupState<UIStepupPopupModel, UIStepupPopupParam, UIStepupPopupView>;

public class UIStepupPopupView : StepsPopupView<UIStepupPopupModel, UIStepupPopupParam>;
