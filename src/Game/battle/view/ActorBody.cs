namespace Tovrin;

/// <summary>
/// The view of an actor: pictures, collider, animation, and for units the feet. The actor's logic calls these operations without
/// knowing the kind of body; whoever has nothing to show leaves them as they are.
/// </summary>
public abstract class ActorBody : Component
{
    public Actor? Actor { get; set; }

    public Collider? Collider { get; set; }

    /// <summary>The middle of the body, turned by <see cref="CenterLookAt"/>.</summary>
    public SceneObject? Center { get; set; }

    /// <summary>Where shots leave.</summary>
    public SceneObject? Shoot { get; set; }

    public TEAM Team { get; set; }

    public Vector2 LocalOrigin { get; protected set; }

    public bool IsAttack { get; set; }

    /// <summary>Set by a hit; the behaviour tree reads and clears it.</summary>
    public bool IsDamaged { get; set; }

    /// <summary>Where the body looks, of length 1.</summary>
    public Vector2 Forward { get; protected set; } = -Vector2.UnitX;

    /// <summary>The middle of what is seen of it: where hits are shown.</summary>
    public virtual Vector2 Heart => (Center ?? Object).Position;

    /// <summary>How much wider than an ordinary figure it is, from its middle: reaches are measured from there.</summary>
    public virtual float Girth => 0;

    protected override void OnCreated() => LocalOrigin = Object.LocalPosition;

    public virtual void SetDirection(bool left) { }

    /// <param name="onEvent">At each hit of the animation, with its length.</param>
    /// <param name="onEndEvent">Once, when the attack has ended.</param>
    public virtual bool OnAttack(Action<float>? onEvent, Action? onEndEvent) => true;

    public virtual bool OnDamaged() => true;

    public virtual void SetBody(string key) { }

    public virtual void OnDead(Action? onDead) { }

    public virtual void OnRebirth() { }

    public virtual void ForceMove(Vector2 pos, float speed) { }

    /// <summary>Walks to a point; (0, 0) means stop.</summary>
    public virtual void Move(Vector2 point, bool force) { }

    public virtual void MoveDirection(Vector2 point, bool force) { }

    public virtual void CenterLookAt(Vector2 pos)
    {
        var away = pos - (Center ?? Object).Position;
        if (away.LengthSquared() > 1e-6f) Forward = Vector2.Normalize(away);
    }

    public virtual void SetDamage(Color color) { }

    /// <summary>Where the next hit comes from.</summary>
    public virtual void AimFlinch(Vector2 from) { }

    /// <summary>The picture gives way to a hit; the actor stays where it is.</summary>
    public virtual void Flinch(bool critical) { }

    public virtual void OnAttackEndFunction() { }

    public virtual void Warp(Vector2 pos) => Object.Position = pos;

    public virtual void PlayAnimation(UNIT_STATE unitState) { }

    public virtual void SetTimeScale(float timeScale) { }
}
