namespace Tovrin;

/// <summary>One entry of what a spawner makes: a unit or monster group, or the name of a resource type.</summary>
public sealed class SpawnerActorData
{
    public ACTOR_TYPE type;

    public string key = "";

    public int level;

    public SpawnerActorData() { }

    public SpawnerActorData(ACTOR_TYPE type, string key, int level) => (this.type, this.key, this.level) = (type, key, level);
}
