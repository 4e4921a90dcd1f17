namespace Tovrin;

/// <summary>Where targets are taken from: a side combined with a position, or the current target.</summary>
[Flags]
public enum TARGET_TYPE
{
    MINE = 1,
    OTHER = 2,
    CENTER = 4,
    FRONT = 8,
    BACK = 16,
    RANDOM = 32,
    MINE_CENTER = 5,
    MINE_FRONT = 9,
    MINE_BACK = 17,
    MINE_RANDOM = 33,
    OTHER_CENTER = 6,
    OTHER_FRONT = 10,
    OTHER_BACK = 18,
    OTHER_RANDOM = 34,
    TARGET = 64,
}
