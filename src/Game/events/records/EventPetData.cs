namespace Tovrin;

/// <summary>One slot for a pet. Times are Unix seconds.</summary>
public sealed partial class EventPetData
{
    /// <summary>Empty for nothing, "0" to "2" for an egg of that grade, else a row of table EventPet.</summary>
    public string key { get; set; } = "";

    /// <summary>When the egg hatches, or up to when the pet's experience is counted.</summary>
    [SavedTime(SavedTime.Wait)] public long startTime { get; set; }

    /// <summary>When the fire goes out.</summary>
    [SavedTime(SavedTime.Wait)] public long leftFireTime { get; set; }

    /// <summary>When the pet is hungry again.</summary>
    [SavedTime(SavedTime.Wait)] public long leftMeatTime { get; set; }

    public EventPetSoilData soilData { get; set; } = new();

    public float exp { get; set; }

    /// <summary>What the pet has left lying about.</summary>
    public sealed partial class EventPetSoilData
    {
        /// <summary>The next is counted from here.</summary>
        [SavedTime(SavedTime.Past)] public long soilTime { get; set; }

        public int soilCount { get; set; }

        public List<SerializeVector3> soilPos { get; set; } = [];

        /// <summary>What clearing each one away brings.</summary>
        public List<DropItemData> rewardKey { get; set; } = [];
    }
}
