namespace Tovrin;

/// <summary>A treasure box that the tide leaves on the map.</summary>
public partial class TreasureBuilding : BuildingActor
{
    /// <summary>What it holds; set by whoever places it.</summary>
    public TableTreasureBoxData? Box { get; set; }

    public TableTreasureBoxData? GetData() => Box;

    public void GetReward(ELITE_TYPE eliteType, bool ad)
    {
        if (Box is not null) MapManager.Instance.GetTreasureBoxReward(Box, Object.Position, ad);
        Release();
    }
}
