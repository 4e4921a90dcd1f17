namespace Tovrin;

public partial class DefenceSystem : DungeonSystem
{
    public TableDefenceGroupData? TableDefenceGroupData { get; protected set; }

    public int Exp { get; private set; }

    public void AddExp(int e) => Exp += e;
}
