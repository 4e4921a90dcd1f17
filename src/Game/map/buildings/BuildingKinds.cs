namespace Tovrin;

public enum BUILDING_TYPE
{
    NONE = -1,

    /// <summary>A construction site.</summary>
    BASE,
    BONFIRE,
    RESOURCE,
    PORTAL,
    SMITHY,
    TRAINING,
    TOWER,
    TELEPORT,
    WITCH,
    SHOP,
    SPECIAL_PORTAL,
    PUB,
    NPC,
    INSTANT_PORTAL,
    STATUE,
    TRESURE,
    BOARD,
    DUNGEON,
    DEFENCE,
    WORLD_BOAT,
    ARTIFACT,
    FAME,

    /// <summary>A thing on the map that is completed by visiting it once.</summary>
    OBJECT,
    NPC_SHOP,
}

public enum BUILDING_STATE
{
    NONE = -1,
    IDLE,
    ACTION,
    ACTIVE,
}
