namespace Tovrin;

/// <summary>A reward without a frame: its picture, and its amount where that is more than one.</summary>
public sealed class UIAccRewardCell : Component
{
    private Picture imgIcon = null!;
    private Label txtAmount = null!;

    /// <summary>Without a reward it hides.</summary>
    public void Show(RewardData? reward)
    {
        Object.SetActive(reward is not null);
        if (reward is null) return;
        imgIcon.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(reward.RewardID)?.image);
        txtAmount.Text = reward.RewardAmount < 2 ? "" : UtilDunmere.IntToCommaString(reward.RewardAmount);
    }
}
