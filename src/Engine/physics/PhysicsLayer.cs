namespace Tovrin.Engine;

/// <summary>Names of layers as bits, so that a query can ask for several at once.</summary>
public static class PhysicsLayer
{
    private static readonly Held<Dictionary<string, int>> Bits = new(() => new() { ["Default"] = 1 });

    public const int All = -1;

    public static int Mask(string layer)
    {
        var bits = Bits.Value;
        if (bits.TryGetValue(layer, out var mask)) return mask;
        if (bits.Count == 32) throw new InvalidOperationException($"No room for another layer: {layer}");
        return bits[layer] = 1 << bits.Count;
    }

    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= Mask(layer);
        return mask;
    }
}
