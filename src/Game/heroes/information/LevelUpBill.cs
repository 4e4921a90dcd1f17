namespace Tovrin;

/// <summary>Some levels of one hero, and what they cost together.</summary>
/// <param name="Short">What the next level would cost, if that is all that the player lacks for it.</param>
public sealed record LevelUpBill(int Levels, int Pieces, IReadOnlyDictionary<RESOURCE_TYPE, int> Resources, (RESOURCE_TYPE Type, int Amount)? Short)
{
    /// <summary>As many levels as the player can pay and the cap allows, at most so many.</summary>
    public static LevelUpBill For(UserHeroData hero, TableUnitData unit, int most)
    {
        var (levels, pieces, resources) = (0, 0, new Dictionary<RESOURCE_TYPE, int>());
        while (levels < most && TableAccess.GetTableGrowthData(unit, hero.HeroLv + levels + 1) is { } row)
        {
            if (hero.Count < pieces + row.partCount || hero.HeroLv + levels >= UserDataManager.UserHero.LimitLv) break;
            var amount = resources.GetValueOrDefault(row.requiredResource) + row.resourceAmount;
            if (!UserDataManager.User.CheckResource(row.requiredResource, amount)) return new LevelUpBill(levels, pieces, resources, (row.requiredResource, row.resourceAmount));
            (levels, pieces, resources[row.requiredResource]) = (levels + 1, pieces + row.partCount, amount);
        }
        return new LevelUpBill(levels, pieces, resources, null);
    }

    /// <summary>Only when all is paid does the player learn where to get what the next level lacks: what is left then is what he sees.</summary>
    public void Settle(UserHeroData hero, bool showToast)
    {
        hero.UseHeroPart(Pieces);
        foreach (var (type, amount) in Resources) UserDataManager.User.UseResource(type, amount, RSN_KEY.HERO_LV, true);
        UserDataManager.UserHero.HeroLevelUp(hero.HeroKey, Pieces, false, Levels, showToast);
        if (Short is var (missing, price)) UserDataManager.User.CheckResource(missing, price, openPopup: true);
    }
}
