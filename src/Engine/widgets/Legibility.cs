using System.Numerics;
using System.Text.RegularExpressions;

namespace Tovrin.Engine;

/// <summary>Finds what is too small or too pale on the screen, measured at the smallest size that is played: 540 pixels wide.</summary>
public static partial class Legibility
{
    private const float SmallestWidth = 540, LeastLetter = 11, LeastTarget = 32;

    /// <summary>A letter from this size on needs less contrast.</summary>
    private const float LargeLetter = 24;

    private const float LeastContrast = 4.5f, LeastContrastOfLarge = 3;

    private static float Scale => SmallestWidth / Canvas.FullSize.X;

    public static IEnumerable<(Label Label, string Fault)> SmallLetters() =>
        from label in Labels()
        let size = SizeOf(label) * Scale
        where size < LeastLetter - 0.01f
        select (label, $"letters of {size:0.#} pixels");

    /// <summary>Amounts within sentences, where no label can tell them from a year: whoever writes the sentence separates them. A line with years says that it is no amount.</summary>
    public static IEnumerable<(Label Label, string Fault)> LongNumbers() =>
        from label in Labels()
        let number = FourDigits().Match(Tags().Replace(label.Shown, " "))
        where number.Success && !label.IsName
        select (label, $"no separators in {number.Value}");

    /// <summary>Buttons that are hard to hit.</summary>
    public static IEnumerable<(Button Button, string Fault)> SmallTargets() =>
        from canvas in Canvases.All
        where canvas.Layer != CanvasLayer.WorldLabels
        from button in canvas.Object.GetAllBelow<Button>(alsoInactive: false)
        let size = AreaOf(button.Object, button).Size * Scale
        where button.IsEnabled && MathF.Min(size.X, size.Y) is > 0 and < LeastTarget - 0.01f
        select (button, $"a target of {size.X:0} by {size.Y:0} pixels");

    /// <summary>Draws the window with its texts and without them: what differs are the letters and what lies under them.</summary>
    public static IReadOnlyList<(Label Label, string Fault)> PaleLetters(GameWindow window)
    {
        var labels = Labels().Where(static label => !IsCovered(label) && !IsFaded(label)).ToList();
        window.Draw();
        var written = Screenshot.Read();
        var tints = labels.ConvertAll(static label => label.Tint);
        foreach (var label in labels) label.Tint = label.Tint.Faded(0);
        window.Draw();
        var blank = Screenshot.Read();
        for (var i = 0; i < labels.Count; i++) labels[i].Tint = tints[i];

        var faults = new List<(Label, string)>();
        foreach (var label in labels)
        {
            var contrast = ContrastOf(label, written, blank, window.Width, window.Height);
            if (contrast < (SizeOf(label) > LargeLetter ? LeastContrastOfLarge : LeastContrast)) faults.Add((label, $"a contrast of {contrast:0.0} to 1"));
        }
        return faults;
    }

    /// <summary>The ratio by which one colour is lighter than another, from 1 to 21.</summary>
    public static float Contrast(Color a, Color b)
    {
        var (light, dark) = (Luminance(a), Luminance(b));
        if (light < dark) (light, dark) = (dark, light);
        return (light + 0.05f) / (dark + 0.05f);
    }

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Tags();

    [GeneratedRegex(@"(?<![\w.,#-])[0-9]{4,}(?![A-Za-z0-9_-])")]
    private static partial Regex FourDigits();

    private static IEnumerable<Label> Labels() =>
        from canvas in Canvases.All
        where canvas.Layer != CanvasLayer.WorldLabels
        from label in canvas.Object.GetAllBelow<Label>(alsoInactive: false)
        where label.Text.Trim().Length > 0 && label.Tint.A > 0 && label.Layout.CanvasBox is { Width: > 0, Height: > 0 }
        select label;

    /// <summary>In canvas pixels, as it is shown.</summary>
    private static float SizeOf(Label label) =>
        label.Block is LaidText text ? text.Scale * text.Style.Size * label.Layout.CanvasBox.Width / MathF.Max(1, label.Layout.Size.X) : label.FontSize;

    /// <summary>On its way in or out, or done with.</summary>
    private static bool IsFaded(Label label) => Above(label.Object).Any(static part => part.Get<GroupTint>() is { Tint.A: < 0.99f });

    /// <summary>Something that was drawn later and takes its touches lies over it, as a question does over the page that asks.</summary>
    private static bool IsCovered(Label label)
    {
        if (Touches.Find(label.Layout.CanvasBox.Middle) is not { } top || top == label.Object) return false;
        List<SceneObject> over = [.. Above(top)], under = [.. Above(label.Object)];
        if (over.Contains(label.Object) || under.Contains(top)) return false;
        var (a, b) = (over.Count - 1, under.Count - 1);
        while (a > 0 && b > 0 && over[a] == under[b]) (a, b) = (a - 1, b - 1);
        return over[a].Parent == under[b].Parent && over[a].SiblingIndex > under[b].SiblingIndex;
    }

    private static IEnumerable<SceneObject> Above(SceneObject? part)
    {
        for (; part is not null; part = part.Parent) yield return part;
    }

    /// <summary>All that brings its touches to this button.</summary>
    private static Box AreaOf(SceneObject part, Button button)
    {
        var box = part == button.Object || part.Get<Widget>() is { CatchesTouches: true } ? part.Layout?.CanvasBox ?? default : default;
        foreach (var child in part.Children)
        {
            if (!child.IsSwitchedOn || child.Get<Button>() is not null || AreaOf(child, button) is not { Width: > 0, Height: > 0 } area) continue;
            box = box.Width <= 0 || box.Height <= 0 ? area : Joined(box, area);
        }
        return box;
    }

    private static Box Joined(Box a, Box b)
    {
        var (left, top) = (MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y));
        return new Box(left, top, MathF.Max(a.Right, b.Right) - left, MathF.Max(a.Bottom, b.Bottom) - top);
    }

    /// <returns>The most there is when the text is hidden by something.</returns>
    private static float ContrastOf(Label label, Color[] written, Color[] blank, int width, int height)
    {
        const float Changed = 0.12f;
        const int Enough = 24;
        var (view, box) = (GameView.Area, SeenOf(label));
        var scale = view.Width / Canvas.FullSize.X;
        var letters = new List<(float Change, Color Ink, Color Ground)>();
        for (var y = Math.Max(0, (int)(view.Y + (box.Y * scale))); y < Math.Min(height, view.Y + (box.Bottom * scale)); y++)
            for (var x = Math.Max(0, (int)(view.X + (box.X * scale))); x < Math.Min(width, view.X + (box.Right * scale)); x++)
            {
                var (ink, ground) = (written[(y * width) + x], blank[(y * width) + x]);
                var change = MathF.Abs(ink.R - ground.R) + MathF.Abs(ink.G - ground.G) + MathF.Abs(ink.B - ground.B);
                if (change > Changed) letters.Add((change, ink, ground));
            }
        if (letters.Count < Enough) return float.MaxValue;
        if (label.IsOutlined || label.Outline > 0)
        {
            // The edge is the ground that such a letter brings along.
            var inks = letters.ConvertAll(static letter => Luminance(letter.Ink));
            inks.Sort();
            return (inks[^(1 + (inks.Count / 40))] + 0.05f) / (inks[inks.Count / 40] + 0.05f);
        }
        // Their rims are half ground: the strongest are pure ink.
        letters.Sort(static (a, b) => b.Change.CompareTo(a.Change));
        var core = letters[letters.Count / 16];
        return Contrast(core.Ink, core.Ground);
    }

    /// <summary>What masks leave of it: beyond them, other texts stand in its place. A line that a list's edge cuts in half isn't there to be read.</summary>
    private static Box SeenOf(Label label)
    {
        var whole = label.Layout.CanvasBox;
        var box = whole;
        foreach (var mask in Above(label.Object).Where(static part => part.Get<IMasking>() is not null).Select(static part => part.Layout?.CanvasBox ?? default))
        {
            var (left, top) = (MathF.Max(box.X, mask.X), MathF.Max(box.Y, mask.Y));
            box = new Box(left, top, MathF.Max(0, MathF.Min(box.Right, mask.Right) - left), MathF.Max(0, MathF.Min(box.Bottom, mask.Bottom) - top));
        }
        return box.Height < whole.Height * 0.75f ? default : box;
    }

    private static float Luminance(Color color)
    {
        static float Linear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
        return (0.2126f * Linear(color.R)) + (0.7152f * Linear(color.G)) + (0.0722f * Linear(color.B));
    }
}
