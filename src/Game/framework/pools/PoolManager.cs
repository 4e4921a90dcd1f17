namespace Tovrin;

/// <summary>The four pools that live for the whole run.</summary>
public class PoolManager : MonoSingletonWithCreateDontDestory<PoolManager>
{
    private readonly Dictionary<string, Pool> _pools = [];

    /// <summary>Cells, toasts and popovers.</summary>
    public static Pool UIPool => Instance.Get(nameof(UIPool));

    /// <summary>Labels and bars that stand in the world.</summary>
    public static Pool WorldUIPool => Instance.Get(nameof(WorldUIPool));

    /// <summary>Units, bullets, buildings and drops.</summary>
    public static Pool ActorPool => Instance.Get(nameof(ActorPool));

    /// <summary>Effects and flying icons.</summary>
    public static Pool EffectPool => Instance.Get(nameof(EffectPool));

    private Pool Get(string name)
    {
        if (_pools.TryGetValue(name, out var known)) return known;
        var pool = _pools[name] = new SceneObject(name, Object).Add<Pool>();
        if (name == nameof(WorldUIPool)) pool.Object.Add<Canvas>().Layer = CanvasLayer.WorldLabels;
        pool.Initialize();
        return pool;
    }
}
