namespace Tovrin;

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
