namespace Tovrin;

/// <summary>What the player has done so far. Totals stop at their largest value.</summary>
public partial class User
{
    /// <summary>Seconds.</summary>
    public long playTime { get; set; }

    /// <summary>The reward for sharing was given.</summary>
    public bool SR { get; set; }

    public uint playDay { get; set; }

    /// <summary>The highest power that the party has reached.</summary>
    public uint hPower { get; set; }

    public uint tExp { get; set; }

    public uint tTree { get; set; }

    public uint tStone { get; set; }

    public uint tMeat { get; set; }

    public uint tRStone { get; set; }
}
