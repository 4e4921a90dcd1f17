namespace Tovrin;

public partial class BossHuntSystem : DungeonSystem
{
    public TableBossHuntDungeonData? TableBossHuntDungeonData { get; protected set; }
}
