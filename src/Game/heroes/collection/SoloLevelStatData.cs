namespace Tovrin;

/// <summary>The bonuses that only the heroes of one unit category get.</summary>
public class SoloLevelStatData(UNIT_STAT stat)
{
    public Dictionary<UNIT_STAT, LevelStatData> StatDic { get; } = new() { [stat] = new LevelStatData() };
}
