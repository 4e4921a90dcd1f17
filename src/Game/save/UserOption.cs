namespace Tovrin;

/// <summary>The player's switches.</summary>
public partial class UserOption
{
    public SystemLanguage SystemLanguage { get; set; } = SystemLanguage.English;

    public bool IsBGM { get; set; }

    public bool IsSFX { get; set; }

    public bool IsHaptic { get; set; }

    /// <summary>Floating numbers: 0 none, 1 critical hits only, 2 all.</summary>
    public int IsFont { get; set; }

    public bool IsDeadBody { get; set; }

    public bool IsFx { get; set; }

    public bool IsSleep { get; set; }
}
