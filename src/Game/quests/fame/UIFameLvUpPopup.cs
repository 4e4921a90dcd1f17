/*
 * Shows the current grade of fame with its statue and stars, lets the newest star drop into place,
 * and closes itself after a moment. All it shows is read from UserHero, so its parameter carries
 * nothing.
 */
namespace Tovrin;

/// <summary>A grade of fame that came by itself. It lies over the screen for a moment, and stops no touch.</summary>
public class UIFameLvUpPopupParam : UIBasePopupParam<UIFameLvUpPopupParam>
{
    public override void Sample(SampleContent content) => QuestSamples.Office();
}

public class UIFameLvUpPopupModel : UIBasePopupModel<UIFameLvUpPopupParam>;

[OpenedBy(EventMessageKeys.OpenFameLvupPopup)]
public class UIFameLvUpPopupState : UIBasePopupState<UIFameLvUpPopupModel, UIFameLvUpPopupView>;

public class UIFameLvUpPopupView : UIBasePopupView<UIFameLvUpPopupModel>
{
    private const float Seconds = 1.5f;

    private List<SceneObject> stars = [];

    private Label txtLevel = null!;
    private Picture Statue = null!;

    public override void OnEnter(UIFameLvUpPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
        Tween.Wait(Seconds, CloseSelf, this);
    }

    public override void OnRefresh()
    {
        var fame = UserDataManager.UserHero.GetCurFameData();
        txtLevel.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000008", UserDataManager.UserHero.fameGrade);
        // Without fame data the sum is null and -1 is passed, which gives no statue; category 0
        // gives statue 1.
        Statue.Sprite = UIPopFameStatusTab.GetStatusSprite(fame?.category + 1 ?? -1);
        foreach (var (i, star) in stars.Index()) star.SetActive(i <= fame?.tier);
        // Tier 2 lights stars 0 to 2, and star 2 is the one that shrinks from triple size. No fame
        // data, or a tier beyond the list, skips the movement.
        if (stars.ElementAtOrDefault(fame?.tier ?? -1) is not { } newest) return;
        newest.LocalScale = new Vector2(3);
        Tween.Scale(newest, 1, 0.4f).With(Ease.OutBack);
    }
}
