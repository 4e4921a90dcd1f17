namespace Tovrin;

/// <summary>When a unit drops its resource.</summary>
public enum LOOT_TYPE
{
    NONE,
    HIT,
    DEAD,
}
