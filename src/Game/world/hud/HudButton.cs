namespace Tovrin;

/// <summary>A button of the HUD that opens a popup.</summary>
public class HudButton : UIButtonBase
{
    /// <summary>The message that opens its popup.</summary>
    public string Opens { get; set; } = "";

    public void Show(bool isUnlocked) => Object.SetActive(isUnlocked);

    /// <summary>With the popup's default parameters.</summary>
    public void Open() => UIStateManager.Send(Opens);
}
