/*
 * Tells which step of potential a hero has reached, what it gives and what the next one costs, and
 * buys that step. The level lives in UserHeroData; nothing is stored here. UpgradeAsync reads
 * level and price, hands check, change and rollback to ServerSave, and refreshes stats, field and
 * screens only after success.
 */
namespace Tovrin;

/// <summary>What a hero can still become, in three steps.</summary>
public static class Logic_Potential
{
    private const int Steps = 3;

    public static bool IsUnlock() => UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_POTENTION_OPEN_LIMIT_LEVEL");

    /// <summary>Its materials come from the boss hunt, so a hero's potential opens with that.</summary>
    public static bool IsUnlock(string hKey) => UserDataManager.UserHero.FindHero(hKey) is not null
        && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_BOSSHUNT_OPEN_LEVEL") && GetPotentialData(hKey) is not null;

    /// <summary>
    /// Matched by category, not by key, so heroes of one category share a row. Null when the key
    /// has no unit row or the category no potential.
    /// </summary>
    public static TablePotentialData? GetPotentialData(string hKey) =>
        TableAccess.GetTableUnitData(hKey) is { } hero ? TableAccess.GetTablePotentialDictionary()?.Find(row => row.category == hero.category) : null;

    public static int GetPotentialLv(string hKey) => UserDataManager.UserHero.FindHero(hKey)?.potentialLv ?? 0;

    public static bool IsMaxLevel(string hKey) => GetPotentialLv(hKey) >= Steps;

    /// <summary>The UpgradeStat keys of all steps taken; null before the first.</summary>
    public static List<string>? GetAddUpgradeCurStatKeys(string heroKey) => GetPotentialData(heroKey)?.GetAddUpgradeStat(GetPotentialLv(heroKey));

    /// <summary>What the hero's next step costs; nothing after the last.</summary>
    public static List<(string Item, int Amount)> NextPrice(string hKey) =>
        GetPotentialData(hKey)?.GetReqItem(GetPotentialLv(hKey) + 1) is ({ } items, { } amounts) ? [.. items.Zip(amounts)] : [];

    /// <summary>
    /// An empty price counts as payable, so this alone doesn't stop a hero at the last step;
    /// UpgradeAsync also compares the level with Steps.
    /// </summary>
    public static bool CanPay(List<(string Item, int Amount)> price) =>
        price.TrueForAll(static cost => UserDataManager.UserInventory.GetInventoryItemCount(cost.Item) >= cost.Amount);

    /// <summary>Buys the next step.</summary>
    public static async Task<bool> UpgradeAsync(UserHeroData hero)
    {
        // Read before the save. The condition compares the level again, so that a step bought
        // meanwhile isn't followed by another at the old price.
        var (level, price) = (hero.potentialLv, NextPrice(hero.HeroKey));
        if (!await ServerSave.Run("POTENTION", () => hero.potentialLv == level && level < Steps && CanPay(price), Apply, hero.OnRollbackPotential)) return false;

        hero.UpdateStat();
        LiveField.Units?.ResetStat(false);
        LiveField.Units?.OnRefreshPotentialEffect();
        UIStateManager.Send(EventMessageKeys.UpdateHero, hero.HeroKey);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
        return true;

        // Uses the price read on entry: once the level has risen, NextPrice would name the cost of
        // the step after.
        void Apply()
        {
            hero.OnUpgradePotential(1);
            foreach (var (item, amount) in price) UserDataManager.UserInventory.UseInventoryItem(item, 0, amount, RSN_KEY.POTENTION);
            UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.POTENTIAL, 1);
        }
    }
}
