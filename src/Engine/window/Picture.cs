namespace Tovrin.Engine;

/// <summary>What a drawn frame consists of: layers, from the lowest order to the highest, on the canvas of 720 x 1280.</summary>
public static class Picture
{
    public const int World = 0;
    public const int Screen = 100;
    public const int Popup = 200;
    public const int Popover = 300;

    private static readonly Held<List<Layer>> Layers = new(() => []);

    private sealed record Layer(int Order, Action<Painter> Draw)
    {
        public bool Failed { get; set; }
    }

    /// <summary>Among equal orders the later one covers the earlier.</summary>
    public static void AddLayer(int order, Action<Painter> draw)
    {
        var layers = Layers.Value;
        var at = layers.FindIndex(layer => layer.Order > order);
        layers.Insert(at < 0 ? layers.Count : at, new Layer(order, draw));
    }

    public static void RemoveLayer(Action<Painter> draw) => Layers.Value.RemoveAll(layer => layer.Draw == draw);

    internal static void Draw(Painter painter)
    {
        var layers = Layers.Value;
        for (var i = 0; i < layers.Count; i++)
        {
            try
            {
                layers[i].Draw(painter);
            }
            catch (Exception error)
            {
                // The next picture fails the same way: one report is enough.
                if (!layers[i].Failed) Faults.Report(error, "Drawing");
                layers[i].Failed = true;
            }
        }
    }
}
