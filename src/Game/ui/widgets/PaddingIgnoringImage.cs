namespace Tovrin;

/// <summary>Fills its rectangle with the visible part of a drawing, whatever empty margin was around that.</summary>
public class PaddingIgnoringImage : Picture
{
    // The atlas keeps no margins, so a picture that is stretched has none.
    public PaddingIgnoringImage() => IsStretched = true;

    public bool preserveAspect { get => !IsStretched; set => IsStretched = !value; }
}
