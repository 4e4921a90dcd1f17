using System.Numerics;

namespace Tovrin.Engine;

/// <summary>What covers what: a popup the screen, a popover the popup, toasts and covers all of them.</summary>
public enum CanvasLayer
{
    WorldLabels,
    Screen,
    Popup,
    Popover,
    Top,
}

/// <summary>
/// The root of a tree of widgets: 720 x 1280 pixels, fitted into whatever the window is. Later canvases of a layer cover earlier ones.
/// </summary>
public sealed class Canvas : Component
{
    public static Vector2 FullSize => GameView.Size;

    private CanvasLayer _layer = CanvasLayer.Screen;
    private int _order;

    public CanvasLayer Layer
    {
        get => _layer;
        set
        {
            _layer = value;
            Canvases.Sort();
        }
    }

    /// <summary>Inside its layer; higher covers lower.</summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            Canvases.Sort();
        }
    }

    /// <summary>Nothing below it can be touched while something on it is shown.</summary>
    public bool IsModal { get; set; }

    /// <summary>Off, its widgets are seen but take no touches.</summary>
    public bool TakesTouches { get; set; } = true;

    public static Canvas Create(string name, CanvasLayer layer, int order = 0)
    {
        var canvas = new SceneObject(name).Add<Canvas>();
        (canvas.Layer, canvas.Order) = (layer, order);
        return canvas;
    }

    protected override void OnCreated()
    {
        var layout = Object.GetOrAdd<Layout>();
        layout.Pivot = Vector2.Zero;
        layout.Place(0, 0, FullSize.X, FullSize.Y);
        Touches.Start();
    }

    protected override void OnSwitchedOn() => Canvases.Add(this);

    protected override void OnSwitchedOff() => Canvases.Remove(this);
}

/// <summary>All canvases that are shown, from the lowest to the highest.</summary>
public static class Canvases
{
    private static readonly Held<List<Canvas>> Shown = new(() => []);

    public static IReadOnlyList<Canvas> All => Shown.Value;

    internal static void Add(Canvas canvas)
    {
        Shown.Value.Add(canvas);
        Sort();
    }

    internal static void Remove(Canvas canvas) => Shown.Value.Remove(canvas);

    internal static void Sort()
    {
        if (Shown.Value.Count < 2) return;
        var sorted = Shown.Value.OrderBy(canvas => canvas.Layer).ThenBy(canvas => canvas.Order).ToArray();
        Shown.Value.Clear();
        Shown.Value.AddRange(sorted);
    }

    /// <summary>Draws all widgets; the painter's space is the canvas, (0, 0) its top left.</summary>
    /// <param name="worldLabels">Also those that stand over the world.</param>
    public static void Draw(Painter painter, bool worldLabels = true)
    {
        Layouts.Refresh();
        foreach (var canvas in Shown.Value)
            if (worldLabels || canvas.Layer != CanvasLayer.WorldLabels) WidgetDrawing.Draw(painter, canvas.Object);
    }
}
