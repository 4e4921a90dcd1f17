namespace Tovrin;

// What fights read of the challenge modes, and tell them.

public partial class RaidSystem : DungeonSystem
{
    public bool LastPhase { get; protected set; }
}

public partial class BossHuntSystem : DungeonSystem
{
    public TableBossHuntDungeonData? TableBossHuntDungeonData { get; protected set; }
}

public partial class EventTowerSystem : DungeonSystem
{
    public TableEventTowerData? TableEventTowerData { get; protected set; }
}

public partial class DefenceSystem : DungeonSystem
{
    public TableDefenceGroupData? TableDefenceGroupData { get; protected set; }

    public int Exp { get; private set; }

    public void AddExp(int e) => Exp += e;
}

public partial class RuinsSystem : DungeonSystem
{
    /// <summary>Loot was picked up at a place: by its item key or resource name, and how much.</summary>
    public event Action<string, int, Vector2>? Collected;

    /// <summary>How deep the party is; every monster drops so many times.</summary>
    public int MapCnt { get; protected set; } = 1;

    public int GoldCnt { get; private set; }

    public bool IsMaxGold => GoldCnt >= UtilDunmere.Define("Define_RUINS_GOLD_COUNT");

    public void AddBonusDungeon() => GoldCnt++;

    public void OnCollected(string id, int count, Vector2 place) => Collected?.Invoke(id, count, place);
}
