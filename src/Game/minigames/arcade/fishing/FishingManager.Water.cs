namespace Tovrin;

// What is in the water. A handful of fish serves the whole depth: whoever leaves the view comes back ahead of the hook, as another.
public sealed partial class FishingManager
{
    /// <summary>No fish swims above this height.</summary>
    private const float Shallows = -30;

    private Pool eventPool = null!;
    private SceneObject trFishHolder = null!;
    private List<FishingObstacle> obstacle = [];
    private readonly List<Fish> _fishes = [];

    public SceneObject trHolder { get; set; } = null!;

    /// <summary>The water's colours from the surface down, one for each <see cref="MetresInShade"/>.</summary>
    public List<Color> Shades { get; set; } = [];

    public float MetresInShade { get; set; } = 60;

    public FishStock Stock { get; private set; } = null!;

    public IReadOnlyList<Fish> Fishes => _fishes;

    /// <summary>It lies behind the camera's way.</summary>
    public bool HasLeftView(SceneObject thing) =>
        IsIn(FISHING_STATE.OBJECT_RESET) && mainCam.ToViewport(thing.Position).Y is var seen && (IsSinking ? seen > 1.1f : seen < -0.1f);

    /// <summary>A place just ahead of the view; null when that is too near the surface.</summary>
    public Vector2? GetRespawnFishPos() =>
        mainCam.FromViewport(new Vector2(Chance.Range(0.1f, 0.9f), IsSinking ? Chance.Range(-0.5f, -0.1f) : Chance.Range(1.1f, 1.5f))) is { Y: < Shallows } place ? place : null;

    public void SupplementFish()
    {
        if (state < FISHING_STATE.RANDING && GetRespawnFishPos() is { } place) Spawn(place);
    }

    private void Gen()
    {
        eventPool.DespawnEach(_fishes);
        obstacle.ForEach(static thing => thing.Init());
        var height = Shallows;
        for (var left = UtilDunmere.DefineInt("Define_FISHING_FIRST_SPAWN"); left > 0; left--)
            Spawn(mainCam.FromViewport(new Vector2(Chance.Range(0.1f, 0.9f), 0)) with { Y = height -= Chance.Range(0.5f, 5) });
    }

    private void Spawn(Vector2 place)
    {
        var fish = eventPool.Spawn<Fish>(trFishHolder)!;
        _fishes.Add(fish);
        fish.Init(place);
    }

    private void StepWater()
    {
        var shade = Math.Clamp(Depth / MetresInShade, 0, Shades.Count - 1.001f);
        mainCam.Background = Color.Mix(Shades[(int)shade], Shades[(int)shade + 1], shade % 1);
        obstacle.ForEach(static thing => thing.OnUpdate());
        if (state == FISHING_STATE.FINISH) return;
        for (var i = _fishes.Count - 1; i >= 0; i--) _fishes[i].OnUpdate();
    }
}
