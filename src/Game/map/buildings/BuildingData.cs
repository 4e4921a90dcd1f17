namespace Tovrin;

/// <summary>A building's health and what it makes. A camp makes health: its batch is a tick of healing.</summary>
public sealed class BuildingData
{
    public BuildingData() { }

    public BuildingData(TableWorldBuildingData row)
    {
        CurrentHP = MaxHP = row.hp;
        (CreateTimer, CreateAmount, CreateMax, ResourceType) = (row.createTimer, row.createAmount, row.createMax, row.resourceType);
        CreateTime = APIManager.GetNowUnixTime();
    }

    public float CurrentHP { get; set; }

    public float MaxHP { get; set; }

    /// <summary>Seconds for one batch.</summary>
    public float CreateTimer { get; set; }

    /// <summary>The stock.</summary>
    public int CurrentAmount { get; set; }

    /// <summary>The size of a batch.</summary>
    public int CreateAmount { get; set; }

    public int CreateMax { get; set; }

    /// <summary>Unix seconds from which the stock is counted.</summary>
    public long CreateTime { get; set; }

    /// <summary>Seconds that the current batch has run.</summary>
    public float Timer { get; set; }

    public RESOURCE_TYPE ResourceType { get; set; }

    /// <summary>So long ago the count must have begun for the stock on hand to be made already.</summary>
    public long SecondsOfStock => CreateAmount > 0 ? (long)Math.Ceiling((double)CreateTimer * CurrentAmount / CreateAmount) : 0;

    /// <summary>So long the next batch has been under way. A full building has begun none.</summary>
    public long SecondsOfBatch => CurrentAmount < CreateMax ? (long)Timer : 0;

    public void RefreshCreateTime(long now, long decrease) => CreateTime = Math.Min(now, now - decrease);
}
