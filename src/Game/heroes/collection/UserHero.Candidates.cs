namespace Tovrin;

/// <summary>The lists that hero pickers choose from.</summary>
public partial class UserHero
{
    /// <summary>All owned heroes, and those of the grade whom the pub of this world can offer now.</summary>
    public List<string> GetAvailablePubHero(GRADE_TYPE gradeType)
    {
        var world = UserDataManager.User.CurrentWorld;
        var offered = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(row => row.IsHero && row.gradeType == gradeType && row.IsIn(world));
        var keys = HeroDatas.Keys.Union(offered.Select(static row => row.Key)).ToList();
        keys.RemoveAll(static key => TableAccess.GetTableUnitData(key)?.IsEventHero == true || Logic_Event.HasExceptHero(key));
        keys.RemoveAll(UserDataManager.UserShop.IsKeptByPass);
        return keys;
    }

    public HashSet<string> GetRecommendPubhero() =>
        [.. TableAccess.GetTableDefineData("Define_PUB_RECOMMEND_HERO")?.strVal ?? []];

    /// <summary>Heroes who are not owned and must be won elsewhere: in offers still to come, from the pass, or as the two special guests.</summary>
    public List<string> GetDefenceEventHero(UserShop shop)
    {
        var now = APIManager.GetNowUnixTime();
        var keys = TableAccess.RowsOf(TableAccess.GetTableLimitedShopDictionary())
            .Where(offer => offer.startTime > now && offer.endTime > now)
            .SelectMany(static offer => TableAccess.GetTableShopData(offer.productKey)?.rewardKeyList ?? [])
            .Select(TableAccess.GetTableItemData)
            .Where(static item => item?.itemType == ITEM_TYPE.HERO)
            .Select(static item => item!.itemDetailKey)
            .ToList();
        if (shop.CurrentPassData is { } pass) keys.Add(pass.seasonHero);
        keys.AddRange(["Unit000017", "Unit000034"]);
        keys.RemoveAll(HeroDatas.ContainsKey);
        return keys;
    }
}
