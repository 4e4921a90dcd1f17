/*
 * Fills one row of resource bars in two ways: by the flags of the open tab, or by the list of a
 * hero's potential items. Both go through all bars and set whether each is visible, so the latest
 * call decides what the strip shows.
 */
namespace Tovrin;

/// <summary>The strip over a hero's page: what the player has of the things that the open tab spends.</summary>
public sealed class UIHeroInfoResHandler : Component
{
    /// <summary>
    /// Bit i belongs to bar i, so a new flag needs a bar at the same place. HERO is 1 + 16 = 17 and
    /// lights bars 0 and 4; SKIN is 0 and hides all.
    /// </summary>
    [Flags]
    public enum RES_TYPE
    {
        SKIN = 0,
        MEAT = 1,
        RUNE_RARE = 2,
        RUNE_UNIQUE = 4,
        RUNE_ATTRIBUTE = 8,
        PIECE = 16,
        PARTS = 32,
        HERO = MEAT | PIECE,
        RUNE = RUNE_RARE | RUNE_UNIQUE | RUNE_ATTRIBUTE,
        ABYSS = PARTS,
    }

    /// <summary>One for each bit of <see cref="RES_TYPE"/>.</summary>
    private List<UIResourceBar> obj = [];

    public void OnRefresh(RES_TYPE state, TableUnitData unit)
    {
        if (unit.IsAbyssHero) state &= ~RES_TYPE.PIECE;
        for (var i = 0; i < obj.Count; i++)
        {
            var kind = (RES_TYPE)(1 << i);
            obj[i].Object.SetActive(state.HasFlag(kind));
            if (!state.HasFlag(kind)) continue;
            if (kind == RES_TYPE.PARTS) obj[i].OnRefreshHero(unit.Key);
            else obj[i].OnRefresh(ResourceOf(kind, unit));
        }
    }

    /// <summary>The items that raise the hero's potential.</summary>
    public void OnRefreshPotentialItemType(TableUnitData unit)
    {
        // Items set for the unit's type come first, then the hero's own potential data; with
        // neither, all bars are hidden.
        var items = UtilDunmere.GetUpgradePotentialItems(unit.type) ?? Logic_Potential.GetPotentialData(unit.Key)?.AllItems ?? [];
        for (var i = 0; i < obj.Count; i++)
        {
            obj[i].Object.SetActive(i < items.Length);
            if (i < items.Length) obj[i].OnRefreshItem(items[i]);
        }
    }

    /// <summary>
    /// PARTS is handled by the caller, so the last arm serves MEAT: it reads the growth row of the
    /// next level, and falls back to MEAT where there is none.
    /// </summary>
    private static RESOURCE_TYPE ResourceOf(RES_TYPE kind, TableUnitData unit) => kind switch
    {
        RES_TYPE.RUNE_RARE => RESOURCE_TYPE.RUNE_RARE,
        RES_TYPE.RUNE_UNIQUE => RESOURCE_TYPE.RUNE_UNIQUE,
        RES_TYPE.RUNE_ATTRIBUTE => Logic_Rune.GetAttributeResourceType(unit.attribute),
        RES_TYPE.PIECE => BlankCards.Of(unit.gradeType).Resource,
        // Whatever the table has levels cost.
        _ => TableAccess.GetTableGrowthData(unit, (UserDataManager.UserHero.FindHero(unit.Key)?.HeroLv ?? 0) + 1)?.requiredResource ?? RESOURCE_TYPE.MEAT,
    };
}
