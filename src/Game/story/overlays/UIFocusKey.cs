namespace Tovrin;

/// <summary>Marks a button that lessons and hints can point at. It stands on the button or above it.</summary>
public sealed class UIFocusKey : Component
{
    private static readonly Held<List<UIFocusKey>> Shown = new(static () => []);

    public string Key { get; set; } = "";

    /// <summary>Tells markers of the same key apart: the key of what a cell shows.</summary>
    public string DetailKey { get; set; } = "";

    /// <summary>Without one, the first button on or below its object.</summary>
    public Button? UIButtonBase { get => field.OrNull() ?? Object.GetBelow<Button>(); set; }

    /// <summary>Screens turn it off on cells that must not be chosen.</summary>
    public bool IsUsable { get; set; } = true;

    /// <summary>The first marker on the screen with this key; without a detail, whatever its own is.</summary>
    public static UIFocusKey? Find(string key, string? detailKey = null) =>
        Shown.Value.Find(marker => marker.IsUsable && marker.Key == key && (string.IsNullOrEmpty(detailKey) || marker.DetailKey == detailKey));

    public void ForceUpdateButtonBase(SceneObject target) => UIButtonBase = target.GetBelow<Button>();

    protected override void OnSwitchedOn() => Shown.Value.Add(this);

    protected override void OnSwitchedOff() => Shown.Value.Remove(this);
}
