using Tovrin;

namespace LevelDesign;

/// <summary>The first camp: its fire stays where the map's description puts it, its cells can be painted.</summary>
public sealed class LevelDesignBonfire(Vector3Int fire) : LevelDesignMarker
{
    public override Color Tile => Color.Rgb(0xA95FE8);

    public override Vector3Int? Anchor => fire;

    protected override void OnStart()
    {
        SetIcon(ResourceManager.GetSprite("i-camping"));
        PlaceIcon();
    }
}
