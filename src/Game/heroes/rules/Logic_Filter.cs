/*
 * Tests one hero's row against one choice of a filter and keeps no state. The first three tests
 * list what lets a hero stay and return the opposite. The grade is read from the row passed in,
 * the other traits from the row that CategoryUnit finds.
 */
namespace Tovrin;

/// <summary>The filters of the hero lists. Each answers true for a hero whom it filters <b>out</b>.</summary>
public static class Logic_Filter
{
    public enum HeroFilterType { ALL, ABYSS, LIMIT, SPECIAL, LEGEND, UNIQUE, RARE, NORMAL }

    public enum HeroFilterCCType { ALL, BURN, FROSTBITE, BLEEDING, POISON, NONE }

    public enum HeroAttributeType { ALL, STR, DEX, INT }

    public static bool IsUnitMatchingFilterByHeroFilter(HeroFilterType heroFilter, TableUnitData td) => !(heroFilter switch
    {
        HeroFilterType.ALL => true,
        HeroFilterType.ABYSS => CategoryUnit(td).IsAbyssHero,
        HeroFilterType.LIMIT => CategoryUnit(td).IsLimitedHero,
        HeroFilterType.SPECIAL => CategoryUnit(td).IsEventHero,
        HeroFilterType.LEGEND => td.gradeType == GRADE_TYPE.LEGEND,
        HeroFilterType.UNIQUE => td.gradeType == GRADE_TYPE.UNIQUE,
        HeroFilterType.RARE => td.gradeType == GRADE_TYPE.RARE,
        HeroFilterType.NORMAL => td.gradeType == GRADE_TYPE.NORMAL,
        _ => false,
    });

    /// <summary>
    /// A pair that isn't listed means out: BURN with a POISON hero gives true. NONE differs from
    /// ALL, for it keeps only heroes whose type is NONE.
    /// </summary>
    public static bool IsUnitMatchingFilterByHeroCcType(HeroFilterCCType filterCcType, TableUnitData td) => (filterCcType, CategoryUnit(td).type) is not (
        (HeroFilterCCType.ALL, _)
        or (HeroFilterCCType.BURN, CC_TYPE.BURN)
        or (HeroFilterCCType.FROSTBITE, CC_TYPE.FROSTBITE)
        or (HeroFilterCCType.BLEEDING, CC_TYPE.BLEEDING)
        or (HeroFilterCCType.POISON, CC_TYPE.POISON)
        or (HeroFilterCCType.NONE, CC_TYPE.NONE));

    /// <summary>
    /// A hero whose attribute is NONE stays only under ALL.
    /// </summary>
    public static bool IsUnitMatchingFilterByHeroAttribute(HeroAttributeType attributeType, TableUnitData td) => (attributeType, CategoryUnit(td).attribute) is not (
        (HeroAttributeType.ALL, _)
        or (HeroAttributeType.STR, UNIT_ATTRIBUTE.STR)
        or (HeroAttributeType.DEX, UNIT_ATTRIBUTE.DEX)
        or (HeroAttributeType.INT, UNIT_ATTRIBUTE.INT));

    /// <summary>
    /// With isRune false nobody is filtered out; a rune group that isn't available counts as none.
    /// </summary>
    public static bool IsUnitMatchingFilterByHeroRune(bool isRune, TableUnitData td) => isRune && !Logic_Rune.HasGroupRune(td.Key);

    /// <summary>
    /// Goes through the stat row to its unit row, and falls back on td when either is null.
    /// </summary>
    private static TableUnitData CategoryUnit(TableUnitData td) => td.TableUnitStatData?.TableUnitData ?? td;
}
