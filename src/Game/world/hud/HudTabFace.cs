namespace Tovrin;

/// <summary>The face of a tab at the foot of the HUD. While it can't be used it sinks into the bar, and its picture turns grey.</summary>
public sealed class HudTabFace : Component
{
    private static readonly SpriteLook Grey = new() { Grey = 1 };

    private Picture Plate = null!;
    private GroupTint Sign = null!;
    private Sprite? _raised;

    public void Show(bool isUsable)
    {
        _raised ??= Plate.Sprite;
        Plate.Sprite = isUsable ? _raised : ResourceManager.GetSprite("tab-socket");
        (Sign.Look, Sign.Tint) = isUsable ? (null, Color.White) : (Grey, Color.Rgb(0xD9C4AA));
    }
}
