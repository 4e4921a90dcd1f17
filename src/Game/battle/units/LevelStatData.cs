namespace Tovrin;

/// <summary>What the player's progress gives to a stat: an amount, and a part of the factor that all sources share.</summary>
[Serializable]
public class LevelStatData
{
    public float addValue { get; set; }

    public float multiValue { get; set; }
}
