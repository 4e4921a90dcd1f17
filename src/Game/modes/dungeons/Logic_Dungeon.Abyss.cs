using Offers = System.Collections.Generic.Dictionary<string, Tovrin.AbyssDungeonBuffs?>;

namespace Tovrin;

// The rules of the abyss: what drops there, which ways are offered next, and what a win counts for.
public static partial class Logic_Dungeon
{
    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    public static DropItemData? GetDropData(AbyssSystem? abyss, ELITE_TYPE eliteType) =>
        abyss?.TableDungeonData is { } row ? GetDropItemFromDungeonData(row, eliteType == ELITE_TYPE.BOSS) : null;

    /// <summary>A row's first table is for its monsters, the second for its boss.</summary>
    public static DropItemData? GetDropItemFromDungeonData(TableDungeonData row, bool isBoss) => isBoss
        ? CalcGetDungeonRewardBuff(row.TableDropItemDatas.ElementAtOrDefault(1), DungeonManager.AbyssSystem?.DiffLevel ?? 0, DungeonManager.AbyssSystem?.AbyssType ?? default)
        : row.TableDropItemDatas.FirstOrDefault()?.RandomItem();

    /// <summary>A guarantee names the entry of the boss's table that he draws from; the privilege raises the chance of a legend.</summary>
    public static DropItemData? CalcGetDungeonRewardBuff(TableDropItemData? table, int diffLevel, ABYSS_TYPE type)
    {
        if (table is null) return null;
        var factor = AbyssPremiumStat.GetStat(UPGRADE_STAT.INCREASED_EQUIP_LEGEND) + Abyss.passiveStyle.GetValueOrDefault(UPGRADE_STAT.INCREASED_EQUIP_LEGEND)
            + UserAbyss.AbyssHiddenLegendRate(type, diffLevel);
        var guarantees = Abyss.passiveStyle.Keys.Where(static stat => stat is >= UPGRADE_STAT.GUARANTEED_0 and <= UPGRADE_STAT.GUARANTEED_5).ToList();
        if (guarantees.Count == 0) return Abyss.privilege.isActive ? AdjustLegendaryRate(table.DropItemDatas, factor) : table.RandomItem();
        var candidates = guarantees
            .Select(stat => table.DropItemDatas.ElementAtOrDefault(stat - UPGRADE_STAT.GUARANTEED_0)?.GetChildDropData()?.RandomItem())
            .OfType<DropItemData>().ToList();
        return Abyss.privilege.isActive ? AdjustLegendaryRate(candidates, factor) : candidates.Random();
    }

    public static void SetRandomBuff(string key, Offers offers) =>
        offers[key] = ConditionOf(key) is { } condition ? new AbyssDungeonBuffs { upgradeStatKey = condition.upgradeStat.Random(), showReminTurn = condition.turn } : null;

    /// <summary>Fewer than two where the places have no two other conditions.</summary>
    /// <param name="last">The place that was just played.</param>
    public static Offers GetTwoRandomPlace(IEnumerable<string> places, string? last = null) => Offer(Unlike(places, last).Take(2));

    public static Offers GetOneRandomPlace(IEnumerable<string> places, string bossKey) => GetOneRandomPlace(places, null, bossKey);

    public static Offers GetOneRandomPlace(IEnumerable<string> places, string? last, string bossKey) => Offer(Shuffled(Unlike(places, last).Take(1).Append(bossKey)));

    public static Dictionary<string, string?> GetRandomPlaceBuff(IEnumerable<string> places) =>
        places.Distinct().Where(static key => ConditionOf(key) is not null).ToDictionary(static key => key, static key => ConditionOf(key)!.upgradeStat.Random());

    public static void SetWinAbyssDungeon(int category, AbyssBossType bossType, ABYSS_TYPE type, int clearStack, int addDiffBuff)
    {
        if (bossType != AbyssBossType.TrueBoss) Abyss.AddAbyssDungeonStack(category, type, clearStack);
        Abyss.AddAbyssDiffLevel(category, type, addDiffBuff);
    }

    /// <summary>The hidden way that takes the place of this dungeon, if one is due.</summary>
    public static TableAbyssLinkerData? GetAbyssLinker(TableAbyssDungeonInfoData info, ABYSS_TYPE type)
    {
        if (info.AbyssBossType != AbyssBossType.None) return null;
        var plays = Abyss.AbsPlayCount;
        LINK_CONDI? due = plays == 0 ? LINK_CONDI.FIRST_ABYSS_CHALLENGE
            : plays == Abyss.GetAbsTotalLinker() ? LINK_CONDI.TOTAL_COUNT
            : Abyss.GetAbsCycleLinker() is > 0 and var cycle && plays % cycle == 0 ? LINK_CONDI.CYCLE_INTERVAL
            : null;
        return TableAccess.RowsOf(TableAccess.GetTableAbyssLinkerDictionary())
            .Where(row => row.linkCondition == due && row.category == info.dungeonCategory && row.type == (int)type).ToList().Random();
    }

    /// <summary>In random order, each with a condition that neither the last place nor one before it has.</summary>
    private static IEnumerable<string> Unlike(IEnumerable<string> places, string? last) =>
        Shuffled(places).Where(key => string.IsNullOrEmpty(last) || ConditionKeyOf(key) != ConditionKeyOf(last)).DistinctBy(ConditionKeyOf);

    private static List<string> Shuffled(IEnumerable<string> keys)
    {
        var list = keys.ToList();
        list.Shuffle();
        return list;
    }

    private static Offers Offer(IEnumerable<string> keys)
    {
        var offers = new Offers();
        foreach (var key in keys) SetRandomBuff(key, offers);
        return offers;
    }

    private static string? ConditionKeyOf(string place) => TableAccess.GetTableAbyssDungeonInfoData(place)?.dungeonCondition;

    private static TableAbyssConditionData? ConditionOf(string place) => TableAccess.GetTableAbyssConditionData(ConditionKeyOf(place));
}
