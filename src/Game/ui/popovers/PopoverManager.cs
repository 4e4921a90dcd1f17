namespace Tovrin;

/// <summary>Keeps at most one popover open, and shows the short lines about what the player just got.</summary>
public class PopoverManager : MonoSingletonWithCreateDontDestory<PopoverManager>
{
    public SceneObject? BlockObj => UIManager.Instance.PopoverBlockObj;

    public UIBasePopover? CurrentPopover { get; private set; }

    private static ITouchable? List => Touches.Find(Pointer.Place)?.GetAbove<ScrollView>();

    public static void ShowInstantToastText(INSTANT_TOAST type, string key, int value) => UIManager.Instance.InstantToastFrame.Pop(type, key, value);

    public void Initialize() => BlockObj?.SetActive(false);

    /// <summary>The caller puts it in its place, with <see cref="UIBasePopover.PointAt(SceneObject)"/>.</summary>
    public TPopover OpenPopover<TPopover>(ITableData? data, bool isLastShow = true) where TPopover : UIBasePopover => Open<TPopover>(popover =>
    {
        if (isLastShow) popover.OnEnter(data);
        else popover.OnEnter(data, false);
    });

    public TPopover OpenPopoverRank<TPopover>(int[] arrays) where TPopover : UIBasePopover => Open<TPopover>(popover => popover.OnEnterRank(arrays));

    /// <summary>Closes the open popover; false when there was none.</summary>
    public bool Close()
    {
        if (CurrentPopover is not { } popover) return false;
        CurrentPopover = null;
        popover.OnClose();
        PoolManager.UIPool.Despawn(popover);
        UIManager.Instance.PopoverVeil.SetActive(false);
        return true;
    }

    /// <summary>Only if it is the open one.</summary>
    public bool Close(UIBasePopover uiBasePopover) => uiBasePopover == CurrentPopover && Close();

    /// <summary>A touch on the popover itself closes it, too, unless it meets a button there; in a tutorial none does.</summary>
    protected override void OnLateStep()
    {
        if (CurrentPopover == null || UserDataManager.Instance.IsPlayingTutorial()) return;
        // The wheel was meant for the list beneath, wherever the pointer rests.
        if (Pointer.Wheel != 0 && List is null && Close()) List?.OnWheel(Pointer.Wheel);
        if (CurrentPopover == null || !Pointer.WentDown) return;
        if (Touches.Find(Pointer.Place)?.GetAbove<ITouchable>() is not { CanBePressed: true }) Close();
    }

    private TPopover Open<TPopover>(Action<TPopover> enter) where TPopover : UIBasePopover
    {
        Close();
        var popover = PoolManager.UIPool.Spawn<TPopover>(UIManager.Instance.PopoverCanvas)
            ?? throw new InvalidOperationException($"Prefab/Pool/UIPool has no {typeof(TPopover).Name}.xml");
        enter(popover);
        CurrentPopover = popover;
        UIManager.Instance.PopoverVeil.SetActive(true);
        return popover;
    }
}
