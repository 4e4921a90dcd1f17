namespace Tovrin;

/// <summary>
/// Keeps the copies of one prefab. One that isn't used is switched off and parked under the pool. All have the spawner's name: by
/// it a pool finds the spawner again, so a pooled object is never renamed.
/// </summary>
public class Spawner(Prefab template, int preloadAmount = 0, string? name = null)
{
    private readonly Queue<SceneObject> _parked = new();
    private readonly HashSet<SceneObject> _resting = [];
    private readonly HashSet<SceneObject> _spawned = [];
    private SceneObject? _home;

    public string Name => name ?? template.Name;

    public void Initialize(SceneObject home)
    {
        _home = home;
        for (var i = 0; i < preloadAmount; i++) Despawn(Generate(home));
    }

    /// <summary>With a parent the position is inside it, without one it is in the world.</summary>
    public T Spawn<T>(SceneObject? parent = null, Vector2 position = default) where T : Component
    {
        var instance = Take() ?? Generate(parent ?? _home);
        if (parent != null) instance.IdentityLocal(parent, position);
        else instance.Position = position;
        _spawned.Add(instance);
        instance.SetActive(true);
        return instance.Get<T>() ?? throw new InvalidOperationException($"{template.Path} is no {typeof(T).Name}");
    }

    /// <summary>Parks an instance; one that is parked or destroyed already stays as it is.</summary>
    public void Despawn(SceneObject? instance)
    {
        if (!instance.Exists() || !_resting.Add(instance)) return;
        instance.SetActive(false);
        instance.SetParent(_home, keepWorldPlace: instance.Layout == null);
        _parked.Enqueue(instance);
        _spawned.Remove(instance);
    }

    public void DespawnAll()
    {
        foreach (var instance in _spawned.ToArray()) Despawn(instance);
        _spawned.Clear();
    }

    /// <summary>Whether an instance is out of the pool.</summary>
    public bool IsSpawned(SceneObject instance) => !_resting.Contains(instance);

    /// <summary>Whether it gave this very instance out; a namesake in a prefab is none of its own.</summary>
    public bool Owns(SceneObject instance) => _spawned.Contains(instance);

    public bool IsSpawned() => FindSpawn() != null;

    /// <summary>One of the instances that are out, or null.</summary>
    public SceneObject? FindSpawn()
    {
        _spawned.RemoveWhere(instance => instance.IsDestroyed);
        return _spawned.FirstOrDefault();
    }

    public List<SceneObject> GetPoolList() => [.. _spawned];

    /// <summary>The instance that has rested longest. Some may have been destroyed together with a parent.</summary>
    private SceneObject? Take()
    {
        while (_parked.TryDequeue(out var instance))
        {
            _resting.Remove(instance);
            if (!instance.IsDestroyed) return instance;
            Log.Error("Pool Is Null / Name : " + Name);
        }
        return null;
    }

    private SceneObject Generate(SceneObject? parent)
    {
        var instance = template.Create(parent);
        instance.Name = Name;
        return instance;
    }
}
