namespace Tovrin;

/// <summary>The mouse wheel, anywhere over this object, raises and lowers a number: once for each whole notch, of which a touchpad tells small parts.</summary>
public sealed class WheelSteps : Component, ITouchable
{
    private const float Tolerance = 0.001f;

    private float _turned;

    public Action? Raised { get; set; }

    public Action? Lowered { get; set; }

    public bool OnWheel(float notches)
    {
        // A turn back begins anew.
        if (_turned * notches < 0) _turned = 0;
        for (_turned += notches; MathF.Abs(_turned) >= 1 - Tolerance; _turned -= MathF.Sign(_turned)) (_turned > 0 ? Raised : Lowered)?.Invoke();
        return true;
    }
}
