namespace Tovrin;

/// <summary>Some levels of one hero, and what they cost together.</summary>
public sealed record LevelUpBill(int Levels, int Pieces, IReadOnlyDictionary<RESOURCE_TYPE, int> Resources)
{
    /// <summary>As many levels as the player can pay and the cap allows, at most so many. A resource that runs out is complained of.</summary>
    public static LevelUpBill For(UserHeroData hero, TableUnitData unit, int most)
    {
        var (levels, pieces, resources) = (0, 0, new Dictionary<RESOURCE_TYPE, int>());
        while (levels < most && TableAccess.GetTableGrowthData(unit, hero.HeroLv + levels + 1) is { } row)
        {
            var amount = resources.GetValueOrDefault(row.requiredResource) + row.resourceAmount;
            if (!UserDataManager.User.CheckResource(row.requiredResource, amount, true)) break;
            if (hero.Count < pieces + row.partCount || hero.HeroLv + levels >= UserDataManager.UserHero.LimitLv) break;
            (levels, pieces, resources[row.requiredResource]) = (levels + 1, pieces + row.partCount, amount);
        }
        return new LevelUpBill(levels, pieces, resources);
    }

    public void Settle(UserHeroData hero, bool showToast)
    {
        hero.UseHeroPart(Pieces);
        foreach (var (type, amount) in Resources) UserDataManager.User.UseResource(type, amount, RSN_KEY.HERO_LV, true);
        UserDataManager.UserHero.HeroLevelUp(hero.HeroKey, Pieces, false, Levels, showToast);
    }
}
