using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// The game is drawn on a canvas of 720 x 1280 that keeps its shape in the middle of any window. Every place that the window tells
/// is led back to it by <see cref="FromWindow"/>.
/// </summary>
public static class GameView
{
    public const float Width = 720;
    public const float Height = 1280;

    private static readonly Held<float> Across = new(() => Width);
    private static readonly Held<Fit> Now = new(() => FitInto(Width, Height, 1));

    private sealed record Fit(float WindowWidth, float WindowHeight, Box Area, float Scale, float PixelsPerPoint);

    /// <summary>The whole canvas: 720 x 1280, unless a tool has widened it.</summary>
    public static Vector2 Size => new(Across.Value, Height);

    /// <summary>For a tool in a wide window, before it makes its canvases.</summary>
    public static void Widen(float width)
    {
        Across.Value = width;
        Now.Value = FitInto(Now.Value.WindowWidth, Now.Value.WindowHeight, Now.Value.PixelsPerPoint);
    }

    /// <summary>The canvas' place in the window, in window pixels.</summary>
    public static Box Area => Now.Value.Area;

    /// <summary>Window pixels for one canvas pixel.</summary>
    public static float Scale => Now.Value.Scale;

    /// <param name="point">In points, as the system counts in a window. On a Mac's sharp screen each is several pixels; elsewhere it is one.</param>
    public static Vector2 FromWindow(Vector2 point) => ((point * Now.Value.PixelsPerPoint) - new Vector2(Area.X, Area.Y)) / Scale;

    /// <param name="width">In pixels, like the height.</param>
    /// <param name="widthInPoints">0 while the window has no size.</param>
    internal static void Resize(int width, int height, int widthInPoints)
    {
        var pixelsPerPoint = widthInPoints > 0 && width > 0 ? (float)width / widthInPoints : 1;
        var now = Now.Value;
        if (now.WindowWidth != width || now.WindowHeight != height || now.PixelsPerPoint != pixelsPerPoint) Now.Value = FitInto(width, height, pixelsPerPoint);
    }

    private static Fit FitInto(float width, float height, float pixelsPerPoint)
    {
        var scale = MathF.Max(.05f, MathF.Min(width / Size.X, height / Height));
        var size = new Vector2(MathF.Round(Size.X * scale), MathF.Round(Height * scale));
        return new Fit(width, height, new Box(MathF.Floor((width - size.X) / 2), MathF.Floor((height - size.Y) / 2), size.X, size.Y), scale, pixelsPerPoint);
    }
}
