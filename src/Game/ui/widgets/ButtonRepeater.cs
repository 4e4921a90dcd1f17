using System.Collections;

namespace Tovrin;

/// <summary>Repeats the click of its object's button while that is held, faster after a while.</summary>
public class ButtonRepeater : Component
{
    private Routine? _repeat;
    private float _pressingTime;
    private bool _wasPressed;

    /// <summary>Seconds after which the fast rate holds.</summary>
    public float ThresholdNoticePressingTime { get; set; } = 0.7f;

    public float FastInputTerm { get; set; } = 0.05f;

    public float SlowInputTerm { get; set; } = 0.1f;

    /// <summary>The sum of the intervals of this press so far.</summary>
    public float GetPressingTime() => _pressingTime;

    /// <summary>No more clicks until it is pressed anew.</summary>
    public void OnStopPressing() => _repeat?.Stop();

    protected override void OnSwitchedOn() => _wasPressed = false;

    protected override void OnStep()
    {
        if (Get<Button>() is not { } button || button.IsPressed == _wasPressed) return;
        _wasPressed = button.IsPressed;
        if (_wasPressed) _repeat = StartRoutine(PressRepeat(button));
        else OnStopPressing();
    }

    private IEnumerator PressRepeat(Button button)
    {
        var pressedAt = Clock.RealTime;
        _pressingTime = 0;
        while (true)
        {
            var interval = Clock.RealTime - pressedAt > ThresholdNoticePressingTime ? FastInputTerm : SlowInputTerm;
            yield return Wait.RealSeconds(interval);
            if (!button.IsEnabled) yield break;
            _pressingTime += interval;
            button.Clicked?.Invoke();
        }
    }
}
