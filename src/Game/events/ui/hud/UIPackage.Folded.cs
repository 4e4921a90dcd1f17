namespace Tovrin;

/// <summary>One button for all events: it opens the list of their names, and any press beside that closes it.</summary>
public partial class UIPackage
{
    private HudButton EventsBtn = null!;
    private SceneObject EventsNote = null!;
    private SceneObject EventsNew = null!;

    /// <summary>Those in the list, open or not.</summary>
    public IEnumerable<Button> EventButtons => EventRoot.Children.Where(static line => line.IsSwitchedOn).Select(static line => line.Get<Button>()).OfType<Button>();

    public bool HasPassNote => PassBtn.Object.IsSwitchedOn && PassNoteObj.IsSwitchedOn;

    /// <summary>Where an event is shown from outside: its line if the list is open, else the button.</summary>
    public SceneObject PlaceOf(SceneObject line)
    {
        FoldEvents();
        return line.IsActive ? line : EventsBtn.Object;
    }

    public void OnClickEvents() => EventRoot.SetActive(!EventRoot.IsSwitchedOn);

    /// <summary>It would stand open again when the popup that one of its lines has opened is gone.</summary>
    public void CloseEvents() => EventRoot.SetActive(false);

    protected override void OnLateStep()
    {
        FoldEvents();
        if (!EventRoot.IsSwitchedOn) return;
        var isLeft = Pointer.WentDown && Touches.Find(Pointer.Place)?.GetAbove<Button>() is var pressed && pressed != EventsBtn && (pressed is null || !EventButtons.Contains(pressed));
        if (isLeft || !EventsBtn.Object.IsSwitchedOn || UIStateManager.Instance.GetCurState()?.CurPopup is not null) EventRoot.SetActive(false);
    }

    private void FoldEvents()
    {
        EventsBtn.Show(EventButtons.Any());
        EventsNote.SetActive(HasPassNote || uiSeasonEventBtn.Exists(static button => button.HasNote));
        EventsNew.SetActive(!EventsNote.IsSwitchedOn && ((IsRaceShown && raceNote.IsSwitchedOn) || uiSeasonEventBtn.Exists(static button => button.IsNew)));
    }
}
