namespace Tovrin;

/// <summary>A button of the HUD that opens a popup.</summary>
public class HudButton : UIButtonBase
{
    /// <summary>The message that opens its popup.</summary>
    public string Opens { get; set; } = "";

    /// <summary>What the popup shows is fetched while the finger is still down.</summary>
    public override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        if (IsEnabled && GameWindow.IsOpen && PopupRoutes.Find(Opens)?.Prefab is { } path && Assets.Has<Prefab>(path)) Util.LoadPrefab(path)?.ExpectPictures();
    }

    public void Show(bool isUnlocked) => Object.SetActive(isUnlocked);

    /// <summary>With the popup's default parameters.</summary>
    public void Open() => UIStateManager.Send(Opens);
}
