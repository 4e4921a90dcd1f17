namespace Tovrin;

/// <summary>Keeps at most one popover open.</summary>
public partial class PopoverManager : MonoSingletonWithCreateDontDestory<PopoverManager>
{
    /// <summary>Takes the touches beside an open popover.</summary>
    public SceneObject? BlockObj { get; set; }

    public Component? CurrentPopover { get; set; }

    /// <summary>Closes the open popover; false when there was none.</summary>
    public bool Close()
    {
        if (CurrentPopover == null) return false;
        CurrentPopover = null;
        BlockObj?.SetActive(false);
        return true;
    }
}
