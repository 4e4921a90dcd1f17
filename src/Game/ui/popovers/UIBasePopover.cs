namespace Tovrin;

/// <summary>A small panel that explains what the player touched. <see cref="PopoverManager"/> opens and closes it.</summary>
public class UIBasePopover : Component
{
    private const float Margin = 12;
    private const float Gap = 20;
    private const float Corner = 36;

    /// <summary>The panel; without one the popover's own rectangle is meant.</summary>
    public Layout? InnerFrame { get; set; }

    public virtual void OnEnter(ITableData? tableData) { }

    public virtual void OnEnter(ITableData? tableData, bool isLastShow) { }

    public virtual void OnEnterRank(int[] arrays) { }

    public virtual void OnClose() { }

    /// <summary>Stands over the widget, or below it where there is no room, and never leaves the screen. Fill the popover first.</summary>
    public void PointAt(SceneObject widget)
    {
        Layouts.Refresh();
        PointAt(widget.Layout?.CanvasBox ?? new Box(widget.Position.X, widget.Position.Y, 0, 0));
    }

    /// <inheritdoc cref="PointAt(SceneObject)"/>
    public void PointAt(Box target)
    {
        Layouts.Refresh();
        var frame = InnerFrame ?? Object.Layout!;
        var box = frame.CanvasBox;
        var isBelow = target.Y - Gap - box.Height < Margin;
        var left = MathF.Max(Margin, MathF.Min(target.Middle.X - (box.Width / 2), Canvas.FullSize.X - Margin - box.Width));
        var top = isBelow ? MathF.Min(target.Bottom + Gap, Canvas.FullSize.Y - Margin - box.Height) : target.Y - Gap - box.Height;
        Object.Position += new Vector2(left - box.X, top - box.Y);

        if (frame.Object.Find("Tip") is not { Layout: { } tipLayout } tip) return;
        var reach = MathF.Max(0, (box.Width / 2) - Corner);
        var toTop = -box.Height - (2 * -(tipLayout.Bottom?.Pixels ?? 0)) + tipLayout.Size.Y;
        tip.LocalPosition = new Vector2(Math.Clamp(target.Middle.X - left - (box.Width / 2), -reach, reach), isBelow ? toTop : 0);
        tip.LocalRotation = isBelow ? 180 : 0;
    }
}
