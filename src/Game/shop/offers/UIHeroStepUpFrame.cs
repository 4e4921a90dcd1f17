/*
 * Shows how far a hero's step package has come, and hands the steps and the countdown to
 * StepLadder, which runs onTimeUp at the end.
 */
namespace Tovrin;

/// <summary>A hero's package in steps: the hero, the way to the bonus, and the next steps.</summary>
public sealed class UIHeroStepUpFrame : Component
{
    private Picture IllustImg = null!;
    private Label DescText = null!;
    private UIInventoryCell itemCell = null!;
    private Bar slider = null!;
    private Label txtValue = null!;
    private StepLadder Ladder = null!;

    public static string Worded(string text, TableSUGData row) => UtilDunmere.LocalizeFormat(text, UtilDunmere.Localize(TableAccess.GetTableUnitData(row.displayParam)?.name ?? ""));

    /// <summary>
    /// The bar divides by one less than the number of steps: with 5 steps, step 2 gives 0.5 and
    /// step 4 gives 1. The lower limit of 1 avoids dividing by zero for a single step.
    /// </summary>
    public void Show(StepUpData data, bool isAnim, Action onTimeUp)
    {
        var row = data.TableSugData!;
        IllustImg.Sprite = ResourceManager.GetSprite($"{TableAccess.GetTableUnitData(row.displayParam)?.prefab}_Img");
        DescText.Text = Worded(row.desc, row);
        itemCell.Initialize(row.image);
        itemCell.SetCount(-1);
        (slider.Value, txtValue.Text) = (data.Step / Math.Max(row.productKeys.Count - 1f, 1), $"{data.Step} / {row.productKeys.Count}");
        Ladder.Show(data, isAnim);
        Ladder.CountDown(data, onTimeUp);
    }
}
