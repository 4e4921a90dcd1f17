namespace Tovrin;

/// <summary>What one purchase Underfloor has brought.</summary>
/// <param name="NewHeroes">Those who have joined by it.</param>
/// <param name="Specials">The ids of its legendary rewards.</param>
public sealed record AbyssDraw(List<RewardData> Rewards, List<string> NewHeroes, List<string> Specials);

/// <summary>The draw of the season Underfloor, and the track that rewards persistence in it.</summary>
public static class Logic_PubAbyss
{
    /// <summary>From here on the rows are rewards for persistence, not lots.</summary>
    public const int tryCountCategoryMin = 900;

    /// <summary>Stands for the hero whom the player hopes for.</summary>
    private const string WishItem = "Item006003";

    /// <summary>After so many misses each further one makes the wish more likely.</summary>
    private const int Patience = 50;

    private const int WeightForAMiss = 10;
    private const string Reason = "PUB_ABYSS";

    public static int season => UserDataManager.UserAbyss.Season?.eventCategory ?? 0;

    public static int MaxCount => (int)UtilDunmere.Define("Define_ABYSS_GACHA_REPETE_NUM");

    private static AbyssPubData Pub => UserDataManager.UserAbyss.pubData;

    public static int CostOf(int draws) => draws * UtilDunmere.DefineInt("Define_ABYSS_GACHA_COST");

    public static List<TableAbyssGachaData> GetRewardList() => [.. TableAccess.RowsOf(TableAccess.GetTableAbyssGachaDictionary()).Where(static row => row.category == season)];

    /// <summary>The lots of the running season.</summary>
    public static List<TableAbyssGachaData> GetRandItemList() => GetRewardList().FindAll(static row => row.index < tryCountCategoryMin);

    /// <summary>The track. The weight of its rows is the number of draws that they ask for.</summary>
    public static List<TableAbyssGachaData> GetAccRewardItemList() =>
        [.. GetRewardList().Where(static row => row.index >= tryCountCategoryMin).OrderBy(static row => row.drawWeight)];

    /// <summary>The item that a row gives: for a choice of hero, the card of the one who is hoped for.</summary>
    public static string GetConvertRewardItemKey(string key)
    {
        if (TableAccess.GetTableAbyssGachaData(key) is not { } row)
        {
            Log.Warning(" 목록에 없는 아이템이 뽑혔다?");
            return "";
        }
        if (TableAccess.GetTableItemData(row.rewardType)?.itemType != ITEM_TYPE.HERO_SEL) return row.rewardType;
        return TableAccess.GetTableItemDictionary()?.Find(static item => item.itemType == ITEM_TYPE.HERO && item.itemDetailKey == Pub.GetUserSelectReward())?.Key ?? row.rewardType;
    }

    public static RewardData GetAbyssGachaRewardItem(string key) => new(GetConvertRewardItemKey(key), TableAccess.GetTableAbyssGachaData(key)?.rewardCount ?? 0);

    /// <summary>What the wish weighs more after so many misses.</summary>
    public static int WishBonus(int misses) => Math.Max(0, misses - Patience) * WeightForAMiss;

    /// <summary>The weight of a lot in the next draw.</summary>
    public static int WeightOf(TableAbyssGachaData lot) => lot.drawWeight + (lot.rewardType == WishItem ? WishBonus(Pub.correctCnt) : 0);

    /// <summary>Draws, and counts the misses.</summary>
    public static List<string> GetAbyssGachaRewardKey(int count)
    {
        var (pool, drawn) = (GetRandItemList(), new List<string>());
        for (var i = 0; i < count; i++)
        {
            var lot = pool.ElementAtOrDefault(UtilDunmere.RandomIndex(pool.ConvertAll(WeightOf)))
                ?? throw new InvalidDataException($"Table AbyssGacha has no lots for season {season}");
            Pub.correctCnt = lot.rewardType == WishItem ? 0 : Pub.correctCnt + 1;
            drawn.Add(lot.Key);
        }
        return drawn;
    }

    /// <returns>Null when the save was refused: then nothing has changed.</returns>
    public static async Task<AbyssDraw?> PurchaseAsync(int draws)
    {
        var (draw, cost, before) = (new AbyssDraw([], [], []), CostOf(draws), (count: 0, misses: 0));
        return await ServerSave.Run(Reason, Check, Apply, Undo) ? draw : null;

        bool Check() => UserDataManager.UserAbyss.HasOpenAbyssSeason() && UserDataManager.User.CheckResource(RESOURCE_TYPE.ABYSS_GACHA, cost);

        void Apply()
        {
            before = (Pub.count, Pub.correctCnt);
            var keys = GetAbyssGachaRewardKey(draws);
            UserDataManager.User.UseResource(RESOURCE_TYPE.ABYSS_GACHA, cost, Reason);
            Pub.AddCount(draws);
            keys.ForEach(key => Grant(key, draw));
        }

        void Undo() => (Pub.count, Pub.correctCnt) = before;
    }

    public static bool IsMaxLevel(List<TableAbyssGachaData> list) => Pub.rewardList.Count >= list.Count;

    /// <summary>The track goes by the number of claims, not by the draws.</summary>
    public static string GetNextRewardKey(List<TableAbyssGachaData> list) => list[IsMaxLevel(list) ? ^1 : Pub.rewardList.Count].Key;

    public static string? GetBeforeRewardKey(List<TableAbyssGachaData> list) => list.ElementAtOrDefault(Math.Min(Pub.rewardList.Count, list.Count) - 1)?.Key;

    public static bool IsMaxCount(List<TableAbyssGachaData> list) => Pub.GetCount() >= list[^1].drawWeight;

    /// <summary>The way from the last claimed reward to the next.</summary>
    public static (int Done, int Length) GetStretch(List<TableAbyssGachaData> list)
    {
        var start = TableAccess.GetTableAbyssGachaData(GetBeforeRewardKey(list))?.drawWeight ?? 0;
        return (Pub.GetCount() - start, TableAccess.GetTableAbyssGachaData(GetNextRewardKey(list))!.drawWeight - start);
    }

    public static bool IsReceivable(TableAbyssGachaData row) => Pub.GetCount() >= row.drawWeight && !Pub.IsReceivedReward(row.Key);

    public static Task<bool> ClaimAsync(TableAbyssGachaData row) => ServerSave.Run(Reason, () => IsReceivable(row), () =>
    {
        Pub.ReceiveReward(row.Key);
        UserDataManager.UserInventory.AddInventoryItem(row.rewardType, 0, row.rewardCount, "PUB_ABYSS_ACC", sequence: true);
    }, () => Pub.rewardList.Remove(row.Key));

    private static void Grant(string key, AbyssDraw draw)
    {
        var reward = GetAbyssGachaRewardItem(key);
        draw.Rewards.Add(reward);
        if (TableAccess.GetTableAbyssGachaData(key)!.rewardGrade == GRADE_TYPE.LEGEND) draw.Specials.Add(reward.RewardID);
        if (TableAccess.GetTableItemData(reward.RewardID) is { itemType: ITEM_TYPE.HERO, itemDetailKey: var hero } && UserDataManager.UserHero.FindHero(hero) is null)
            draw.NewHeroes.Add(hero);
        UserDataManager.UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, Reason, show: false, showNewHero: false);
    }
}
