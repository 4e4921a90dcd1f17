namespace Tovrin;

/// <summary>What a day or a tier pays.</summary>
public class ExampleRewardData(RewardType rewardType, float amount, string itemKey = "")
{
    public RewardType rewardType = rewardType;
    public string itemKey = itemKey;
    public float amount = amount;

    public ExampleRewardData() : this(RewardType.None, 0) { }

    public ExampleRewardData(string rewardKey, float amount) : this() => Set(rewardKey, amount);

    /// <summary>Type and item are those of the key's row in the sheet Reward.</summary>
    public void Set(string rewardKey, float newAmount)
    {
        var row = ExampleTableAccess.GetTableExampleRewardData(rewardKey);
        (rewardType, itemKey, amount) = (row?.rewardType ?? RewardType.None, row?.itemKey ?? "", newAmount);
    }

    /// <summary>Where a game's own reward enters its save; the example has no bag.</summary>
    public virtual void ToUserData() { }
}

/// <summary>A reward that knows whether it has been claimed.</summary>
public class ExampleRewardStorageData(RewardType rewardType = RewardType.None, float amount = 0, string itemKey = "") : ExampleRewardData(rewardType, amount, itemKey)
{
    public bool isRewarded;
}

public static class ExampleRewardEx
{
    public static void ToUserData(ExampleRewardData reward) => reward.ToUserData();

    public static void ToUserData(this List<ExampleRewardData> rewards) => rewards.ForEach(ToUserData);
}
