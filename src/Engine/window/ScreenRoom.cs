using System.Numerics;

namespace Tovrin.Engine;

/// <summary>The part of a screen that a window's content may take: no bar of the system covers it, and the window's frame has room around it.</summary>
/// <param name="Scale">How many of the screen's pixels the player's settings show for one.</param>
internal readonly record struct ScreenRoom(Box Free, float Scale)
{
    /// <summary>The largest size of the wanted proportions, at most the wanted one.</summary>
    public Vector2 Fit(Vector2 wanted)
    {
        var times = MathF.Min(Scale, MathF.Min(Free.Width / wanted.X, Free.Height / wanted.Y));
        return new(MathF.Round(wanted.X * times), MathF.Round(wanted.Y * times));
    }

    /// <summary>After a change of the screen. A size that the player pulled himself stays, unless it is too large by now.</summary>
    /// <param name="given">What the window got when the screen last changed.</param>
    public Vector2 FitAgain(Vector2 size, Vector2 given, Vector2 wanted) => size == given ? Fit(wanted) : Fit(size / Scale);

    public Vector2 Middle(Vector2 size) => Floor(Free.Middle - (size / 2));

    /// <summary>The place nearest to this one at which the whole window is seen.</summary>
    public Vector2 Nearest(Vector2 place, Vector2 size) =>
        Floor(Vector2.Max(new(Free.X, Free.Y), Vector2.Min(place, new Vector2(Free.Right, Free.Bottom) - size)));

    private static Vector2 Floor(Vector2 place) => new(MathF.Floor(place.X), MathF.Floor(place.Y));
}
