namespace Tovrin.Engine;

/// <summary>A text as quads on the letter page: all outlines first, then all fills, so that no letter covers its neighbour.</summary>
internal sealed class PreparedText(int version, float raster, LetterQuad[] quads, Color[] colors, (Sprite Sprite, Box Area)[] pictures)
{
    /// <summary>The letter page starts anew when it is full; then the text is prepared again.</summary>
    public int Version => version;

    /// <summary>Target pixels for one canvas pixel that the letters were drawn for.</summary>
    public float Raster => raster;

    public LetterQuad[] Quads => quads;

    /// <summary>The first <see cref="Edges"/> are those of outlines and shadows: a tint only fades them.</summary>
    public Color[] Colors => colors;

    public const int Edges = 2;

    public (Sprite Sprite, Box Area)[] Pictures => pictures;
}

/// <summary>In canvas pixels from the block's top left, and on the letter page.</summary>
internal struct LetterQuad
{
    public float X;
    public float Y;
    public float Width;
    public float Height;
    public LetterSpot Spot;
    public int Color;
}

/// <summary>A drawn glyph on the letter page. Left and Top lead from its origin on the baseline to its corner.</summary>
internal readonly record struct LetterSpot(ushort X, ushort Y, ushort Width, ushort Height, float Left, float Top);
