namespace Tovrin;

/// <summary>The player's profile and wallet.</summary>
public partial class User
{
    /// <summary>0 in the prologue.</summary>
    public int CurrentWorld { get; set; } = 1;

    public int CurInfLv { get; set; }

    public bool IsPrologue() => CurrentWorld == 0;
}
