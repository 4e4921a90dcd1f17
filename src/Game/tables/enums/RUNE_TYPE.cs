namespace Tovrin;

/// <summary>What a rune changes.</summary>
public enum RUNE_TYPE
{
    STAT,
    PASSIVE,
    CHANGE_SKILL,
    ADD_SKILL,
    UPGRADE_SKILL,
}
