namespace Tovrin;

public partial class RaidSystem : DungeonSystem
{
    public bool LastPhase { get; protected set; }
}
