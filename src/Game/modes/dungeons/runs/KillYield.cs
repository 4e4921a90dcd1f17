namespace Tovrin;

/// <summary>What a fallen monster is good for.</summary>
[Flags]
public enum KillYield
{
    None = 0,
    Loot = 1,
    Exp = 2,
    Quests = 4,
    All = Loot | Exp | Quests,
}
