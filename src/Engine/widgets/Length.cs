/*
 * Parses a widget's length from text into fixed pixels plus a share, which Of turns into pixels
 * once the parent's size is given.
 */
using System.Globalization;

namespace Tovrin.Engine;

/// <summary>A length among widgets: pixels, a share of the parent, or both ("24", "50%", "50%-12").</summary>
public readonly record struct Length(float Pixels, float Share = 0)
{
    public static implicit operator Length(float pixels) => new(pixels);

    public float Of(float whole) => Pixels + (Share * whole);

    public static bool TryParse(ReadOnlySpan<char> text, out Length length)
    {
        length = default;
        text = text.Trim();
        var share = 0f;
        // "50%-12" splits into 50 and "-12", whose sign stays with the number: pixels -12, share
        // 0.5, so 88 of a whole of 200.
        var percent = text.IndexOf('%');
        if (percent >= 0)
        {
            if (!Number(text[..percent], out share)) return false;
            text = text[(percent + 1)..].Trim();
            if (text.Length == 0)
            {
                length = new Length(0, share / 100);
                return true;
            }
        }
        if (!Number(text, out var pixels)) return false;
        length = new Length(pixels, share / 100);
        return true;
    }

    /// <summary>
    /// Invariant culture keeps "." the decimal sign on every system.
    /// </summary>
    private static bool Number(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
