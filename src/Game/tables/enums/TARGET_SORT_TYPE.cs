namespace Tovrin;

/// <summary>How candidate targets are ordered.</summary>
public enum TARGET_SORT_TYPE
{
    DIST,
    HP,
    HP_RATE,
    RANDOM,
    DMG,
}
