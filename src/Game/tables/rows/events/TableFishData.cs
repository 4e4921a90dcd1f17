namespace Tovrin;

/// <summary>A fish.</summary>
public partial class TableFishData
{
    public Sprite? GetSprite() => ResourceManager.GetSprite(img);

    /// <summary>What the first catch of its kind brings.</summary>
    public RewardData RewardData() => new(firstRewardType, firstRewardCount);
}
