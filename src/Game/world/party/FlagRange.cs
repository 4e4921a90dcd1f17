namespace Tovrin;

/// <summary>A ring that spreads over the ground and shows how far the heroes roam.</summary>
public sealed class FlagRange : Component
{
    private const float Seconds = 0.7f;

    private SpriteRenderer Ring => Get<SpriteRenderer>()!;

    /// <param name="size">How wide it gets, in world units.</param>
    public void StartEffect(float size)
    {
        Object.LocalScale = new Vector2(size / 3);
        Ring.Tint = Color.White;
        Tween.Scale(Object, size, Seconds).With(Ease.OutQuart);
        Tween.Fade(Ring, 0, Seconds).With(Ease.InQuad).OnEnd(() => PoolManager.EffectPool.Despawn(this));
    }
}
