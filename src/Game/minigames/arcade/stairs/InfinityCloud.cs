namespace Tovrin;

/// <summary>A cloud above the roof, which drifts to and fro.</summary>
public sealed class InfinityCloud : Component
{
    private const float Reach = 2, DriftSeconds = 50;

    public List<Sprite> cloudSprites { get; set; } = [];

    /// <summary>Takes a new look, somewhere at this height.</summary>
    public void Appear(float height)
    {
        Get<SpriteRenderer>()!.Sprite = cloudSprites.Random();
        Object.LocalPosition = new Vector2(Chance.Range(-3f, 3f), height);
        Tween.StopAll(Object);
        MoveTween(isLeft: Chance.Range(0, 2) == 0);
    }

    private void MoveTween(bool isLeft) =>
        Tween.Move(Object, Object.LocalPosition with { X = isLeft ? -Reach : Reach }, DriftSeconds).With(Ease.Linear).OnEnd(() => MoveTween(!isLeft));
}
