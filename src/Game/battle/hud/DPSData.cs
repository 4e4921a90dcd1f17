namespace Tovrin;

public enum DPSType
{
    /// <summary>Damage dealt.</summary>
    DMG,
    HEAL,

    /// <summary>Damage taken.</summary>
    TDMG,
}

/// <summary>What one hero did in this run.</summary>
public sealed class DPSData
{
    private readonly ulong[] _totals = new ulong[3];

    public ulong dmg => this[DPSType.DMG];

    public ulong heal => this[DPSType.HEAL];

    public ulong tDmg => this[DPSType.TDMG];

    public ulong this[DPSType type]
    {
        get => _totals[(int)type];
        set => _totals[(int)type] = value;
    }
}
