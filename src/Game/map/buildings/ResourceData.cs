namespace Tovrin;

/// <summary>The figures of a gatherable.</summary>
public struct ResourceData(TableResourceData row)
{
    public RESOURCE_TYPE ResourceType = row.resourceType;
    public float CurrentHP = row.hp;
    public float MaxHP = row.hp;
    public int Amount = row.amount;

    /// <summary>Seconds that it takes to grow again.</summary>
    public int RebirthTime = row.rebirth;
}
