using System.Collections;

namespace Tovrin;

/// <summary>One chunk of a map, with the spawners that stand in it.</summary>
public sealed class MapData(int row, int column)
{
    public int Row { get; } = row;

    public int Column { get; } = column;

    /// <summary>Unique as long as a map has fewer than 1000 columns.</summary>
    public int Id => Column + (Row * 1000);

    public List<ActorSpawner> Spawners { get; } = [];

    /// <summary>Fills the chunk's spawners, except those that wait for a building.</summary>
    public void SetMapData(int level) => Routine.Start(Fill());

    private IEnumerator Fill()
    {
        ClearMap();
        yield return null;
        foreach (var spawner in Spawners.ToArray())
            if (spawner.Exists() && !spawner.WaitsForBuilding) spawner.KeepRoutine(spawner.CorSpawner, runsWhileOff: true);
    }

    public void ClearMap()
    {
        foreach (var spawner in Spawners) spawner.Clear(false);
    }

    /// <summary>A spawner whose cells reach into another chunk stays awake while that one is near.</summary>
    public void SetMapActive(bool active)
    {
        var near = MapManager.Instance.GetNearMap();
        foreach (var spawner in Spawners) spawner.SetActive(active || spawner.Maps.Exists(near.Contains));
    }
}
