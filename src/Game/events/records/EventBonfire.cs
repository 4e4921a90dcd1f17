namespace Tovrin;

/// <summary>The party of an event.</summary>
public sealed partial class EventBonfire
{
    /// <summary>The place of each hero.</summary>
    public SerializeDictionaryString<int> heros { get; set; } = [];
}
