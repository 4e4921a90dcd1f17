using System.Collections;

namespace Tovrin;

public sealed partial class MapGenerator
{
    private const int CellsPerFrame = 500;

    /// <summary>Takes the dust sheet off these cells, while the party stands and watches.</summary>
    public void RemoveFog(List<SerializeVector3Int> cells, Action? onComplete) => StartRoutine(CorRemoveFog(cells, onComplete));

    private IEnumerator CorRemoveFog(List<SerializeVector3Int> cells, Action? onComplete)
    {
        HeroManager.Instance.Control = false;
        for (var i = 0; i < cells.Count; i++)
        {
            Cells[GroundLayer.Fog, cells[i].x, cells[i].y] = null;
            if (i % CellsPerFrame == 0) yield return null;
        }
        MapManager.Instance.RemoveFogEffect(cells);
        yield return null;
        onComplete?.Invoke();
        HeroManager.Instance.Control = true;
        CameraManager.Instance.ResetActive();
        yield return null;
    }
}
