namespace Tovrin;

public partial class EventTowerSystem : DungeonSystem
{
    public TableEventTowerData? TableEventTowerData { get; protected set; }
}
