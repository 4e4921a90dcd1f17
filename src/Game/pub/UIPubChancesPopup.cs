/*
 * Shows the pub's chances grade by grade: on entering, each entry of Grades is filled for one
 * grade, and on clearing each is emptied again.
 */
namespace Tovrin;

/// <summary>Tells how the pub deals, from the tables by which it does.</summary>
public class UIPubChancesPopupParam : UIBasePopupParam<UIPubChancesPopupParam>
{
    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UIPubChancesPopupModel : UIBasePopupModel<UIPubChancesPopupParam>;

[OpenedBy(EventMessageKeys.OpenPubChancesPopup)]
public class UIPubChancesPopupState : UIBasePopupState<UIPubChancesPopupModel, UIPubChancesPopupView>;

public class UIPubChancesPopupView : UIBasePopupView<UIPubChancesPopupModel>
{
    private List<PubGradeChances> Grades = [];

    public override void OnEnter(UIPubChancesPopupModel model)
    {
        base.OnEnter(model);
        // The order of the entries decides the grade: the first shows LEGEND, the next the grade
        // one value below, and so on.
        for (var i = 0; i < Grades.Count; i++) Grades[i].Show(GRADE_TYPE.LEGEND - i);
    }

    public override void OnClear() => Grades.ForEach(static grade => grade.Clear());
}
