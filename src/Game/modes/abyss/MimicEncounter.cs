namespace Tovrin;

/// <summary>One meeting with the mimic. Each attack costs gold and draws a reward anew; what was drawn waits in the save until it is taken.</summary>
public sealed class MimicEncounter(TableAbyssMimicData row)
{
    private const string Trigger = "PUB_ABYSS_MIMIC";
    private const string Reason = "ABYSS_MIMIC";

    /// <summary>How far above the depth the level of its gear may lie.</summary>
    private const int LevelSpread = 5;

    public TableAbyssMimicData Row => row;

    /// <summary>Attacks in this meeting.</summary>
    public int atkCnt { get; private set; }

    /// <summary>Of the next attack. Beyond the list the last price stays.</summary>
    public int Cost => UtilDunmere.DefineInts("Define_ABYSS_MIMIC_ATTACK_COST") is [_, ..] costs ? costs[Math.Min(atkCnt, costs.Count - 1)] : 0;

    /// <summary>The reward that waits.</summary>
    public DropItemData? Drawn => Drops?.DropItemDatas.ElementAtOrDefault(Record.GetRewardIdx());

    /// <summary>There is nothing better to hope for.</summary>
    public bool HasDrawnRarest => Drawn?.Rate <= row.GetLowerWeightRewardRate();

    private static AbyssMimicData Record => UserDataManager.UserAbyss.mimicData;

    private TableDropItemData? Drops => TableAccess.GetTableDropItemData(row.dropItemKey);

    /// <summary>The mimic goes, with whatever it has offered.</summary>
    public static Task<bool> LeaveAsync() => Change(null, static () => Record.Clear());

    public async Task<bool> AttackAsync()
    {
        var cost = Cost;
        var isPaid = await Change(() => UserDataManager.User.CheckResource(RESOURCE_TYPE.GOLD, cost), () =>
        {
            UserDataManager.User.UseResource(RESOURCE_TYPE.GOLD, cost, Reason);
            Record.SetReward(row.GerRandIdx());
            Record.SetCategoryKey(row.Key);
        });
        if (isPaid) atkCnt++;
        return isPaid;
    }

    public Task<bool> TakeAsync() => Change(() => Drawn is not null, () =>
    {
        var entry = Drawn!;
        UserDataManager.UserInventory.AddInventoryItem(entry.Key, GetItemLevel(entry), entry.Count, Reason, sequence: true);
        Record.Clear();
    });

    /// <summary>A refused save leaves the record as it was.</summary>
    private static Task<bool> Change(Func<bool>? check, Action apply)
    {
        var before = (Record.rIdx, Record.mimicKey, Record.appearCount);
        return ServerSave.Run(Trigger, check, apply, () => (Record.rIdx, Record.mimicKey, Record.appearCount) = before);
    }

    private int GetItemLevel(DropItemData entry)
    {
        var abyss = UserDataManager.UserAbyss;
        if (entry.ItemData?.itemType != ITEM_TYPE.ITEM) return 0;
        if (row.type != (int)ABYSS_TYPE.Pollution) return Drops!.GetItemLevel();
        if (TableAccess.GetTableAbyssDungeonInfoData(abyss.GetAbyssBeforeKey()) is not { } stage) return 0;
        var depth = stage.level + abyss.GetAbyssProgressLevel(stage.dungeonCategory, ABYSS_TYPE.Pollution) + (int)UserDataManager.UserHero.GetAbyssPassiveStat(UPGRADE_STAT.DIFFICULTY_UP);
        return Chance.Range(depth, depth + LevelSpread + 1);
    }
}
