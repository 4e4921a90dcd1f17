/*
 * Presents received rewards and hands them over when the popup exits. Create fills the param's
 * list, the model counts it to choose a prefab for one or for several rewards, and the view deals
 * the rewards to its elements by position. The count is read on entering, so the list has to be
 * complete by then.
 */
namespace Tovrin;

/// <summary>Shows what was received. Closing it is what gives the rewards.</summary>
public class ExampleUIRewardPopupParam() : ExamplePopupParam<ExampleUIRewardPopupParam>("TemplateUIRewardPopup")
{
    public List<ExampleRewardData> Rewards { get; } = [];

    public static ExampleUIRewardPopupParam Create(ExampleRewardData reward) => Create([reward]);

    public static ExampleUIRewardPopupParam Create(List<ExampleRewardData> rewards)
    {
        var param = Create();
        // Copies the entries, not the list: the caller's list stays his, but the reward objects
        // are shared.
        param.Rewards.AddRange(rewards);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        // The property has no setter, so the list is emptied rather than replaced.
        Rewards.Clear();
    }

    public override void OnExit()
    {
        // Gives each entry, even one the view had no element for.
        Rewards.ToUserData();
        base.OnExit();
    }
}

public class ExampleUIRewardPopupModel : ExamplePopupModel<ExampleUIRewardPopupParam>
{
    public int currentIndex { get; set; }

    /// <summary>The model is entered before the view is made, so it can choose the prefab.</summary>
    public override void OnEnter(UIBasePopupParam param)
    {
        base.OnEnter(param);
        param.PopupName = IsSingle() ? "TemplateUIRewardSinglePopup" : "TemplateUIRewardMultiPopup";
    }

    /// <summary>
    /// An empty list counts as single too.
    /// </summary>
    public bool IsSingle() => GetRewardListCount() < 2;

    public int GetRewardListCount() => Param.Rewards.Count;

    /// <summary>
    /// Null once currentIndex is past the end.
    /// </summary>
    public ExampleRewardData? GetCurrentRewardData() => Param.Rewards.ElementAtOrDefault(currentIndex);

    public bool IsNextRewardData() => GetRemainRewardCount() > 0;

    /// <summary>
    /// With 3 rewards, index 0 leaves 2 and index 2 leaves 0; an empty list gives -1, so
    /// IsNextRewardData stays false.
    /// </summary>
    public int GetRemainRewardCount() => GetRewardListCount() - currentIndex - 1;

    public bool IsFirstReward() => currentIndex == 0;
}

public class ExampleUIRewardPopupState : ExampleLockedPopupState<ExampleUIRewardPopupModel, ExampleUIRewardPopupView>;

public abstract class ExampleUIRewardPopupView(string kind) : ExamplePopupView<ExampleUIRewardPopupModel>
{
    public override void OnEnter(ExampleUIRewardPopupModel model)
    {
        base.OnEnter(model);
        Log.Info($"Enter Reward{kind}Popup");
    }

    /// <summary>An element without a reward hides.</summary>
    protected void Show(params ExampleUIRewardElement[] elements)
    {
        foreach (var (index, element) in elements.Index())
        {
            var reward = Model.Param.Rewards.ElementAtOrDefault(index);
            element.Object.SetActive(reward is not null);
            if (reward is not null) element.OnEnter(reward);
        }
    }
}

public class ExampleUIRewardSinglePopupView() : ExampleUIRewardPopupView("Single")
{
    private ExampleUIRewardElement rewardElement = null!;

    public override void OnRefresh() => Show(rewardElement);
}

public class ExampleUIRewardMultiPopupView() : ExampleUIRewardPopupView("Multi")
{
    private ExampleUIRewardElement[] rewardElements = [];

    public override void OnRefresh() => Show(rewardElements);
}
