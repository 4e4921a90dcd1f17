/*
 * Chooses which head of the screen a mode gets: its own ModeTop, or the shared UIDungeonTop if no
 * ModeTop has that field type. SetModeCanvas switches between them, and ClockOf follows the same
 * choice.
 */
namespace Tovrin;

// The parts of the HUD that show inside a content mode.
public partial class UIWorldMainView
{
    private List<ModeTop> ModeTops = [];

    public UIDungeonTop UIDungeonTop { get; set; } = null!;

    public UIDungeonAuto UIDungeonAuto { get; set; } = null!;

    public UIDeadHeroController UIDeadHeroController { get; set; } = null!;

    /// <summary>
    /// Throws unless exactly one top of this type is in the list.
    /// </summary>
    public T Top<T>() where T : ModeTop => ModeTops.OfType<T>().Single();

    /// <summary>None where the mode doesn't show its limit.</summary>
    public RunClock? ClockOf(FIELD_TYPE fieldType) => TopOf(fieldType) is { } own ? own.TimerObj
        : DungeonManager.ModeOf(fieldType)?.ShowsClock == true ? UIDungeonTop.Timer : null;

    private ModeTop? TopOf(FIELD_TYPE fieldType) => ModeTops.Find(top => top.Field == fieldType);

    private void SetModeCanvas(FIELD_TYPE fieldType)
    {
        UIDeadHeroController.OnActive(fieldType);
        var own = TopOf(fieldType);
        foreach (var top in ModeTops)
        {
            // A top is exited while it is still switched on, and one that was off gets no second
            // exit.
            if (top != own && top.Object.IsSwitchedOn) top.OnExit();
            top.Object.SetActive(top == own);
        }
        UIDungeonTop.Object.SetActive(own is null);
        if (DungeonObj.IsSwitchedOn) (own ?? (UIBase)UIDungeonTop).OnEnter();
    }
}
