namespace Tovrin;

/// <summary>Conditions of the abyss linker.</summary>
public enum LINK_CONDI
{
    NONE,
    FIRST_ABYSS_CHALLENGE,
    TOTAL_COUNT,
    CYCLE_INTERVAL,
}
