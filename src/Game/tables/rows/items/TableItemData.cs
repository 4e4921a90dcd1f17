namespace Tovrin;

/// <summary>An item. Some kinds stand for others: a category, a map for the player's level, a hero whom he has not met.</summary>
public partial class TableItemData
{
    private const int HeroCategory = 3;
    private const int TicketCategory = 9;

    public bool IsTicket => category == TicketCategory;

    public bool IsEventGear => category is >= TableEquipData.FirstEventCategory and < TableEquipData.FirstPartCategory;

    /// <summary>Gear that the event world's heroes can wear.</summary>
    public bool IsEventWorldGear => category / 10 == TableEquipData.FirstEventCategory / 10;

    public bool IsArtifactPart => category >= TableEquipData.FirstPartCategory;

    /// <summary>The resource of the wallet that it stands for, or <c>NONE</c>.</summary>
    public RESOURCE_TYPE ResourceType => UtilDunmere.ParseResource(itemDetailKey);

    /// <summary>All items of the category and grade that this one stands for; null when it stands for itself.</summary>
    public List<TableItemData>? GetAllCategoryItem()
    {
        if (itemType != ITEM_TYPE.ITEM_CAT) return null;
        var wanted = DBHelper.GetInt(itemDetailKey, 0);
        var items = TableAccess.GetTableItemDictionary()!.FindAll(item => item.category == wanted && item.itemGrade == itemGrade);
        if (wanted != HeroCategory) return items;
        var heroes = UserDataManager.UserHero.GetAvailablePubHero(itemGrade);
        items.RemoveAll(item => !heroes.Contains(item.itemDetailKey));
        return items;
    }

    public TableItemData? GetCategoryItem() => GetAllCategoryItem().Random();

    /// <summary>The map that suits the player's level.</summary>
    public TableItemData? GetCurrentMapItem()
    {
        if (itemType != ITEM_TYPE.MAP_ITEM) return null;
        var row = TableAccess.RowsOf(TableAccess.GetTableMapItemDictionary())
            .Where(static row => row.minUserLv <= UserDataManager.User.Level).MaxBy(static row => row.minUserLv);
        return TableAccess.GetTableItemData(row?.mapItems.ElementAtOrDefault((int)itemGrade));
    }

    /// <summary>Takes the heroes out who must be won elsewhere: those of the season's pass and of the running events.</summary>
    public static List<TableUnitData> HeroListWithoutException(List<TableUnitData> list)
    {
        list.RemoveAll(static unit => UserDataManager.UserShop.IsKeptByPass(unit.Key) || UserDataManager.UserEvent.Features(unit.Key));
        return list;
    }

    /// <summary>What a hero ticket turns into: cards of a hero of its grade, one who is not owned if there is any.</summary>
    public RewardData? GetHeroItem()
    {
        if (itemType != ITEM_TYPE.HERO_ITEM) return null;
        var world = UserDataManager.User.CurrentWorld;
        var eligible = TableAccess.GetTableUnitDictionary()!.FindAll(unit => unit.IsHero && unit.gradeType == itemGrade && unit.IsIn(world));
        var heroes = HeroListWithoutException(eligible.FindAll(static unit => UserDataManager.UserHero.FindHero(unit.Key) is null));
        if (heroes.Count == 0) heroes = HeroListWithoutException(eligible);
        return heroes.Random() is { } hero ? new RewardData(REWARD_TYPE.HERO, hero.Key, UtilDunmere.ToIntRound(Chance.Range(Cards("MIN"), Cards("MAX")))) : null;
    }

    public RewardData? GetHeroItemOnce()
    {
        var reward = GetHeroItem();
        if (reward is not null) reward.RewardAmount = 1;
        return reward;
    }

    private float Cards(string end) => UtilDunmere.Define("Define_PUB_GRADE_" + end, (int)itemGrade);
}
