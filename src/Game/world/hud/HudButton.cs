namespace Tovrin;

/// <summary>A button of the HUD that opens a popup. It stays hidden as long as the game has no such popup.</summary>
public class HudButton : UIButtonBase
{
    /// <summary>The message that opens its popup.</summary>
    public string Opens { get; set; } = "";

    public bool CanOpen => PopupRoutes.Find(Opens) != null;

    public void Show(bool isUnlocked) => Object.SetActive(isUnlocked && CanOpen);

    /// <summary>With the popup's default parameters.</summary>
    public void Open() => UIStateManager.Send(Opens);
}
