namespace Tovrin;

/// <summary>The onion. One that lies still, or never finds a pocket, is launched again.</summary>
public sealed class PinballBall : Component
{
    /// <summary>To either side at the start, so that no two balls go the same way.</summary>
    private const float SideSpeed = 0.6f;

    private const float RestSpeed = 0.4f, RestSeconds = 1, LongestSeconds = 20;

    private SceneObject Picture = null!;
    private List<SpriteRenderer> Trail = [];
    private BallSolver _solver = null!;
    private Vector2 _start;
    private float _force, _rested, _rolled;
    private double _steppedAt;

    /// <summary>It has met the gate at the end of the lane.</summary>
    public event Action? OnGetBonusHandler;

    public float Radius { get; set; } = 0.4f;

    public float Mass { get; set; } = 1.5f;

    public float Gravity { get; set; } = 13;

    public float Drag { get; set; }

    public bool IsRolling { get; private set; }

    /// <summary>Since it was last reset.</summary>
    public int Launches { get; private set; }

    public void Init(SceneObject table)
    {
        _start = Object.LocalPosition;
        _solver = new BallSolver(table, Radius) { Gravity = Gravity, Drag = Drag, Touched = OnTouched };
    }

    /// <param name="launchForce">Acts for one step of the physics.</param>
    public void LaunchBallUpwards(float launchForce)
    {
        (_force, _rested, _rolled, IsRolling) = (launchForce, 0, 0, true);
        Launches++;
        Object.LocalPosition = _start;
        foreach (var dot in Trail) dot.Object.LocalPosition = Vector2.Zero;
        _solver.Put(_start, new Vector2(Chance.Range(-SideSpeed, SideSpeed), launchForce * Clock.PhysicsSeconds / Mass));
    }

    /// <summary>Back in the lane.</summary>
    public void ResetBall()
    {
        Tween.StopAll(Object);
        (IsRolling, Launches, Object.LocalPosition, Object.LocalScale) = (false, 0, _start, Vector2.One);
    }

    /// <summary>Goes down a sock, and is out of play.</summary>
    public void Sink(Vector2 pocket)
    {
        IsRolling = false;
        Tween.Move(Object, pocket - new Vector2(0, 0.5f), 0.2f);
        Tween.Scale(Object, 0, 0.25f).With(Ease.InQuad);
    }

    protected override void OnPhysicsStep()
    {
        if (!IsRolling) return;
        _solver.Step(Clock.PhysicsSeconds);
        _steppedAt = Math.Clamp(_steppedAt + Clock.PhysicsSeconds, Clock.Time - Clock.PhysicsSeconds, Clock.Time);
        _rolled += Clock.PhysicsSeconds;
        _rested = _solver.Speed.Length() < RestSpeed ? _rested + Clock.PhysicsSeconds : 0;
        // With the same force it would go the same way again.
        if (IsRolling && (_rested >= RestSeconds || _rolled >= LongestSeconds)) LaunchBallUpwards(_force * Chance.Range(1.01f, 1.1f));
    }

    /// <summary>Pictures come more often than steps: it is drawn between its last two places.</summary>
    protected override void OnLateStep()
    {
        foreach (var dot in Trail) dot.Object.SetActive(IsRolling);
        if (!IsRolling) return;
        var place = Vector2.Lerp(_solver.Before, _solver.Place, Math.Clamp((float)(Clock.Time - _steppedAt) / Clock.PhysicsSeconds, 0, 1));
        Picture.LocalRotation -= float.RadiansToDegrees((place.X - Object.LocalPosition.X) / Radius);
        for (var i = Trail.Count - 1; i >= 0; i--)
            Trail[i].Object.LocalPosition = (i == 0 ? Vector2.Zero : Trail[i - 1].Object.LocalPosition) + Object.LocalPosition - place;
        Object.LocalPosition = place;
    }

    private void OnTouched(BallShape shape)
    {
        if (shape.Tag == "Respawn") OnGetBonusHandler?.Invoke();
        if (shape.Tag is "Respawn" or "Finish") SoundManager.OnPlay("SOUND_EVENT_PINBALL_0001");
    }
}
