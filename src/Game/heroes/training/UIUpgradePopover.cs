/*
 * Shows the gain and the costs of one training step and offers to buy it. OnEnter stores the step
 * and fills in the texts and prices; Check must follow with the level of the step's track, as it
 * chooses which of the three state objects is visible. OnClickUpgrade then buys the step through
 * its own track.
 */
namespace Tovrin;

/// <summary>Tells what a step of training brings, and sells it.</summary>
public sealed class UIUpgradePopover : UIBasePopover
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label DisableText = null!;
    private List<Picture> CostImg = [];
    private List<Label> CostText = [];
    private SceneObject EnableObj = null!;
    private SceneObject DisableObj = null!;
    private SceneObject CompleteObj = null!;
    private TableGlobalUpgradeData? _step;

    public override void OnEnter(ITableData? tableData)
    {
        _step = tableData as TableGlobalUpgradeData;
        if (_step?.TableUpgradeStatData is not { } stat)
        {
            // With no step or no stat there is nothing to describe, so the popover closes itself.
            PopoverManager.Instance.Close(this);
            return;
        }
        (TitleText.Text, DescText.Text) = (UtilDunmere.Localize(stat.titleStrKey), stat.Description());
        var costs = TrainingTrack.Costs(_step).ToList();
        for (var i = 0; i < CostImg.Count; i++)
        {
            // The parent is switched, not the picture alone, so that the whole entry of an unused
            // cost disappears.
            CostImg[i].Object.Parent!.SetActive(i < costs.Count);
            if (i >= costs.Count) continue;
            CostImg[i].Sprite = ResourceManager.GetResourceSprite(costs[i].Type);
            CostText[i].ShowPrice(costs[i].Amount, UserDataManager.User.CheckResource(costs[i].Type, costs[i].Amount, false));
        }
    }

    /// <param name="level">Of the step's track.</param>
    public void Check(int level)
    {
        if (_step is not { } step) return;
        var isReached = TrainingTrack.IsReached(step);
        // Exactly one of the three objects ends up visible. At track level 5, with the player's
        // level high enough, step 6 is disabled, 4 complete and 5 enabled; a step beyond the
        // player's level is disabled whatever the track's level.
        DisableObj.SetActive(level < step.level || !isReached);
        DisableText.Text = isReached
            ? UtilDunmere.Localize("LocalizeHeroScreen_StepFirst")
            : UtilDunmere.LocalizeFormat("LocalizeUIUISkillSlotCell000003", step.limitLv + 1);
        CompleteObj.SetActive(isReached && level > step.level);
        EnableObj.SetActive(isReached && level == step.level);
    }

    public void OnClickUpgrade()
    {
        // The popover stays open when the purchase is refused.
        if (_step is { } step && TrainingTrack.Of(step).Buy(step, isAll: false)) PopoverManager.Instance.Close(this);
    }
}
