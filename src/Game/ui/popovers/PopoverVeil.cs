namespace Tovrin;

/// <summary>Lies beside an open popover. A press there closes it, and meets a button or a list beneath all the same; in a lesson neither happens.</summary>
public sealed class PopoverVeil : Component, IVeil
{
    public bool Lift() => !UserDataManager.Instance.IsPlayingTutorial() && PopoverManager.Instance.Close();
}
