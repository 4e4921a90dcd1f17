/*
 * Draws one hero's face and, on a click, puts it into ProfileSummary.Looks, from which Init takes
 * the check mark.
 */
namespace Tovrin;

/// <summary>A hero who may lend the player his face.</summary>
public sealed class UIPortraitHeroCell : Component
{
    private Picture BgImg = null!;
    private Picture IconImg = null!;
    private Label NameText = null!;
    private SceneObject CheckObj = null!;
    private TableUnitData _unit = null!;

    public void Init(TableUnitData unit)
    {
        _unit = unit;
        (BgImg.Sprite, IconImg.Sprite) = (ResourceManager.GetBGSprite(unit.gradeType), HeroLooks.Portrait(unit));
        NameText.Text = UtilDunmere.Localize(unit.name);
        CheckObj.SetActive(unit.category == ProfileSummary.Looks.Hero);
    }

    public void OnClick()
    {
        // Skin is the worn skin's index plus one, which leaves 0 for no skin: index 0 becomes 1.
        if (!CheckObj.IsSwitchedOn) ProfileSummary.Choose(ProfileSummary.Looks with { Hero = _unit.category, Skin = HeroLooks.WornSkin(_unit.Key)?.index + 1 ?? 0 });
    }
}
