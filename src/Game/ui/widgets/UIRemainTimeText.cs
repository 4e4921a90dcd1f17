using System.Collections;

namespace Tovrin;

/// <summary>Counts down to a time of the server's clock, with a bar if it has one.</summary>
public class UIRemainTimeText : Component
{
    private Label _text = null!;
    private Routine? _timerHandle;

    public Bar? FillImg { get; set; }

    public void InitializeWithoutFill(long leftTime, Action? onEndTimer)
    {
        var now = APIManager.GetNowUnixTime();
        Begin(now, now + leftTime, onEndTimer, fill: null);
    }

    public void InitializeWithFill(long startTime, long endTime, Action? onEndTimer) => Begin(startTime, endTime, onEndTimer, FillImg);

    /// <inheritdoc cref="Stop(string, float)"/>
    public void Stop(long viewedSec, float fillAmount) => Stop(UtilDunmere.GetTimeDHMSTextLocalizeSplit(viewedSec), fillAmount);

    /// <summary>The action for the end doesn't run.</summary>
    public void Stop(string text, float fillAmount)
    {
        StopTimer();
        _text.Text = text;
        FillImg?.Value = fillAmount;
    }

    private void Begin(long startTime, long endTime, Action? onEndTimer, Bar? fill)
    {
        StopTimer();
        _timerHandle = StartRoutine(CorTimer(startTime, endTime, onEndTimer, fill), runsWhileOff: true);
    }

    private void StopTimer() => _timerHandle?.Stop();

    private IEnumerator CorTimer(long startTime, long endTime, Action? onEndTimer, Bar? fill)
    {
        long remain;
        do
        {
            remain = Math.Max(0, endTime - APIManager.GetNowUnixTime());
            _text.Text = UtilDunmere.GetTimeDHMSTextLocalizeSplit(remain);
            fill?.Value = remain == 0 ? 1 : 1 - ((float)remain / (endTime - startTime));
            yield return fill == null ? Wait.Seconds(1) : null;
        }
        while (remain > 0);
        onEndTimer?.Invoke();
    }
}
