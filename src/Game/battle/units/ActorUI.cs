namespace Tovrin;

/// <summary>What floats over an actor: its bar, its name, its marks.</summary>
public partial class ActorUI : Component
{
    public virtual void Initialize(Actor actor) { }

    public virtual void ClearUI() { }
}
