namespace Tovrin;

/// <summary>Kinds of worlds: the hundreds of a world's number.</summary>
public enum WORLD_TYPE
{
    MAIN = 0,
    ABYSS = 7,
    EVENT = 8,
    INFINITY = 9,
}
