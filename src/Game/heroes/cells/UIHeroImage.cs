/*
 * Looks up the unit row by key and shows its image; without a row the sprite lookup gets null.
 */
namespace Tovrin;

/// <summary>Only the figure of a hero.</summary>
public sealed class UIHeroImage : UIBaseCell
{
    private Picture HeroImg = null!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        HeroImg.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(key)?.image);
    }
}
