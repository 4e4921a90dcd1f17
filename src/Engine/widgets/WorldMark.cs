using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Keeps a widget over something in the world: names, bars, speech.</summary>
public sealed class WorldMark : Component
{
    /// <summary>Pixels between a mark and the buttons, where badges and names stand out.</summary>
    private const float Air = 10;

    private const float FarthestAside = 280;

    /// <summary>The widget stays where it was when this is gone.</summary>
    [ByCode]
    public SceneObject? Target { get; set; }

    /// <summary>From the target's place, in world units.</summary>
    public Vector2 Above { get; set; }

    /// <summary>Grows and shrinks with the zoom, from this half height of the view on; 0 = never.</summary>
    public float FullSizeAt { get; set; }

    /// <summary>While its target is in view, the widget keeps so many pixels from the sides and from the top.</summary>
    public Vector2 Inside { get; set; }

    /// <summary>It steps aside for the buttons of the HUD, or down below them, whichever is nearer, until its target is well behind them.</summary>
    public bool KeepsClear { get; set; }

    private Vector2 _aside;
    private bool _isNew;

    protected override void OnSwitchedOn() => (_aside, _isNew) = (new Vector2(float.NaN), true);

    protected internal override void OnLateStep()
    {
        if (!Target.Exists() || WorldCamera.Main is not { } camera) return;
        // Its place counts from where the layout puts it, and depends on its size.
        if (_isNew) Layouts.Refresh();
        _isNew = false;
        Object.Position = camera.ToCanvas(Target.Position + Above);
        if (FullSizeAt > 0) Object.LocalScale = new Vector2(FullSizeAt / camera.HalfHeight);
        if (Inside != Vector2.Zero) KeepInside();
        if (KeepsClear) StepAside();
    }

    private void StepAside()
    {
        var wanted = Vector2.Zero;
        if (Body(Object) is { } body)
        {
            var whole = body.CanvasBox;
            // A button may stand on its upper edge.
            var top = body.Object.Children.Where(static child => child.IsSwitchedOn).Select(static child => child.Layout?.CanvasBox.Y ?? float.MaxValue).Append(whole.Y).Min();
            foreach (var part in KeepOut.All)
            {
                var box = new Box(whole.X + wanted.X, top + wanted.Y, whole.Width, whole.Bottom - top);
                if (part.Object.Layout is not { CanvasBox: { Width: > 0 } column } || column.Y - Air > box.Bottom || column.Bottom + Air < box.Y) continue;
                var aside = column.Middle.X < GameView.Width / 2 ? MathF.Max(column.Right + Air - box.X, 0) : MathF.Min(column.X - Air - box.Right, 0);
                var down = column.Bottom + Air - box.Y;
                wanted += down < MathF.Abs(aside) ? new Vector2(0, down) : new Vector2(aside, 0);
            }
        }
        wanted = Vector2.Clamp(wanted, new Vector2(-FarthestAside), new Vector2(FarthestAside));
        _aside = float.IsNaN(_aside.X) ? wanted : Vector2.Lerp(_aside, wanted, MathF.Min(Clock.Delta * 10, 1));
        Object.Position += _aside;
    }

    /// <summary>Many marks are a mere point, with what is seen around it.</summary>
    private static Layout? Body(SceneObject part)
    {
        if (part.Layout is { Size: { X: > 0, Y: > 0 } } layout) return layout;
        foreach (var child in part.Children)
            if (child.IsSwitchedOn && Body(child) is { } body) return body;
        return null;
    }

    private void KeepInside()
    {
        var (place, box, scale) = (Object.Position, Object.Layout!.Box, Object.LocalScale.X);
        var (left, right, top) = (Inside.X - (box.X * scale), GameView.Width - Inside.X - (box.Right * scale), Inside.Y - (box.Y * scale));
        if (place.X < 0 || place.X > GameView.Width || place.Y < 0 || left > right) return;
        Object.Position = new Vector2(Math.Clamp(place.X, left, right), MathF.Max(place.Y, top));
    }
}
