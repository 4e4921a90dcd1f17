using System.Collections;

namespace Tovrin.Workshop;

/// <summary>Replaces one tile by another on ground, blocks, roads and decoration, a few columns in each frame.</summary>
/// <param name="replaced">For each tile of the map's description what stands in its place; kept up to date.</param>
public sealed class ChangeTileEditor(GroundCells cells, Dictionary<string, string> replaced) : Component
{
    private const int Reach = 500;

    private static readonly GroundLayer[] Layers = [GroundLayer.Ground, GroundLayer.Block, GroundLayer.Road, GroundLayer.Deco];

    private Routine? _sweep;

    public string prevKey { get; set; } = "";

    public string nextKey { get; set; } = "";

    public bool IsRunning => _sweep is { IsRunning: true };

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>Hears how many cells a whole sweep has changed.</summary>
    public Action<int>? Ended { get; set; }

    public void ChangeTile()
    {
        _sweep?.Stop();
        _sweep = StartRoutine(Sweep(prevKey, nextKey));
    }

    private IEnumerator Sweep(string from, string to)
    {
        if (GroundTile.Find(to) is not { } tile) yield break;
        var (changed, visited) = (0, 0);
        for (var x = -Reach; x < Reach; x++)
        {
            for (var y = -Reach; y < Reach; y++, visited++)
                foreach (var layer in Layers)
                    if (cells[layer, x, y]?.Name == from) (cells[layer, x, y], changed) = (tile, changed + 1);
            Progress = (x + Reach + 1) / (2f * Reach);
            if (changed % 1000 == 0 || visited % 10000 == 0) yield return null;
        }
        if (changed > 0) Note(from, to);
        prevKey = nextKey = "";
        Ended?.Invoke(changed);
    }

    private void Note(string from, string to)
    {
        foreach (var (first, _) in replaced.Where(pair => pair.Value == from).ToList()) replaced[first] = to;
        replaced.TryAdd(from, to);
    }
}
