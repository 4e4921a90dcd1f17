/*
 * Uncovers a list of fogged cells in a coroutine that withholds hero control until the cells are
 * cleared, the fog effect is removed and the callback has run.
 */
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
        // Average throws on an empty list, so the flying sheet is skipped then; the callback still
        // runs and control still comes back.
        if (cells.Count > 0 && WorldCamera.Main is { } camera)
        {
            var middle = GetCellPosition((int)cells.Average(cell => cell.x), (int)cells.Average(cell => cell.y));
            // Normalizing a zero vector gives NaN, so a camera exactly on the middle uses UnitY
            // instead.
            FlyingSheet.Lift(Ground, cells.Select(cell => (cell.x, cell.y)), middle == camera.Object.Position ? Vector2.UnitY : Vector2.Normalize(middle - camera.Object.Position));
        }
        for (var i = 0; i < cells.Count; i++)
        {
            Cells[GroundLayer.Fog, cells[i].x, cells[i].y] = null;
            // The first pause comes at index 0: 1200 cells pause after indices 0, 500 and 1000.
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
