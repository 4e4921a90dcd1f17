namespace Tovrin;

/// <summary>The pass: a long list of tiers, each with a free and a premium reward.</summary>
public class ExampleUIBattlePassPopupParam() : ExamplePopupParam<ExampleUIBattlePassPopupParam>("TemplateUIBattlePassPopup")
{
    public ExampleUserBattlePassData Data { get; private set; } = null!;

    public static ExampleUIBattlePassPopupParam Create(ExampleUserBattlePassData data)
    {
        var param = Create();
        param.Data = data;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        Data = ExampleUserDataManager.BattlePass.battlePassData;
    }
}

public class ExampleUIBattlePassPopupModel : ExampleUIBaseBattlePassPopupModel
{
    public ExampleUserBattlePassData Data => Param.Data;

    public override ExampleUserBaseBattlePassData BaseData => Data;
}

/// <summary>It only notes a claim: the example gives no reward and writes no file.</summary>
public class ExampleUIBattlePassPopupState : ExamplePopupState<ExampleUIBattlePassPopupModel, ExampleUIBattlePassPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (!msg.InParams.TryCast<ExampleRewardStorageData, int>(out _, out var tier)) return;
        if (msg.Msg == ExampleEventName.OnBattlePassRewardFree) Model!.Data.SetRewardFree(tier);
        else if (msg.Msg == ExampleEventName.OnBattlePassRewardPremium) Model!.Data.SetRewardPremium(tier);
        else return;
        View?.OnRefresh();
    }
}

public class ExampleUIBattlePassPopupView : ExampleUIBaseBattlePassPopupView<ExampleUIBattlePassPopupModel>
{
    /// <summary>A mere text, which the demo's toast lets pass.</summary>
    public override void OnPremiumClick() => UIStateManager.Send(ExampleEventName.OnToast, "The premium pass would be bought here.");
}
