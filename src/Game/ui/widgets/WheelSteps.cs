namespace Tovrin;

/// <summary>The mouse wheel, anywhere over this object, raises and lowers a number.</summary>
public sealed class WheelSteps : Component, ITouchable
{
    public Action? Raised { get; set; }

    public Action? Lowered { get; set; }

    public bool OnWheel(float notches)
    {
        (notches > 0 ? Raised : Lowered)?.Invoke();
        return true;
    }
}
