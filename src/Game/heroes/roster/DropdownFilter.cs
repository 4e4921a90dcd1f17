using static Tovrin.Logic_Filter;

namespace Tovrin;

/// <summary>The row of drop-down lists over a list of heroes.</summary>
public sealed class DropdownFilter : Component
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

    public void OnChange()
    {
        // A list that keeps somebody out stands out, so that nobody wonders where his heroes went.
        foreach (var list in (DropDown[])[heroGradeDropdown, heroCCDropdown, heroAttributeDropdown])
            list.Object.Get<Picture>()!.Sprite = ResourceManager.GetSprite(list.Chosen == 0 ? "card" : "card-hot");
        Changed?.Invoke();
    }
}
