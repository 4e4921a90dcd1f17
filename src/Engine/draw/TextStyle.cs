namespace Tovrin.Engine;

/// <summary>How a text looks. Sizes are canvas pixels.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 22;

    public Color Fill { get; init; } = Color.White;

    /// <summary>Width of the dark edge around the letters; 0 for texts on cream.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = Color.Rgb(0x3A2416);

    public float Shadow { get; init; }

    /// <summary>Distance between two lines; 0 = the font's own.</summary>
    public float LineHeight { get; init; }
}

public enum TextAlign
{
    Left,
    Middle,
    Right,
}
