using System.Globalization;

namespace Tovrin.Engine;

/// <summary>A colour with parts from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Yellow = Rgb(0xFFEB04);

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Rgb(uint value, float alpha = 1) =>
        new(((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f, alpha);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length > 0 && text[0] == '#') text = text[1..];
        if (text.Length is not (6 or 8) ||
            !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        color = text.Length == 6 ? Rgb(value) : Rgb(value >> 8, (value & 255) / 255f);
        return true;
    }

    public Color Faded(float alpha) => this with { A = alpha };

    /// <summary>As bright as its hue can be.</summary>
    public Color AtFullLight() => MathF.Max(R, MathF.Max(G, B)) is > 0 and var most ? new(R / most, G / most, B / most, A) : this;

    public static Color Mix(Color from, Color to, float part) => new(
        from.R + ((to.R - from.R) * part),
        from.G + ((to.G - from.G) * part),
        from.B + ((to.B - from.B) * part),
        from.A + ((to.A - from.A) * part));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>"RRGGBB", as the colour tags of texts have it.</summary>
    public string ToHex() => string.Create(CultureInfo.InvariantCulture, $"{Part(R):X2}{Part(G):X2}{Part(B):X2}");

    private static int Part(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}

/// <summary>Whatever can be tinted and faded: sprites, pictures, texts.</summary>
public interface ITinted
{
    Color Tint { get; set; }
}
