namespace Tovrin;

/// <summary>Tiles, clips and looks by name; an unknown name gives null.</summary>
public partial class ResourceManager
{
    public const string BG_TILE = "bg_01";

    private static readonly Held<(string Name, GroundTile? Tile)> LastTile = new(static () => ("", null));

    private static readonly SpriteLook GreyScale = new() { Grey = 1 }, UIColor = new(), UnitMaterial = new(), BGMaterial = new();

    /// <summary>A map asks for the same tile many times in a row.</summary>
    public static GroundTile? GetTile(string name) => (LastTile.Value.Name == name ? LastTile.Value : LastTile.Value = (name, GroundTile.Find(name))).Tile;

    public static GroundTile? GetBlackTile() => GroundTile.Find(BG_TILE);

    public static SpriteClip? GetAnimation(string name) => Assets.Has<SpriteClip>(name) ? Assets.Load<SpriteClip>(name) : null;

    public static SpriteLook? GetMaterial(string name) => name switch
    {
        nameof(GreyScale) => GreyScale,
        nameof(UIColor) => UIColor,
        nameof(UnitMaterial) => UnitMaterial,
        nameof(BGMaterial) => BGMaterial,
        _ => null,
    };

    /// <summary>All of <see cref="Initialize"/> at once, and the clips with it.</summary>
    public static void InstantInit()
    {
        Log.Info("@@@@@@@@@@@@@@@@@@@@");
        var loading = Initialize();
        while (loading.MoveNext()) continue;
        Assets.LoadAll<SpriteClip>("");
    }
}
