/*
 * Compares the lengths of lists that are read side by side, where one entry too few or too many
 * would pair the wrong values. Groups holds the knowledge and Check is one query over it, so a new
 * pair of columns needs only a new line there. A sheet may stand in several groups, and each is
 * judged by itself.
 */
namespace Tovrin.TableTool;

/// <summary>Columns whose lists belong together, entry by entry.</summary>
public static class ParallelLists
{
    /// <summary>A sheet, then its columns.</summary>
    private static readonly string[][] Groups =
    [
        ["DropItem", "itemKeys", "itemRates", "itemCount"],
        ["SkillCondition", "conditionTypes", "conditionCompares", "conditionValues"],
        ["Bullet", "paramTypes", "paramValues"],
        ["Option", "Options", "oWeights", "oPower"],
        ["Craft", "itemKeys", "itemCount"],
        ["Equip", "dropItems", "dropValues"], ["Equip", "rfItems", "rfValues", "rfAdds"], ["Equip", "oprItems", "oprValues"],
        ["WorldBuilding", "needResources", "needAmount"], ["WorldBuilding", "addStorageType", "addStorageAmount"],
        ["WorldBuilding", "buildRewardType", "buildRewardID", "buildRewardAmount"],
        ["GlobalUpgrade", "needResource", "needValue"],
        ["IdleReward", "rewardItem", "rewardAmount"], ["IdleReward", "rareRewardItem", "rareRewardAmount", "rareRewardTime"],
        ["Tower", "rewardItems", "rewardAmounts"], ["StoryDungeon", "reward", "rewardCount"],
        ["BossHuntDungeon", "IncDamageByTime", "IncDamgeRateTime", "IncScaleByTime"],
        ["Shop", "rewardKeyList", "amountMinList", "amountMaxList"], ["SDP", "freeReward", "freeAmount"], ["SDP", "premiumReward", "premiumAmount"],
        ["MilestonFund", "premiumReward", "premiumAmount"], ["FishGroup", "fishList", "fishRateList"],
        ["GuideQst", "rewardKeyList", "amountList"], ["GuideQstRwd", "rewardKeyList", "amountList"], ["InstantQuest_Reward", "rewardKeyList", "amountList"],
        ["BK", "rewardKeyList", "amountList"], ["Raid", "rewards", "rewardValues"], ["RankReward", "rewardKeys", "rewardAmounts"],
        ["Unit", "prevColor", "newColor", "colorTolerance"], ["Dialog", "sTalkHero", "sTalkLocal"],
    ];

    /// <summary>
    /// The first column of a group is the yardstick, so Skip(2) passes over the sheet's name and
    /// that column. With 3 rfItems, 3 rfValues and 2 rfAdds only rfAdds is reported. If the first
    /// list is the wrong one, the others are blamed instead. Lists that are all empty agree.
    /// </summary>
    public static IEnumerable<Problem> Check(Book book) =>
        from lists in Groups
        from entry in book[lists[0]]
        from column in lists.Skip(2)
        where entry.List(column).Length != entry.List(lists[1]).Length
        select entry.Fault(column, $"has {entry.List(column).Length} entries, {lists[1]} has {entry.List(lists[1]).Length}");
}
