namespace Tovrin;

/// <summary>Directions from one chunk to its neighbours, as bits; up is towards y 0.</summary>
public enum MAP_TYPE
{
    NONE = -1,
    BLOCK = 0,
    UP = 1,
    DOWN = 2,
    RIGHT = 4,
    LEFT = 8,
    UP_RIGHT = UP | RIGHT,
    UP_LEFT = UP | LEFT,
    DOWN_RIGHT = DOWN | RIGHT,
    DOWN_LEFT = DOWN | LEFT,
}
