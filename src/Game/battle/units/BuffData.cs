namespace Tovrin;

/// <summary>An amount added to a stat for some seconds.</summary>
public sealed class BuffData(UNIT_STAT buffType, float buffValue, float buffTime)
{
    public UNIT_STAT BuffType { get; } = buffType;

    public float BuffValue { get; set; } = buffValue;

    public float BuffTime { get; set; } = buffTime;
}
