using static Tovrin.BUILDING_TYPE;

namespace Tovrin;

/// <summary>Which buildings have something behind their door.</summary>
public static class BuildingScreens
{
    /// <summary>The others get no button and no mark.</summary>
    public static bool CanBeEntered(this BUILDING_TYPE type) => type is BASE or INSTANT_PORTAL or OBJECT or RESOURCE or PORTAL or TRAINING or TELEPORT
        or SPECIAL_PORTAL or DUNGEON or PUB or STATUE or TRESURE or BOARD or WORLD_BOAT or ARTIFACT or FAME;
}
