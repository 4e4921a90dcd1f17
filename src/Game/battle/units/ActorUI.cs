namespace Tovrin;

/// <summary>The place over an actor where its widgets hang.</summary>
public class ActorUI : Component
{
    public virtual void Initialize(Actor actor) { }

    public virtual void SetDamage(float current, float max) { }

    public virtual void ResetPosition() { }

    public virtual void ClearUI() { }
}
