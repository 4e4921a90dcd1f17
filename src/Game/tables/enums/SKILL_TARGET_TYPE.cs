namespace Tovrin;

/// <summary>Whom a skill or a bonus reaches, as bits.</summary>
[Flags]
public enum SKILL_TARGET_TYPE
{
    NONE = 0,
    MINE = 1,
    TEAM = 2,
    ENEMY = 4,
    RESOURCE = 8,
    BUILDING = 16,
    STR = 32,
    DEX = 64,
    INT = 128,
    DEAD = 65536,
}
