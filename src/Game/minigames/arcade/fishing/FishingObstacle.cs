namespace Tovrin;

/// <summary>Pondweed or a sunken boot on the bank. It is only seen, and comes round again.</summary>
public sealed class FishingObstacle : Component
{
    private Vector2 startPos;

    public List<Sprite> Sprites { get; set; } = [];

    protected override void OnCreated() => startPos = Object.LocalPosition;

    public void Init() => Object.LocalPosition = startPos;

    public void OnUpdate()
    {
        var pond = FishingManager.Instance;
        if (!pond.HasLeftView(Object)) return;
        var height = pond.mainCam.FromViewport(new Vector2(0, pond.IsSinking ? Chance.Range(-0.4f, -0.2f) : Chance.Range(1.2f, 1.4f))).Y;
        // Nothing grows above the water.
        if (height >= 0) return;
        Object.Position = Object.Position with { Y = height };
        Get<SpriteRenderer>()!.Sprite = Sprites.Random();
    }
}
