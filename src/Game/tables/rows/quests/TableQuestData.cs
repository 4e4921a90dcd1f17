namespace Tovrin;

/// <summary>A main quest. Each names the next one.</summary>
public partial class TableQuestData
{
    public RewardData RewardData { get; private set; } = new();

    public Vector3 hintPos { get; private set; }

    public override void Initialize()
    {
        RewardData = new RewardData(REWARD_TYPE.RESOURCE, rewardType.ToString(), rewardValue);
        hintPos = new Vector3(hintPosX, hintPosY, 0);
    }
}
