namespace Tovrin;

/// <summary>How a level raises the stats of a unit.</summary>
public enum STAT_GROWTH
{
    GROWTH,
    BASE,
}
