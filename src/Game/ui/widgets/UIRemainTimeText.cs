using System.Collections;

namespace Tovrin;

/// <summary>Counts down to a time of the server's clock, with a bar if it has one.</summary>
public class UIRemainTimeText : Component
{
    public enum Type
    {
        /// <summary>"01:05", rounded up to whole minutes.</summary>
        HM,

        /// <summary>Days, or from two days on down hours and minutes, in words.</summary>
        Auto,
    }

    private const float BlinkSeconds = 0.5f;

    private Label _text = null!;
    private Routine? _timerHandle;
    private Routine? _textHandle;

    public Bar? FillImg { get; set; }

    public Type Format { get; set; }

    public bool UseBlink { get; set; }

    public void InitializeWithoutFill(long leftTime, Action? onEndTimer)
    {
        var now = APIManager.GetNowUnixTime();
        Begin(now, now + leftTime, onEndTimer, fill: null);
    }

    public void InitializeWithFill(long startTime, long endTime, Action? onEndTimer) => Begin(startTime, endTime, onEndTimer, FillImg);

    /// <inheritdoc cref="Stop(string, float)"/>
    public void Stop(long viewedSec, float fillAmount) => Stop(GetTimeString(viewedSec), fillAmount);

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

    private void StopTimer()
    {
        _timerHandle?.Stop();
        _textHandle?.Stop();
    }

    private IEnumerator CorTimer(long startTime, long endTime, Action? onEndTimer, Bar? fill)
    {
        long remain;
        do
        {
            remain = Math.Max(0, endTime - APIManager.GetNowUnixTime());
            if (_textHandle is not { IsRunning: true }) _textHandle = StartRoutine(CorSetText(GetTimeString(remain)), runsWhileOff: true);
            fill?.Value = remain == 0 ? 1 : 1 - ((float)remain / (endTime - startTime));
            yield return fill == null ? Wait.Seconds(1) : null;
        }
        while (remain > 0);
        // A blink that was under way has swallowed the last text.
        _textHandle.Stop();
        _text.Text = GetTimeString(0);
        onEndTimer?.Invoke();
    }

    private IEnumerator CorSetText(string str)
    {
        _text.Text = str;
        if (!UseBlink) yield break;
        yield return Wait.Seconds(BlinkSeconds);
        _text.Text = str.Replace(':', ' ');
        // A frame early, so that the countdown's next second finds it done.
        yield return Wait.Seconds(BlinkSeconds - Clock.StepSeconds);
    }

    private string GetTimeString(long remain) => Format switch
    {
        Type.HM => UtilDunmere.GetTimeHMTextSplit((remain + 59) / 60 * 60),
        Type.Auto => OfferTime.DaysOrHours(remain),
        _ => throw new InvalidOperationException($"{Name} has the unknown time format {Format}"),
    };
}
