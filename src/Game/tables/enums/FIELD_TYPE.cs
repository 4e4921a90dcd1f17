namespace Tovrin;

/// <summary>Kinds of field, as bits.</summary>
[Flags]
public enum FIELD_TYPE
{
    NONE = 0,
    WORLD = 1,
    MAIN = 2,
    INFINITY = 4,
    NORMAL = 8,
    DIMENSION = 16,
    TOWER = 32,
    GOLD = 64,
    DEFENCE = 128,
    EVENT = 256,
    STORY = 512,
    RUINS = 1024,
    RUNE = 2048,
    FIELD = 4096,
    RAID = 8192,
    EVENT_TOWER = 16384,
    BOSSHUNT = 32768,
    ABYSS = 65536,
    DPS = 131072,
    EVENT_INFINITY = 1 << 31,

    /// <summary>Where the battle privilege gives more experience.</summary>
    PRIVILIEGE_TARGET_DUNGEON = NORMAL | DIMENSION | TOWER | GOLD | DEFENCE | RUINS | RUNE | RAID | BOSSHUNT,
}
