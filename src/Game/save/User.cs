namespace Tovrin;

/// <summary>The player's profile and wallet.</summary>
public partial class User
{
    /// <summary>0 in the prologue.</summary>
    public int CurrentWorld { get; set; } = 1;

    /// <summary>From 0; shown one higher.</summary>
    public int Level { get; set; }

    public float ExpBonus { get; set; } = 1;

    /// <summary>How far the honesty box has owned up.</summary>
    public int gLv { get; set; }

    public int CurInfLv { get; set; }

    public bool IsPrologue() => CurrentWorld == 0;
}
