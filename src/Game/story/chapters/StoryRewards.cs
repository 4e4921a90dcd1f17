namespace Tovrin;

/// <summary>What a chapter gives when it opens, and what so many chapters give together. The mark and the goods change as one.</summary>
public static class StoryRewards
{
    private const string Trigger = "STORY_DUNGEON";

    private static User User => UserDataManager.User;

    private static UserInventory Bag => UserDataManager.UserInventory;

    public static Task<bool> Claim(TableStoryDungeonData chapter) => ServerSave.Run(Trigger, () => User.IsReceivableStoryReward(chapter.Key), () =>
    {
        User.ReceiveStoryReward(chapter.Key);
        foreach (var (item, count) in chapter.reward.Zip(chapter.rewardCount)) Bag.AddInventoryItem(item, 0, count, RSN_KEY.STORY_END_REWARD, sequence: true);
    }, () => User.RollbackStoryReward(chapter.Key));

    public static Task<bool> ClaimAccumulated(TableStoryDungeonData chapter) => ServerSave.Run(Trigger, () => User.IsReceivableAccumStoryReward(chapter.Key), () =>
    {
        User.ReceiveStoryAccumReward(chapter.Key);
        Bag.AddInventoryItemWithShowHeroPopup(chapter.accumReward, 0, chapter.accumRewardCount, RSN_KEY.STORY_REWARD);
    }, () => User.RollbacStoryAccumReward(chapter.Key));
}
