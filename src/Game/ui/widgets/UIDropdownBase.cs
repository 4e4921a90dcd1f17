namespace Tovrin;

/// <summary>A drop-down that gives way like a button before it opens.</summary>
public class UIDropdownBase : DropDown
{
    private readonly PressPunch _punch = new();

    public override void Click()
    {
        if (IsEnabled) _punch.Play(Object, Open);
    }

    protected override void OnSwitchedOff()
    {
        base.OnSwitchedOff();
        _punch.Cancel(Object);
    }
}
