/*
 * Keeps the list of cells that a spawner or the camp covers, and draws them as coloured tiles with
 * one icon. OnCreated builds the two child objects, "Cells" and "Icon", and has to run before
 * cells are added or the selection is set. AddTile and RemoveTile change the list and then go
 * through Paint, which also moves the icon to the current Anchor.
 */
using Tovrin;
using Tovrin.Workshop;

namespace LevelDesign;

/// <summary>Something on the map that covers cells, and shows them with an icon.</summary>
public abstract class LevelDesignMarker : Component
{
    private const float IconSize = 2.6f;

    private static readonly Color Faint = Color.White.Faded(0.4f), Strong = Color.White.Faded(0.85f);

    /// <summary>Cells of the map; x is never below 0, y never above.</summary>
    public List<Vector3Int> IncludeTiles { get; } = [];

    /// <summary>Where cell (0, 0, 0) lies on its own layer.</summary>
    public Vector3Int DefaultTile { get; } = new(1, 1, 1);

    public TileMarks Tilemap { get; private set; } = null!;

    public SpriteRenderer? IconImg { get; private set; }

    public abstract Color Tile { get; }

    public bool IsSelected
    {
        set => Tilemap.Tint = value ? Strong : Faint;
    }

    /// <summary>The cell on which the icon stands.</summary>
    public virtual Vector3Int? Anchor => IncludeTiles.Count > 0 ? IncludeTiles[0] : null;

    public void SetIcon(Sprite? sprite)
    {
        IconImg ??= UtilDunmere.GetComponentAll<SpriteRenderer>(Object);
        if (IconImg is null || sprite is null) return;
        IconImg.Sprite = sprite;
        // Scales the longer side to IconSize: a sprite of 200 by 100 pixels at 100 pixels per unit
        // gets 2.6 * 100 / 200 = 1.3, and is 2.6 units wide.
        IconImg.Object.LocalScale = new Vector2(IconSize * sprite.PixelsPerUnit / MathF.Max(sprite.Width, sprite.Height));
    }

    public void AddTile(Vector3Int tile)
    {
        if (tile.X < 0 || tile.Y > 0) return;
        if (!IncludeTiles.Contains(tile)) IncludeTiles.Add(tile);
        // A cell already in the list is painted again too; ChangeType relies on this to recolour.
        Paint(tile, Tile);
    }

    public void RemoveTile(Vector3Int tile)
    {
        // Removing the first cell makes the next one the default Anchor, so the icon moves there.
        IncludeTiles.Remove(tile);
        Paint(tile, null);
    }

    protected override void OnCreated()
    {
        Tilemap = new SceneObject("Cells", Object) { LocalPosition = -GroundCells.PlaceOf(DefaultTile.X, DefaultTile.Y) }.Add<TileMarks>();
        IsSelected = false;
        new SceneObject("Icon", Object).Add<SpriteRenderer>().DrawLayer = DrawLayer.Labels;
    }

    protected void PlaceIcon()
    {
        var icon = Object.Find("Icon")!;
        icon.SetActive(Anchor is not null);
        if (Anchor is { } cell) icon.LocalPosition = GroundCells.PlaceOf(cell.X, cell.Y);
    }

    private void Paint(Vector3Int cell, Color? tile)
    {
        // Cell (3, -2, 0) is painted at (4, -1, 1); the opposite shift of the "Cells" object in
        // OnCreated makes up for x and y.
        Tilemap.SetTile(new Vector3Int(DefaultTile.X + cell.X, DefaultTile.Y + cell.Y, DefaultTile.Z + cell.Z), tile);
        PlaceIcon();
    }
}
