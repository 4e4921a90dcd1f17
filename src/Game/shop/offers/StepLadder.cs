namespace Tovrin;

/// <summary>The next steps of a package that is bought step by step, and the time that is left for them.</summary>
public sealed class StepLadder : Component
{
    private List<UIStepupPackCell> steps = [];
    private Label TimeText = null!;

    public IEnumerable<UIStepupPackCell> Shown => steps.Where(static cell => cell.Object.IsSwitchedOn);

    /// <param name="isAnim">A step was just bought: the one that has moved into sight comes in.</param>
    public void Show(StepUpData package, bool isAnim)
    {
        foreach (var (i, cell) in steps.Index())
        {
            var product = package.ProductDatas.ElementAtOrDefault(package.Step + i);
            cell.Object.SetActive(product is not null);
            if (product is not null) cell.Initialize(product, package.TableSugData!.displayParam, current: i == 0, package.Step + i);
        }
        if (isAnim && steps[^1].Object.IsSwitchedOn) steps[^1].OnPlayINAnim();
    }

    public void CountDown(StepUpData package, Action onEnd)
    {
        StopRoutines();
        StartRoutine(OfferTime.CountDown(package.Time, left => TimeText.Text = OfferTime.Left(OfferTime.DaysOrHours(left)), onEnd), runsWhileOff: true);
    }
}
