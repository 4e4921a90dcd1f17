/*
 * Stores and reads progress by mode. Towers and boss hunts have one saved field for each
 * attribute, chosen by switches in which an unlisted value falls to the plain mode. Infinity
 * worlds use dictionaries by CC_TYPE, where a missing entry reads as -1 or as a reward not taken.
 * The setters overwrite without comparing, so the caller decides whether a lower level may replace
 * a higher one. AddInifinityReward goes further: it marks the level, hands out the reward, saves
 * and opens the popup.
 */
namespace Tovrin;

/// <summary>How far the player has come in towers, boss hunts and infinity worlds.</summary>
public partial class User
{
    public void SetTowerLv(TableTowerData tableTowerData)
    {
        var floor = tableTowerData.floor;
        // These numbers must agree with GetTowerCategory, which returns the attribute's number
        // plus 1; that fits as long as STR, DEX and INT count from 0.
        switch (tableTowerData.category)
        {
            case 1: sTwLv = floor; break;
            case 2: dTwLv = floor; break;
            case 3: iTwLv = floor; break;
            default: TwLv = floor; break;
        }
    }

    public int GetTowerLv(UNIT_ATTRIBUTE attribute) => attribute switch
    {
        UNIT_ATTRIBUTE.STR => sTwLv,
        UNIT_ATTRIBUTE.DEX => dTwLv,
        UNIT_ATTRIBUTE.INT => iTwLv,
        _ => TwLv,
    };

    /// <summary>
    /// 0 is the plain tower, for an attribute outside STR to INT.
    /// </summary>
    public int GetTowerCategory(UNIT_ATTRIBUTE attribute) => attribute is >= UNIT_ATTRIBUTE.STR and <= UNIT_ATTRIBUTE.INT ? (int)attribute + 1 : 0;

    /// <summary>
    /// Leaves the best level alone; that is raised separately through SetBossHuntMaxLv.
    /// </summary>
    public void SetBossHuntLv(BOSSHUNT_ATTRIBUTE attribute, int level)
    {
        switch (attribute)
        {
            case BOSSHUNT_ATTRIBUTE.TOXIC: tBhLv = level; break;
            case BOSSHUNT_ATTRIBUTE.BLEED: bBhLv = level; break;
            case BOSSHUNT_ATTRIBUTE.ICE: iBhLv = level; break;
            case BOSSHUNT_ATTRIBUTE.BURN: buBhLv = level; break;
            default: nBhLv = level; break;
        }
    }

    public void SetBossHuntMaxLv(BOSSHUNT_ATTRIBUTE attribute, int level)
    {
        switch (attribute)
        {
            case BOSSHUNT_ATTRIBUTE.TOXIC: tBhMaxLv = level; break;
            case BOSSHUNT_ATTRIBUTE.BLEED: bBhMaxLv = level; break;
            case BOSSHUNT_ATTRIBUTE.ICE: iBhMaxLv = level; break;
            case BOSSHUNT_ATTRIBUTE.BURN: buBhMaxLv = level; break;
            default: nBhMaxLv = level; break;
        }
    }

    public int GetBossHuntLv(BOSSHUNT_ATTRIBUTE attribute) => BossHunt(attribute).Level;

    public int GetBossHuntMaxLv(BOSSHUNT_ATTRIBUTE attribute) => BossHunt(attribute).Best;

    /// <summary>
    /// The enum's own number is the category here, without the 1 that towers add.
    /// </summary>
    public int GetBossHuntCategory(BOSSHUNT_ATTRIBUTE attribute) => attribute is >= BOSSHUNT_ATTRIBUTE.TOXIC and <= BOSSHUNT_ATTRIBUTE.BURN ? (int)attribute : 0;

    /// <summary>Hands out the reward for a level of an infinity world, once.</summary>
    public void AddInifinityReward(CC_TYPE ccType, int level)
    {
        // The list is stored at once, so that the level added below lands in the saved data even
        // for a world without an entry.
        var taken = InfReward[ccType] = InfReward.GetValueOrDefault(ccType) ?? [];
        // A negative level, such as the -1 of GetWorldLv for a world never entered, earns nothing.
        if (level < 0 || taken.Contains(level)) return;
        // Looked up before the level is marked: if the tables fail here, the reward can still be
        // claimed later.
        var rewards = InfinityRewards(ccType, level);
        // Marked before the items are added, so an error while handing out can't make the same
        // level pay twice.
        taken.Add(level);
        foreach (var reward in rewards)
            UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, "INFINITY_CLEAR");
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards, null, null));
    }

    public bool CheckInfinityReward(CC_TYPE ccType, int level) => InfReward.GetValueOrDefault(ccType)?.Contains(level) == true;

    /// <param name="remain">0 where all is paid, and what that buys is still to come.</param>
    public void SetRemain(CC_TYPE ccType, int remain)
    {
        // Negative values are ignored, which keeps -1 free to mean that nothing is stored.
        if (remain >= 0) InfRemain[ccType] = remain;
    }

    /// <summary>-1 when nothing is stored.</summary>
    public int GetRemain(CC_TYPE ccType) => InfRemain.GetValueOrDefault(ccType, -1);

    /// <summary>-1 for a world that was never entered.</summary>
    public int GetWorldLv(CC_TYPE ccType) => InfinityLv.GetValueOrDefault(ccType, -1);

    /// <summary>
    /// Pairs level and best in one place for both getters. A new attribute needs a case here and in
    /// both setters, or it shares the plain hunt's fields.
    /// </summary>
    private (int Level, int Best) BossHunt(BOSSHUNT_ATTRIBUTE attribute) => attribute switch
    {
        BOSSHUNT_ATTRIBUTE.TOXIC => (tBhLv, tBhMaxLv),
        BOSSHUNT_ATTRIBUTE.BLEED => (bBhLv, bBhMaxLv),
        BOSSHUNT_ATTRIBUTE.ICE => (iBhLv, iBhMaxLv),
        BOSSHUNT_ATTRIBUTE.BURN => (buBhLv, buBhMaxLv),
        _ => (nBhLv, nBhMaxLv),
    };

    private static List<RewardData> InfinityRewards(CC_TYPE ccType, int level)
    {
        // Level 0 gives one piece of the world's own first reward; the levels above it share the
        // amounts of one define.
        if (level == 0)
        {
            var world = TableAccess.GetTableWorldDictionary()?.Values.FirstOrDefault(row => row.world == UtilDunmere.GetWorldByCC(ccType));
            return world is null ? [] : [new RewardData(REWARD_TYPE.ITEM, world.firstReward, 1)];
        }
        if (TableAccess.GetTableDefineData("Define_INFINITY_CLEAR_REWARD") is not { } define) return [];
        // Keys and amounts are paired by position, and Zip stops at the shorter list: 3 keys with
        // 2 amounts give 2 rewards.
        return [.. define.strVal.Zip(define.value, static (key, amount) => new RewardData(REWARD_TYPE.RESOURCE, key, UtilDunmere.ToIntRound(amount)))];
    }
}
