/*
 * Looks up the tinted component of its object on creation, and at each switch-on restarts its
 * alpha from StartAlpha towards EndAlpha; switching off stops the tween. Without such a component
 * it does nothing.
 */
namespace Tovrin;

/// <summary>Fades its sprite whenever it is switched on: once, or back and forth.</summary>
public class SpriteFader : Component
{
    private ITinted? _render;

    public bool IsLoop { get; set; }

    /// <summary>Only before a loop.</summary>
    public float StartDelay { get; set; }

    public float FadeTime { get; set; } = 1;

    public float StartAlpha { get; set; }

    public float EndAlpha { get; set; } = 1;

    protected override void OnCreated() => _render = Object.Get<ITinted>();

    protected override void OnSwitchedOn()
    {
        if (_render == null) return;
        // Comes before the tint is set, so that a tween still running can't write over StartAlpha.
        Tween.StopAll(_render, finish: true);
        _render.Tint = _render.Tint.Faded(StartAlpha);
        var fade = Tween.Fade(_render, EndAlpha, FadeTime);
        if (IsLoop) fade.With(Ease.InOutSine).Repeat(-1, backAndForth: true).After(StartDelay);
    }

    protected override void OnSwitchedOff()
    {
        if (_render != null) Tween.StopAll(_render, finish: true);
    }
}
