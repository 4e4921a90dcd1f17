/*
 * Lets the player pick a number of stars and confirm it. A star click stores the number in the
 * model and redraws, so the marks and the submit picture follow Model.star. Confirming passes only
 * with at least one star, then tells the param and closes.
 */
namespace Tovrin;

/// <summary>Asks for stars; its model keeps the choice.</summary>
public class ExampleUIRatingUsPopupParam() : ExamplePopupParam<ExampleUIRatingUsPopupParam>("TemplateUIRatingUsPopup");

public class ExampleUIRatingUsPopupModel : ExamplePopupModel<ExampleUIRatingUsPopupParam>
{
    public int star { get; set; }

    public override void OnEnter(UIBasePopupParam param)
    {
        base.OnEnter(param);
        star = 0;
    }

    public bool IsStarSeleced() => star > 0;
}

public class ExampleUIRatingUsPopupState : ExamplePopupState<ExampleUIRatingUsPopupModel, ExampleUIRatingUsPopupView>;

public class ExampleUIRatingUsPopupView : ExamplePopupView<ExampleUIRatingUsPopupModel>
{
    private List<SceneObject> goStars = [];
    private Picture imageSubmission = null!;

    public override void OnRefresh()
    {
        // With star = 3 the marks at 0, 1 and 2 light up; with 0 none does.
        foreach (var (index, mark) in goStars.Index()) mark.SetActive(index < Model.star);
        imageSubmission.Sprite = ExampleResourceManager.GetGoSprite(Model.IsStarSeleced());
    }

    public void OnStarClick(int star)
    {
        Model.star = star;
        OnRefresh();
    }

    public void OnConfirmClick()
    {
        if (!Model.IsStarSeleced()) return;
        Model.Param.Confirm();
        OnCloseClick();
    }
}
