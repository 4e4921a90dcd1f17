namespace Tovrin;

// The parts of the HUD that show inside a content mode.
public partial class UIWorldMainView
{
    public UIDungeonTop UIDungeonTop { get; set; } = null!;

    public UIDungeonAuto UIDungeonAuto { get; set; } = null!;

    public UIDeadHeroController UIDeadHeroController { get; set; } = null!;

    private void SetModeCanvas(FIELD_TYPE fieldType)
    {
        UIDeadHeroController.OnActive(fieldType);
        if (DungeonObj.IsSwitchedOn) UIDungeonTop.OnEnter();
    }
}
