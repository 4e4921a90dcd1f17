namespace Tovrin;

/// <summary>The pets of an event.</summary>
public sealed partial class EventTamagotchiData
{
    /// <summary>By slot.</summary>
    public Dictionary<int, EventPetData> datas { get; set; } = [];
}
