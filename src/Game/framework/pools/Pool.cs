namespace Tovrin;

/// <summary>
/// Spawners by the names of their prefabs. The prefabs lie in the folder "Prefab/Pool/" + the pool's name: whoever adds one there
/// can spawn it by its name, or by its class if it has the same. What differs only in its looks shares a prefab: without a file of
/// their own "Monster_Usher" and "Monster_Footstool" are copies of "Monster", and find their looks by their names.
/// </summary>
public class Pool : Component
{
    public enum PoolType
    {
        UIPool,
        WorldUIPool,
        ActorPool,
        EffectPool,
        EventPool,
    }

    private readonly Dictionary<string, Spawner> _spawners = [];
    private readonly Dictionary<string, string> _paths = [];

    public PoolType Type { get; private set; } = PoolType.EventPool;

    public void Initialize()
    {
        var name = Name.Replace(ResourceManager.removeText, "");
        if (Enum.TryParse<PoolType>(name, out var type)) Type = type;
        foreach (var file in ContentRoots.FilesBelow("Prefab/Pool/" + name, "*.xml"))
            _paths[Path.GetFileNameWithoutExtension(file)] = Path.ChangeExtension(file, null);
    }

    public void Add(Spawner spawner)
    {
        if (_spawners.TryAdd(spawner.Name, spawner)) spawner.Initialize(Object);
        else Log.Error($"Pool Spawner ContainsKey // Pool : {Name} Name : {spawner.Name}");
    }

    public T? Spawn<T>(SceneObject? parent = null, Vector2 position = default) where T : Component => Spawn<T>(typeof(T).Name, parent, position);

    /// <summary>With a parent the position is inside it, without one it is in the world. Null, and an error line, for an unknown name.</summary>
    public T? Spawn<T>(string? name, SceneObject? parent = null, Vector2 position = default) where T : Component
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (Find(name) is { } spawner) return spawner.Spawn<T>(parent, position);
        Log.Error("Not Find Spawner // Name : " + name);
        return null;
    }

    public void Despawn(Component? component)
    {
        if (!component.Exists()) return;
        if (_spawners.TryGetValue(component.Name, out var spawner)) spawner.Despawn(component.Object);
        else Log.Error("Not Find Spawner // Name : " + component.Name);
    }

    /// <summary>Gives back all of a list, the last first, and empties it.</summary>
    public void DespawnEach<T>(List<T> spawned) where T : Component
    {
        for (var i = spawned.Count - 1; i >= 0; i--) Despawn(spawned[i]);
        spawned.Clear();
    }

    public void DespawnAll()
    {
        foreach (var spawner in _spawners.Values) spawner.DespawnAll();
    }

    public void DespawnAll(string name) => _spawners.GetValueOrDefault(name)?.DespawnAll();

    public bool IsSpawned(Component component) => _spawners.GetValueOrDefault(component.Name)?.IsSpawned(component.Object) == true;

    public bool Owns(Component component) => _spawners.GetValueOrDefault(component.Name)?.Owns(component.Object) == true;

    public bool IsSpawned(string name) => FindSpawn(name) != null;

    public SceneObject? FindSpawn(string name) => _spawners.GetValueOrDefault(name)?.FindSpawn();

    public bool IsContains(string name) => _spawners.ContainsKey(name);

    /// <summary>Whether there is such a prefab.</summary>
    public bool TryAddSpawner(string name) => Find(name) != null;

    /// <summary>The name of a prefab in a skin, or the plain name when the skin brings none of its own.</summary>
    public string NameFor(string name, string? skin)
    {
        if (string.IsNullOrEmpty(skin)) return name;
        var dressed = $"{name}_{skin}";
        return _paths.ContainsKey(dressed) || _spawners.ContainsKey(dressed) ? dressed : name;
    }

    private Spawner? Find(string name)
    {
        if (_spawners.TryGetValue(name, out var known)) return known;
        if (PathOf(name) is not { } path || Assets.Load<Prefab>(path) is not { } template) return null;
        var spawner = new Spawner(template, name: name);
        Add(spawner);
        return spawner;
    }

    private string? PathOf(string name) =>
        _paths.GetValueOrDefault(name) ?? (name.IndexOf('_') is > 0 and var end ? _paths.GetValueOrDefault(name[..end]) : null);
}
