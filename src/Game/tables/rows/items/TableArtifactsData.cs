namespace Tovrin;

/// <summary>A piece of room service from one of the rooms.</summary>
public partial class TableArtifactsData
{
    public TableWorldData? TableWorldData { get; private set; }

    /// <summary>Whether the player has been in the room that it comes from.</summary>
    public bool Available => available && TableWorldData is { Available: true, NotOpen: false };

    public override void Initialize() => TableWorldData = TableAccess.GetTableWorldDictionary()?.Find(row => row.world == world);
}
