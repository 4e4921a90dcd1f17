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

/// <summary>The row of drop-down lists over a list of heroes.</summary>
public sealed class HeroFilterBar : Component
{
    private DropDown heroGradeDropdown = null!;
    private DropDown heroCCDropdown = null!;
    private DropDown heroAttributeDropdown = null!;
    private Toggle RuneToggle = null!;

    public Action? Changed { get; set; }

    public bool OffersRunes
    {
        set => RuneToggle.Object.SetActive(value);
    }

    public HeroFilter Filter => new(
        (HeroFilterType)heroGradeDropdown.Chosen, (HeroFilterCCType)heroCCDropdown.Chosen, (HeroAttributeType)heroAttributeDropdown.Chosen, RuneToggle.IsOn);

    public void OnChange() => Changed?.Invoke();
}
