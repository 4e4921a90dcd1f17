/*
 * Lists drop chances by pet grade. On entry the view walks its grade headers, finds a pet of that
 * grade and copies the pattern line for each row of its rate sheet.
 */
namespace Tovrin;

/// <summary>The chances of what the three grades of pets bring.</summary>
public class UICollectionRateParam : UIBasePopupParam<UICollectionRateParam>
{
    public override void Initialize()
    {
        base.Initialize();
        PopupName = "UICollectionRatePopup";
    }
}

public class UICollectionRateModel : UIBasePopupModel<UICollectionRateParam>;

[OpenedBy(EventMessageKeys.OpenEventCollectionRatePopup)]
public class UICollectionRateState : UIBasePopupState<UICollectionRateModel, UICollectionRateView>;

public class UICollectionRateView : UIBasePopupView<UICollectionRateModel>
{
    private List<SceneObject> gradeCell = [];
    private UIRateCell Pattern = null!;

    public override void OnEnter(UICollectionRateModel model)
    {
        base.OnEnter(model);
        foreach (var (grade, header) in gradeCell.Index())
        {
            // Headers and lines share one parent, so the header goes to the end before its own
            // lines are copied in after it.
            header.SiblingIndex = int.MaxValue;
            // Index 0 stands for grade 1. The first pet found speaks for its grade; without one
            // the header stands alone.
            if (TableAccess.GetTableEventPetDictionary()?.Find(row => row.grade == grade + 1) is not { } pet) continue;
            foreach (var (key, rate, count) in RateSheet.Of(RATE_TYPE.MIMIC, pet.reward_DropItem, 0).Rows)
            {
                var line = Prefab.Copy(Pattern, header.Parent);
                line.Object.SetActive(true);
                line.Init(RATE_TYPE.EVENT_ROULETTE, key, rate, count);
            }
        }
    }
}
