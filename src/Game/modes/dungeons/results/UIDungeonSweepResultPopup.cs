/*
 * Shows what a sweep brought and offers the bonus on its resources. The param carries the rewards;
 * the view lists them in a RewardRow and hands their sums per resource to UIADBonus. The opening
 * plays first, and a click closes the popup only once the row has slid and no bonus is under way.
 */
namespace Tovrin;

/// <summary>What a sweep has brought. It is granted and saved already.</summary>
public class UIDungeonSweepResultPopupParam : UIBasePopupParam<UIDungeonSweepResultPopupParam>
{
    /// <summary>
    /// Read anew by res on each call, so the sums follow this list. Two rewards of 100 and 50 gold
    /// make one entry of 150, on which the bonus is 75.
    /// </summary>
    public IReadOnlyList<RewardData> rewards { get; set; } = [];

    /// <summary>The sum of each resource among them.</summary>
    public Dictionary<RESOURCE_TYPE, int> res => rewards
        .Select(static reward => (Item: TableAccess.GetTableItemData(reward.RewardID), Amount: reward.RewardAmount))
        .Where(static reward => reward.Item?.itemType == ITEM_TYPE.RESOURCE)
        .GroupBy(static reward => reward.Item!.ResourceType, static reward => reward.Amount)
        .ToDictionary(static amounts => amounts.Key, static amounts => amounts.Sum());

    public static UIDungeonSweepResultPopupParam Create(IReadOnlyList<RewardData> rewards)
    {
        var param = Create();
        param.rewards = rewards;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        rewards = [];
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        if (content != SampleContent.Empty) rewards = Logic_Dungeon.GetReward(Logic_Dungeon.GetSweepData("Item000001")) ?? [];
    }
}

public class UIDungeonSweepResultPopupModel : UIBasePopupModel<UIDungeonSweepResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenUISweepPopup)]
public class UIDungeonSweepResultPopupState : UIBasePopupState<UIDungeonSweepResultPopupModel, UIDungeonSweepResultPopupView>;

public class UIDungeonSweepResultPopupView : UIBasePopupView<UIDungeonSweepResultPopupModel>
{
    private ResultOpening Opening = null!;
    private RewardRow Rewards = null!;
    private UIADBonus UiadBonus = null!;

    private bool _isOpening;

    public override void OnEnter(UIDungeonSweepResultPopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        _isOpening = true;
        Opening.Play(true, "LocalizeUICommon000066", () => Rewards.Present().OnEnd(() => _isOpening = false));
        // The row may be filled after Play has begun, as the opening looks at it again in each
        // frame to choose the chest.
        OnRefresh();
    }

    public override void OnRefresh()
    {
        Rewards.Show(Model.Param.rewards);
        // Each refresh disarms the button for another second. Pressing it locks closing until the
        // answer comes.
        UiadBonus.OnEnter(Model.Param.res, success => HandleUiAdsOnSuccessAsync(success).Forget(), () => IsCloseLock = true, RSN_KEY.SWEEP);
    }

    public override void OnClear() => Rewards.Clear();

    /// <summary>Who needs no announcement for the bonus gets it by closing.</summary>
    public override void OnCloseClick()
    {
        if (_isOpening) Opening.Hurry();
        if (_isOpening || IsCloseLock) return;
        if (UserDataManager.UserShop.AdSkip && UiadBonus.Object.IsSwitchedOn) UiadBonus.OnClickBonus();
        else CloseSelf();
    }

    /// <summary>
    /// After a success the lock stays for two more seconds, in which the raised amounts can be
    /// seen, and then the popup closes. After a failure it only unlocks, and the button can be
    /// pressed again.
    /// </summary>
    private async Task HandleUiAdsOnSuccessAsync(bool success)
    {
        if (success)
        {
            UiadBonus.Object.SetActive(false);
            await Delay.Seconds(2);
        }
        IsCloseLock = false;
        if (success) CloseSelf();
    }
}
