namespace Tovrin;

/// <summary>A dark cover with a framed hole that closes in on a widget.</summary>
public sealed class Spotlight : Component
{
    private Mask Hole = null!;

    /// <summary>Lies around the hole; what it holds points at the widget.</summary>
    private Layout Frame = null!;

    /// <summary>The hole on the canvas.</summary>
    public Box Area { get; private set; }

    /// <summary>From the whole screen at 0 to the widget, enlarged by <paramref name="room"/>, at 1.</summary>
    public void CloseIn(SceneObject? target, float part, float room = 1)
    {
        var screen = Object.Layout!.CanvasBox;
        var goal = target.OrNull()?.Layout?.CanvasBox ?? screen;
        part = Math.Clamp(part, 0, 1);
        // Twice the screen, so that it covers all of it from any corner.
        var size = Vector2.Lerp(screen.Size * 2, goal.Size * room, part);
        var corner = goal.Middle - (size / 2);
        Area = new Box(corner.X, corner.Y, size.X, size.Y);

        var inside = corner - new Vector2(screen.X, screen.Y);
        var own = Hole.Object.Layout!.Box;
        Hole.Area = new Box(own.X + inside.X, own.Y + inside.Y, size.X, size.Y);
        Frame.Place(inside.X, inside.Y, size.X, size.Y);
    }
}
