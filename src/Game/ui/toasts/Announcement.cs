namespace Tovrin;

/// <summary>Something that the <see cref="Announcer"/> shows. It goes by itself, or when something else has its turn.</summary>
public abstract class Announcement : Component
{
    /// <summary>It has been read, and something else waits.</summary>
    public virtual void Withdraw() => Leave();

    public void Leave()
    {
        Tween.StopAll(this);
        PoolManager.UIPool.Despawn(this);
    }
}
