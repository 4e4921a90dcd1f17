/*
 * Joins four checks from Logic_Filter. Despite their names they answer true for a unit to be kept
 * out, so Passes negates them and lets a unit through if none objects.
 */
using static Tovrin.Logic_Filter;

namespace Tovrin;

/// <summary>Which heroes a list shows. The default lets everybody through.</summary>
public readonly record struct HeroFilter(HeroFilterType Grade, HeroFilterCCType Condition, HeroAttributeType Attribute, bool WithRunes)
{
    public bool Passes(TableUnitData unit) =>
        !IsUnitMatchingFilterByHeroFilter(Grade, unit)
        && !IsUnitMatchingFilterByHeroCcType(Condition, unit)
        && !IsUnitMatchingFilterByHeroRune(WithRunes, unit)
        && !IsUnitMatchingFilterByHeroAttribute(Attribute, unit);
}
