using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// A text laid out for drawing: lines broken, tags read, glyphs placed. Tags: &lt;color=#RRGGBB&gt;, &lt;size=20&gt;, &lt;b&gt;, &lt;u&gt;,
/// &lt;link=id&gt;, &lt;sprite=name&gt;. Make it once and keep it: drawing it again costs next to nothing.
/// </summary>
public abstract class TextBlock
{
    /// <summary>The longest line and the height of all lines, in canvas pixels.</summary>
    public Vector2 Size { get; protected init; }

    public int LineCount { get; protected init; }

    /// <summary>The link under a point (from the block's top left), or null.</summary>
    public abstract string? LinkAt(Vector2 point);

    /// <summary>
    /// Left edge of the character at this index of the text, at the top of its line, for carets and selections.
    /// </summary>
    public abstract Vector2 PlaceOf(int index);

    /// <summary>The index of the character nearest to a point.</summary>
    public abstract int IndexAt(Vector2 point);
}
