namespace Tovrin;

/// <summary>A bumper: it throws the ball back, bulges, and may show the hits so far as pips.</summary>
public sealed class BallBounce : Component
{
    private SceneObject Picture = null!;
    private SceneObject? LockObj = null;
    private List<SpriteRenderer> roundObjects = [];
    private Vector2 originalScale;

    public event Action<Vector2>? OnEnterBounceHandler;

    /// <summary>As a share of its size.</summary>
    public float targetScale { get; set; } = 1.18f;

    /// <summary>Of each half of the bulge.</summary>
    public float duration { get; set; } = 0.1f;

    public Color defaultColor { get; set; } = Color.White;

    public Color DamageColor { get; set; } = Color.White;

    protected override void OnCreated()
    {
        originalScale = Picture.LocalScale;
        Get<BallShape>()!.Touched = OnEnterTrigger;
    }

    public void OnEnterTrigger()
    {
        if (!Object.GetAbove<PinballManager>()!.IsMaxBounce()) StartScaleTween();
        OnEnterBounceHandler?.Invoke(Object.Position);
    }

    public void StartScaleTween()
    {
        Tween.StopAll(Picture);
        Picture.LocalScale = originalScale;
        Tween.Scale(Picture, originalScale * targetScale, duration).Repeat(2, backAndForth: true);
    }

    public void ResetObject()
    {
        SetPrograss(0);
        LockObj?.SetActive(false);
    }

    public void SetLock() => LockObj?.SetActive(true);

    public void SetPrograss(int value)
    {
        foreach (var (i, pip) in roundObjects.Index()) pip.Tint = i < value ? DamageColor : defaultColor;
    }
}
