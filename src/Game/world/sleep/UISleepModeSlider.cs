namespace Tovrin;

/// <summary>Pushed to its end, it wakes the game; let go earlier, it slides back. Enter and Space push it.</summary>
public sealed class UISleepModeSlider : Component
{
    private const float WakesAt = 0.9f;
    private const float ReturnSeconds = 0.5f;
    private const float PushSeconds = 0.2f;

    public Slider slider { get; set; } = null!;

    /// <summary>Moves the arrows that show the way.</summary>
    public Sway anim { get; set; } = null!;

    /// <summary>From the press until the handle is back.</summary>
    public bool isPush { get; private set; }

    public void OnPointerDown()
    {
        Tween.StopAll(slider);
        isPush = anim.SwitchedOn = true;
    }

    public void OnPointerUp(float value)
    {
        if (value >= WakesAt) UISleepModeState.Wake();
        else Tween.Value(value, 0, ReturnSeconds, part => slider.Value = part, slider).OnEnd(() => isPush = anim.SwitchedOn = false);
    }

    protected override void OnCreated() => (slider.Pressed, slider.Released, anim.SwitchedOn) = (OnPointerDown, OnPointerUp, false);

    protected override void OnStep()
    {
        if (isPush) Redraw.Ask();
        else if (ConfirmKeys.WereStruck)
        {
            OnPointerDown();
            Tween.Value(slider.Value, 1, PushSeconds, part => slider.Value = part, slider).OnEnd(() => OnPointerUp(1));
        }
    }
}
