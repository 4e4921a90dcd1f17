namespace Tovrin;

/// <summary>The face of a tab at the foot of the HUD. While it can't be used it sinks into the bar, and its picture turns grey.</summary>
public sealed class HudTabFace : Component
{
    private static readonly SpriteLook Grey = new() { Grey = 1 };

    private Picture Plate = null!;
    private GroupTint Sign = null!;
    private Sprite? _raised;

    public bool IsUsable { get; set { field = value; Show(); } } = true;

    /// <summary>A tab that is new shows its best side, usable or not.</summary>
    public bool IsPresented { get; set { field = value; Show(); } }

    private void Show()
    {
        var isRaised = IsUsable || IsPresented;
        _raised ??= Plate.Sprite;
        Plate.Sprite = isRaised ? _raised : ResourceManager.GetSprite("tab-socket");
        (Sign.Look, Sign.Tint) = isRaised ? (null, Color.White) : (Grey, Color.Rgb(0xD9C4AA));
    }
}
