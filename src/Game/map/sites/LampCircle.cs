namespace Tovrin;

/// <summary>The dark lamp of a fog site in its ring of light. Once it is lit, the light gathers, and runs out over the ground as the sheet lifts.</summary>
public sealed class LampCircle : Component
{
    private const float GatherSeconds = 0.9f;
    private const float SpreadSeconds = 0.9f;

    private SceneObject Unlit = null!;
    private SpriteRenderer Ring = null!;
    private SpriteRenderer Rays = null!;

    public bool IsFlaring { get; private set; }

    public void Show(bool shown)
    {
        Tween.StopAll(this);
        IsFlaring = false;
        Object.SetActive(shown);
        Unlit.SetActive(true);
        Set(1, 0, 0.9f);
    }

    public void Flare()
    {
        IsFlaring = true;
        Unlit.SetActive(false);
        Tween.Value(0, 1, GatherSeconds, part => Set(1 - (0.6f * part), part, 1), this).With(Ease.InSine).OnEnd(() =>
            Tween.Value(0, 1, SpreadSeconds, part => Set(0.4f + (7 * part), 1 + part, 1 - part), this).With(Ease.OutCubic).OnEnd(() => IsFlaring = false));
    }

    private void Set(float ring, float rays, float opacity)
    {
        Ring.Object.LocalScale = new Vector2(ring);
        Ring.Tint = Ring.Tint.Faded(opacity);
        Rays.Object.LocalScale = new Vector2(rays);
        Rays.Object.LocalRotation = rays * 50;
        Rays.Tint = Rays.Tint.Faded(opacity * 0.8f);
    }
}
