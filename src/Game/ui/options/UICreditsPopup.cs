/*
 * Builds the list of credits once, when the popup opens, by copying two template objects: one for
 * a heading, one for an entry.
 */
namespace Tovrin;

/// <summary>Names those whose work is in the game, as "credits.tsv" lists them.</summary>
public class UICreditsPopupParam : UIBasePopupParam<UICreditsPopupParam>;

public class UICreditsPopupModel : UIBasePopupModel<UICreditsPopupParam>;

[OpenedBy(EventMessageKeys.OpenCreditsPopup)]
public class UICreditsPopupState : UIBasePopupState<UICreditsPopupModel, UICreditsPopupView>;

public class UICreditsPopupView : UIBasePopupView<UICreditsPopupModel>
{
    private Label Heading = null!;
    private SceneObject Entry = null!;

    public override void OnEnter(UICreditsPopupModel model)
    {
        base.OnEnter(model);
        // Groups by heading and not by kind, so "icons" and "typeface" share one heading. Groups
        // come in the order in which their first row stands in the file.
        foreach (var kind in Credit.ReadAll().GroupBy(credit => credit.HeadingKey))
        {
            var heading = Prefab.Copy(Heading, Heading.Object.Parent);
            heading.Key = kind.Key;
            heading.Object.SetActive(true);
            foreach (var credit in kind) Add(credit);
        }
    }

    private void Add(Credit credit)
    {
        var entry = Prefab.Copy(Entry, Entry.Parent);
        entry.SetActive(true);
        // Labels are filled in the order they are found below the entry; Zip stops at the shorter
        // side, so a fourth label would keep its text.
        foreach (var (label, text) in entry.GetAllBelow<Label>().Zip([credit.Name, credit.Author, credit.Licence])) label.Text = text;
    }
}
