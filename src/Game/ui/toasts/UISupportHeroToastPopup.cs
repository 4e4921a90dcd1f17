/*
 * Fills the toast with a hero's picture, name and grade colour, then calls Leave after 2.5 seconds
 * through a wait bound to this object.
 */
namespace Tovrin;

/// <summary>Presents a hero who comes to help.</summary>
public class UISupportHeroToastPopup : Announcement
{
    private const float Seconds = 2.5f;

    private Picture HeroImg = null!;
    private Picture BgImg = null!;
    private Label NameText = null!;

    public void OnEnter(TableUnitData unitData)
    {
        var isLegend = unitData.IsLegendIllust();
        HeroImg.Sprite = ResourceManager.GetSprite(unitData.illust);
        HeroImg.Object.LocalScale = new Vector2(isLegend ? 1 : 0.75f);
        HeroImg.Layout.Pivot = new Vector2(0.5f, isLegend ? 0.5f : 0.68f);
        NameText.Text = UtilDunmere.Localize(unitData.name);
        // 210 of 255 is about 0.82, so the grade colour stays slightly see-through.
        BgImg.Tint = ResourceManager.GetColor(unitData.gradeType).Faded(210f / 255);
        Tween.Wait(Seconds, Leave, this);
    }
}
