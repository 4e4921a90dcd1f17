/*
 * Shows one gift for several chapters, redrawn from the user's data by OnRefresh. A click claims
 * it when it is receivable and otherwise goes to the inventory cell, while isClick holds off
 * further clicks during a claim.
 */
namespace Tovrin;

/// <summary>What is given once the gifts of so many chapters have been taken.</summary>
public sealed class UIPopStoryDungeonRewardCell : Component
{
    private UIInventoryCell invenCell = null!;
    private Label txtName = null!;
    private SceneObject redDot = null!;

    private string storyKey = "";
    private bool isClick;

    private TableStoryDungeonData Chapter => TableAccess.GetTableStoryDungeonData(storyKey)!;

    public bool IsReceivable() => UserDataManager.User.IsReceivableAccumStoryReward(storyKey);

    public void OnEnter(string key)
    {
        storyKey = key;
        OnRefresh();
    }

    public void OnRefresh()
    {
        txtName.Text = Chapter.NumberText;
        invenCell.Initialize(Chapter.accumReward, Chapter.accumRewardCount);
        invenCell.SetCheck(UserDataManager.User.IsReceivedStoryAccumReward(storyKey));
        redDot.SetActive(IsReceivable());
    }

    public void OnClick()
    {
        if (isClick) return;
        if (IsReceivable()) ReceiveReward().Forget();
        else invenCell.OnClickItem();
    }

    private async Task ReceiveReward()
    {
        isClick = true;
        // The answer stays in the lock: after true the cell takes no more clicks, after false it
        // can be tried again.
        isClick = await StoryRewards.ClaimAccumulated(Chapter);
        if (!IsDestroyed) OnRefresh();
    }
}
