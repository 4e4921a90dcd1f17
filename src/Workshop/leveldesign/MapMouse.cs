using LevelDesign;

namespace Tovrin.Workshop;

public enum MapTool { Select, Add, Paint, Erase }

/// <summary>What the mouse does on the map. A drag moves the view unless it paints; with the right button it always does.</summary>
public sealed class MapMouse(EditedMap map, WorldCamera camera) : Component, ITouchable
{
    private const float Nearest = 6, Farthest = 48, ZoomStep = 0.85f;

    public MapTool Tool { get; set; }

    public LevelDesignMarker? Selected { get; private set; }

    /// <summary>Hears each new selection.</summary>
    public Action? Changed { get; set; }

    private bool Paints => Tool is MapTool.Paint or MapTool.Erase && Selected is not null;

    public Vector3Int CellAt(Vector2 place)
    {
        var (x, y) = GroundCells.CellAt(camera.ToWorld(place));
        return new Vector3Int(x, y, 0);
    }

    public void Select(LevelDesignMarker? marker)
    {
        // Without cells it could never be found again.
        if (Selected != marker && Selected is LevelDesignSpawner { IncludeTiles.Count: 0 } empty) map.Delete(empty);
        Selected?.IsSelected = false;
        (Selected = marker)?.IsSelected = true;
        Changed?.Invoke();
    }

    public void OnPress(Touch touch)
    {
        if (Paints) Paint(touch.Place);
    }

    public void OnClick(Touch touch)
    {
        var cell = CellAt(touch.Place);
        if (Tool == MapTool.Add && map.Has(cell))
        {
            Tool = MapTool.Paint;
            Select(map.AddSpawner(cell));
        }
        else if (!Paints)
        {
            // Where several lie on one cell, each click takes the next.
            var here = map.At(cell);
            Select(here.Count == 0 ? null : here[(here.FindIndex(marker => marker == Selected) + 1) % here.Count]);
        }
    }

    public bool TakesDrag(Vector2 direction) => true;

    public void OnDrag(Touch touch)
    {
        if (!Paints) Pan(touch.Move);
        else
        {
            // A quick hand skips no cell.
            var steps = MathF.Ceiling(touch.Move.Length() / 4);
            for (var step = 1; step <= steps; step++) Paint(touch.Place - (touch.Move * (1 - (step / steps))));
        }
    }

    /// <summary>What lies under the pointer stays there.</summary>
    public bool OnWheel(float notches)
    {
        var held = camera.ToWorld(Pointer.Place);
        camera.HalfHeight = Math.Clamp(camera.HalfHeight * MathF.Pow(ZoomStep, notches), Nearest, Farthest);
        camera.Object.Position += held - camera.ToWorld(Pointer.Place);
        return true;
    }

    protected override void OnCreated() => Touches.World = this;

    protected override void OnStep()
    {
        if (Pointer.IsRightDown && !Pointer.RightWentDown) Pan(Pointer.Move);
    }

    private void Pan(Vector2 move) => camera.Object.Position += camera.ToWorld(Vector2.Zero) - camera.ToWorld(move);

    private void Paint(Vector2 place)
    {
        var cell = CellAt(place);
        if (Tool == MapTool.Erase) Selected!.RemoveTile(cell);
        else if (map.Has(cell) && Touches.Find(place) is null) Selected!.AddTile(cell);
    }
}
