namespace Tovrin;

/// <summary>The bent pin that the player steers, in its soap bubble.</summary>
public sealed class FishingHook : Component
{
    private const float KeySpeed = 12, EdgeRoom = 0.3f;
    private const float ReadySeconds = 1.5f, HitSeconds = 0.5f;

    private SceneObject objShield = null!;
    private SceneObject Picture = null!;
    private SceneObject Sinker = null!;
    private Vector2 startPos;
    private double _readyAt;

    /// <summary>A bump would cost some of the shield.</summary>
    public bool isReady => Clock.Time >= _readyAt;

    /// <summary>Where the catch hangs, in the world.</summary>
    public Vector2 Pin => Object.Position - new Vector2(0, 0.4f);

    protected override void OnCreated() => (startPos, Object.Layer) = (Object.LocalPosition, nameof(FishingHook));

    public void Init()
    {
        Tween.StopAll(Object);
        (Object.LocalPosition, _readyAt) = (startPos, double.PositiveInfinity);
        SetShield(false);
        OffHookSprite();
    }

    public void SetShield(bool isActive)
    {
        if (objShield.IsActive && !isActive) EffectActor.PlayAt("Fx_Hit_Splash", Object.Position, 1.6f);
        objShield.SetActive(isActive);
    }

    public void OffHookSprite() => Picture.SetActive(false);

    /// <param name="justAnim">The sinker is still pulling; otherwise it lets go, and bumps count a little later.</param>
    public void OnSinker(bool justAnim)
    {
        Picture.SetActive(true);
        Sinker.SetActive(justAnim);
        if (justAnim) SetShield(true);
        else _readyAt = Clock.Time + ReadySeconds;
    }

    public void OnHit()
    {
        _readyAt = Clock.Time + HitSeconds;
        Tween.Value(1, 0, HitSeconds, left => objShield.LocalScale = Vector2.One + (new Vector2(0.35f, -0.35f) * left * MathF.Cos((1 - left) * 14)), this);
    }

    /// <summary>Follows the dragged mouse one to one, or the held keys.</summary>
    public void Steer(float sensitivityX, float halfWidth)
    {
        var keys = Held(Key.Right, Key.D) - Held(Key.Left, Key.A);
        var move = (Pointer.IsDown && !Pointer.WentDown ? Pointer.Move.X / GameView.Width * sensitivityX : 0) + (keys * KeySpeed);
        var reach = halfWidth - EdgeRoom;
        Object.LocalPosition = Object.LocalPosition with { X = Math.Clamp(Object.LocalPosition.X + (move * Clock.Delta), -reach, reach) };

        static int Held(Key arrow, Key letter) => Keyboard.IsDown(arrow) || Keyboard.IsDown(letter) ? 1 : 0;
    }
}
