/*
 * Ranks the heroes of the last run by damage and draws one row for each. The view takes the order
 * from DPSManager once, on entering, and each UIDPSUnit then asks the same manager for its hero's
 * figures and for the highest of each kind.
 */
namespace Tovrin;

/// <summary>Who did what in the run that has just ended, the hardest hitter first.</summary>
[ExhibitedInPlay]
public class UIPopDPSParam : UIBasePopupParam<UIPopDPSParam>;

public class UIPopDPSModel : UIBasePopupModel<UIPopDPSParam>;

[OpenedBy(EventMessageKeys.OpenUIPopDPS)]
public class UIPopDPSState : UIBasePopupState<UIPopDPSModel, UIPopDPSView>;

public class UIPopDPSView : UIBasePopupView<UIPopDPSModel>
{
    private LongList Scroller = null!;
    private SceneObject BlockObj = null!;
    private SceneObject EmptyObj = null!;

    public override void OnEnter(UIPopDPSModel model)
    {
        base.OnEnter(model);
        var heroes = DPSManager.Instance.GetDpsDatas().OrderByDescending(static entry => entry.Value.dmg).Select(static entry => entry.Key).ToList();
        EmptyObj.SetActive(heroes.Count == 0);
        // The row number is the place in the sorted list, which is a copy and keeps its order
        // while the popup is open.
        Scroller.Show = (row, index) => row.Get<UIDPSUnit>()!.OnEnter(heroes[index]);
        Scroller.Count = heroes.Count;
        Tween.Wait(0.5f, () => BlockObj.SetActive(false), this);
    }
}

/// <summary>One hero's damage, healing and wounds, each beside the most of anybody.</summary>
public sealed class UIDPSUnit : Component
{
    private Picture imgFrame = null!;
    private Picture imgHero = null!;
    private List<Label> txtValue = [];
    private List<Bar> imgFill = [];

    public void OnEnter(UnitActor actor)
    {
        (imgFrame.Sprite, imgHero.Sprite) = (ResourceManager.GetBGSprite(actor.TableUnitData.gradeType), ResourceManager.GetSprite(actor.TableUnitData.icon));
        foreach (var type in Enum.GetValues<DPSType>())
        {
            var total = DPSManager.Instance.GetDpsData(actor)?[type] ?? 0;
            // The enum's number picks the label and the bar, so both lists need an entry for each
            // DPSType, in the same order.
            txtValue[(int)type].Text = UtilDunmere.IntToCommaString((long)total);
            // The bar shows a share of the best: 50 beside a best of 200 fills a quarter. The
            // floor of 1 keeps a run without any such value from dividing by zero.
            imgFill[(int)type].Value = (float)total / Math.Max(1, DPSManager.Instance.GetMaxValue(type));
        }
    }
}
