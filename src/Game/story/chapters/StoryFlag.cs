namespace Tovrin;

/// <summary>Stands where a chapter waits for the party, and has the edge of the screen point to it while it is out of sight.</summary>
public sealed class StoryFlag : Component
{
    public static StoryFlag? Plant(Vector2 place)
    {
        var flag = PoolManager.EffectPool.Spawn<StoryFlag>(position: place);
        if (flag is not null) UIWorldMainView.Current?.ArrowTarget(flag.Object, "story-flag");
        return flag;
    }

    public void Fold()
    {
        UIWorldMainView.Current?.StopArrowTarget();
        PoolManager.EffectPool.Despawn(this);
    }
}
