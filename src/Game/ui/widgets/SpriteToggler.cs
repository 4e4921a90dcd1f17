namespace Tovrin;

/// <summary>Gives a picture one sprite while it is on and another while it is off.</summary>
public class SpriteToggler : Toggler
{
    public Picture? image { get; set; }

    public Sprite? spriteOn { get; set; }

    public Sprite? spriteOff { get; set; }

    public override void Apply()
    {
        base.Apply();
        if (image != null && spriteOn != null && spriteOff != null) image.Sprite = IsOn ? spriteOn : spriteOff;
    }
}
