namespace Tovrin;

/// <summary>Rules about items that need no bag of their own.</summary>
public static class Logic_Inventory
{
    private const int FirstAdvice = 130;
    private const int LastAdvice = 181;

    /// <summary>The text key of one of the luck mail's pieces of advice.</summary>
    public static string GetLuckAdviceText() => $"LocalizeInfoGuidedesc{Chance.Range(FirstAdvice, LastAdvice + 1):D6}";

    /// <summary>Takes a granted resource or stacked item back; a count below 0 returns what was spent.</summary>
    public static void RollbackUserItem(string key, int count)
    {
        if (TableAccess.GetTableItemData(key) is not { } row) return;
        if (row.itemType == ITEM_TYPE.RESOURCE)
        {
            UserDataManager.User.UseResource(row.ResourceType, count, null, true);
            return;
        }
        var bag = UserDataManager.UserInventory;
        if (count >= 0 || bag.GetItem(key) is not null)
        {
            bag.UseInventoryItem(key, 0, count, null);
            return;
        }
        // The last ticket took its stack with it.
        bag.Stack(key, 0, -count);
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }

    /// <summary>How many more pieces a hero can use up to his last level; below 0 when he holds too many already.</summary>
    public static int GetLimitMaxLvCardCount(string heroKey)
    {
        var category = TableAccess.GetTableUnitData(heroKey)?.IsAbyssHero == true ? 1 : 0;
        var hero = UserDataManager.UserHero.FindHero(heroKey);
        var needed = TableAccess.RowsOf(TableAccess.GetTableGrowthDictionary())
            .Where(row => row.category == category && (hero is null || row.level > hero.HeroLv)).Sum(static row => row.partCount);
        return needed - (hero?.Count ?? 0);
    }
}
