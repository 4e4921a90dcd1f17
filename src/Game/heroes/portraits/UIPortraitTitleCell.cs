/*
 * Draws one title from its table row and ProfileSummary.Looks. A click only changes Looks through
 * Choose; the event makes the page refresh the open list, and Init then moves the checks.
 */
namespace Tovrin;

/// <summary>One owned title. Its bonuses and its frame are chosen each by itself.</summary>
public sealed class UIPortraitTitleCell : Component
{
    private SceneObject Holder = null!;
    private Picture HeroImg = null!;
    private Picture FrameImg = null!;
    private Label DescText = null!;
    private SceneObject FrameCheck = null!;
    private SceneObject TitleCheck = null!;
    private int _category;

    public void Init(TablePortraitData row)
    {
        _category = row.category;
        var looks = ProfileSummary.Looks;
        // Hides the contents of a title that has run out or has left portraitList. The row itself
        // remains, because the list is built only when the frame opens.
        Holder.SetActive(UserDataManager.User.portrait.FindPortraitData(row.category)?.IsExpire() == false);
        HeroImg.Sprite = ResourceManager.GetSprite(UtilDunmere.GetUserHeroIcon(looks.Hero));
        FrameImg.Sprite = ResourceManager.GetSprite(row.category > 0 ? row.frame : null);
        DescText.Text = row.GetPortraitDesc().TrimEnd();
        TitleCheck.SetActive(row.category == looks.Portrait);
        FrameCheck.SetActive(row.category == looks.PortraitSkin);
    }

    public void OnClickTitle() => ProfileSummary.Choose(ProfileSummary.Looks with { Portrait = _category });

    public void OnClickFrame() => ProfileSummary.Choose(ProfileSummary.Looks with { PortraitSkin = _category });
}
