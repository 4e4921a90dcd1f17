/*
 * Builds the demo's object pools from prefab folders and hands them out by name. StartDemo calls
 * Initialize for ResourcePool and InitializePool for the UI pool, and both must come before the
 * matching property is read.
 */
namespace Tovrin;

public static class ExamplePoolName
{
    public const string UI = "DemoUIPool";
    public const string DemoActorPool = "DemoActorPool";
    public const string ResourcePool = "ResourcePool";
}

/// <summary>The demo's pools. Each is a folder of "Prefab/Pool".</summary>
public class ExamplePoolManager : MonoSingletonWithCreateDontDestory<ExamplePoolManager>
{
    /// <summary>
    /// Throws KeyNotFoundException while the pool is missing, also when InitializePool skipped it
    /// for want of XML files.
    /// </summary>
    public static Pool UIPool => Instance.PoolDic[ExamplePoolName.UI];

    public static Pool Pool => Instance.PoolDic[ExamplePoolName.ResourcePool];

    public Dictionary<string, Pool> PoolDic { get; } = [];

    public void Initialize() => InitializePool(ExamplePoolName.ResourcePool);

    /// <summary>A name without a folder is skipped.</summary>
    public void InitializePool(string name)
    {
        if (!ContentRoots.FilesBelow("Prefab/Pool/" + name, "*.xml").Any()) return;
        if (PoolDic.ContainsKey(name)) throw new InvalidOperationException($"The pool {name} is there already");
        var pool = new SceneObject(name, Object).Add<Pool>();
        pool.Initialize();
        PoolDic.Add(pool.Name, pool);
    }
}
