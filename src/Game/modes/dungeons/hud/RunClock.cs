using System.Collections;

namespace Tovrin;

/// <summary>The seconds that a run has left, with a bar that turns from green over yellow to red.</summary>
public sealed class RunClock : Component
{
    private Bar TimerFill = null!;
    private Label TimerText = null!;
    private Routine? _flash;

    public void OnSetTimer(int seconds, float fraction)
    {
        (TimerText.Text, TimerFill.Value) = ($"{seconds}", fraction);
        TimerFill.Color = fraction switch { >= 0.5f => Color.Green, >= 0.2f => Color.Yellow, _ => Color.Red };
        if (fraction >= 0.5f) TimerText.Color = Color.White;
        if (fraction < 0.2f && _flash is not { IsRunning: true }) _flash = StartRoutine(OnTimerTextFleshCo(seconds));
    }

    public void StopFlashing() => _flash?.Stop();

    /// <summary>One flash; the less is left, the sooner the next can come.</summary>
    private IEnumerator OnTimerTextFleshCo(float seconds)
    {
        TimerText.Color = Color.Red;
        if (seconds < 1) yield break;
        var interval = seconds * 0.1f;
        Tween.StopAll(TimerText.Object, finish: true);
        yield return Tween.Punch(TimerText.Object, 0.3f, interval / 2, 1).Ended;
        TimerText.Color = Color.White;
        yield return Wait.Seconds(interval);
    }
}
