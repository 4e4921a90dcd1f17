using System.Collections;

namespace Tovrin;

// For tuning the table: it plays by itself, for real tickets, and writes a line for each ball into the log.
public partial class UIPinballPopupView
{
    private bool _isAutoHeld;
    private int logIndex;

    /// <summary>It goes on for as long as a ball can be paid.</summary>
    public bool isTestMode { get; set; }

    public void AutoTest() => StartRoutine(CorAuto());

    private IEnumerator CorAuto()
    {
        do
        {
            if (IsBusy) yield break;
            _isAutoHeld = true;
            OnClickKeyDown();
            var ball = _ball;
            yield return Wait.Seconds(Chance.Range(0, 2.5f));
            _isAutoHeld = false;
            yield return Wait.While(() => IsBusy);
            if (ball is not { Multiplier: > 0 }) yield break;
            Log.Info(FormattableString.Invariant($"PinBall:{logIndex++}\tx{ball.Multiplier}\t{ball.HasBonus}\t{ball.Points}\t{_power}"));
        }
        while (isTestMode);
    }
}
