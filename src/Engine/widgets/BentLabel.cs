using System.Globalization;
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>One line of plain text on an arch, as over a gate. Each letter leans with the curve.</summary>
public sealed class BentLabel : Label
{
    private readonly List<(TextBlock Edge, TextBlock Face, Matrix3x2 Place)> _letters = [];
    private TextBlock? _bent;

    /// <summary>How many pixels the middle stands above the ends; below 0 it hangs.</summary>
    public float Rise
    {
        get;
        set
        {
            field = value;
            _bent = null;
        }
    } = 25;

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Text.Length == 0) return;
        if (_bent != Block) Bend(_bent = Block);
        var line = Matrix3x2.CreateTranslation(TopLeft(box)) * place;
        var tint = Tint * shade.Tint;
        // All edges first, or each would bite into the letter before it.
        foreach (var (edge, _, at) in _letters) painter.Draw(edge, at * line, -edge.Size / 2, tint);
        foreach (var (_, face, at) in _letters) painter.Draw(face, at * line, -face.Size / 2, tint);
    }

    private void Bend(TextBlock flat)
    {
        _letters.Clear();
        var style = Edged(Style with { Size = FontSize * MathF.Min(1, flat.Size.X / MathF.Max(1, Natural.Size.X)) });
        for (int start = 0, length; start < Shown.Length; start += length)
        {
            length = StringInfo.GetNextTextElementLength(Shown, start);
            var letter = Shown.Substring(start, length);
            var x = (flat.PlaceOf(start).X + flat.PlaceOf(start + length).X) / 2;
            var part = x / flat.Size.X;
            var lean = MathF.Atan(4 * Rise * ((2 * part) - 1) / flat.Size.X);
            var place = Matrix3x2.CreateRotation(lean) * Matrix3x2.CreateTranslation(x, (flat.Size.Y / 2) - (4 * Rise * part * (1 - part)));
            _letters.Add((Texts.Make(letter, style, TextAlign.Left), Texts.Make(letter, style with { Outline = 0, Shadow = 0 }, TextAlign.Left), place));
        }
    }
}
