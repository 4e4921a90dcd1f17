namespace Tovrin.Engine;

/// <summary>Finds the labels on the screen that a player could not read well.</summary>
public static class TextFit
{
    private const float LeastScale = 0.75f;

    /// <summary>Pixels by which a text may stand out: its outline does.</summary>
    private const float Slack = 3;

    public static IEnumerable<(Label Label, string Fault)> Faults() =>
        from canvas in Canvases.All
        where canvas.Layer != CanvasLayer.WorldLabels
        from label in canvas.Object.GetAllBelow<Label>(alsoInactive: false)
        where label.Text.Trim().Length > 0 && label.Tint.A > 0 && label.Layout.Size.X > 0
        let fault = FaultOf(label)
        where fault is not null
        select (label, fault);

    private static string? FaultOf(Label label)
    {
        if (label.Block is not LaidText text) return null;
        var scale = text.Scale * text.Style.Size / label.FontSize;
        if (scale < LeastScale) return $"shrunk to {scale * 100:0}%";
        if (text.IsTorn) return "a word is torn";

        var box = label.Layout.CanvasBox;
        var zoom = box.Width / label.Layout.Size.X;
        var left = box.X + ((box.Width - (text.Size.X * zoom)) * label.Align switch { TextAlign.Left => 0, TextAlign.Middle => 0.5f, _ => 1 });
        var right = left + (text.Size.X * zoom);
        var isScrolled = label.Object.GetAbove<IMasking>() is not null;
        if (!isScrolled && Overlaps(left, right, 0, Canvas.FullSize.X) && (left < -Slack || right > Canvas.FullSize.X + Slack)) return "cut off by the screen";
        if (PlateOf(label) is not { } plate) return null;
        if (left < plate.X - Slack || right > plate.Right + Slack) return "wider than its plate";
        return !isScrolled && text.LineCount > 1 && (box.Y < plate.Y - Slack || box.Bottom > plate.Bottom + Slack) ? "higher than its plate" : null;
    }

    private static bool Overlaps(float left, float right, float from, float to) => right > from && left < to;

    /// <summary>The nearest stretched picture that the label stands on. A caption below or beside one isn't held by it.</summary>
    private static Box? PlateOf(Label label)
    {
        var box = label.Layout.CanvasBox;
        for (var above = label.Object.Parent; above is not null && above.Get<ScrollView>() is null; above = above.Parent)
            if (above.Get<Picture>() is { Sprite.IsSliced: true, Layout.CanvasBox: var plate })
                return plate.Contains(box.Middle) && box.Middle.Y < plate.Bottom - (label.FontSize / 4) ? plate : null;
        return null;
    }
}
