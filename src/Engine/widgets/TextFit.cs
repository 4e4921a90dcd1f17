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
        let fault = FaultOf(label) ?? FaultOfHolders(label)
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

    /// <summary>A plate or a row grows with its labels, so each of them fits while the whole runs over.</summary>
    private static string? FaultOfHolders(Label label)
    {
        for (var holder = label.Object.Parent; holder?.Layout is { } layout && holder.Get<ScrollView>() is null; holder = holder.Parent)
        {
            if (holder.Get<Stack>() is { IsRow: true } && RimCrossed(RowOf(holder), holder) is { } edge) return $"its row leaves {edge}";
            var grows = layout.Width is null && (layout.Left is null || layout.Right is null);
            if (grows && holder.Get<Picture>() is { Sprite.IsSliced: true } && RimCrossed(layout.CanvasBox, holder) is { } rim) return $"its plate leaves {rim}";
        }
        return null;
    }

    /// <summary>As wide as its parts are: a row of a given width doesn't grow when they need more.</summary>
    private static Box RowOf(SceneObject row)
    {
        var box = row.Layout!.CanvasBox;
        var parts = row.Children.Where(child => child.IsSwitchedOn && child.Layout is { Apart: false, Size.X: > 0 }).Select(child => child.Layout!.CanvasBox).DefaultIfEmpty(box).ToList();
        var left = parts.Min(part => part.X);
        return new Box(left, box.Y, parts.Max(part => part.Right) - left, box.Height);
    }

    /// <summary>The first thing around it that it runs out of sideways. A badge on a panel's upper or lower edge isn't held by that panel.</summary>
    private static string? RimCrossed(Box box, SceneObject holder)
    {
        bool RunsOver(float from, float to) => Overlaps(box.X, box.Right, from, to) && (box.X < from - Slack || box.Right > to + Slack);
        for (var above = holder; above is not null; above = above.Parent)
        {
            if (above.Get<ScrollView>() is { } list) return !list.IsHorizontal && above.Layout!.CanvasBox is var view && RunsOver(view.X, view.Right) ? "its list" : null;
            if (PanelOf(above) is { } panel && box.Y >= panel.Y - Slack && box.Bottom <= panel.Bottom + Slack && RunsOver(panel.X, panel.Right)) return $"the panel {above.Name}";
            // What slides in, follows somebody in the field or lies on a map that is dragged crosses rims on purpose.
            if (above.LocalPosition.X != 0 || above.Get<Mask>() is not null) return null;
        }
        return RunsOver(0, Canvas.FullSize.X) ? "the screen" : null;
    }

    /// <summary>Its own stretched picture, or the one that a window lays behind its content.</summary>
    private static Box? PanelOf(SceneObject widget) =>
        widget.Children.Where(child => child.IsSwitchedOn && child.Layout is { Apart: true, Left: not null, Right: not null, Top: not null, Bottom: not null }).Prepend(widget)
            .FirstOrDefault(part => part.Get<Picture>() is { Sprite.IsSliced: true })?.Layout?.CanvasBox;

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
