namespace Tovrin;

/// <summary>A condition that belongs to no unit: it counts what the whole party does.</summary>
public sealed class GlobalSkillCondition(string key, int amount) : SkillCondition(key)
{
    /// <summary>The points that it gives each time it is met.</summary>
    public int amount { get; } = amount;

    public void AddGlobalCondition(CONDITION_TYPE type)
    {
        if (type is CONDITION_TYPE.DEAD_COUNT or CONDITION_TYPE.ADD_BURN or CONDITION_TYPE.ADD_POISON or CONDITION_TYPE.ADD_FROSTBITE or CONDITION_TYPE.ADD_BLEEDING) CountFirst(type);
    }

    public override bool CheckCondition(int index) => Holds(index, null);
}
