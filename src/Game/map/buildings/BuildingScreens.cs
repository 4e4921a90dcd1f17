namespace Tovrin;

/// <summary>Which screen lies behind a building's door.</summary>
public static class BuildingScreens
{
    /// <summary>False for a kind whose screen the game doesn't have: it gets no button and no mark.</summary>
    public static bool CanBeEntered(this BUILDING_TYPE type) => type switch
    {
        BUILDING_TYPE.BASE or BUILDING_TYPE.INSTANT_PORTAL or BUILDING_TYPE.OBJECT => true,
        _ => OpenedBy(type) is { } message && PopupRoutes.Find(message) is not null,
    };

    private static string? OpenedBy(BUILDING_TYPE type) => type switch
    {
        BUILDING_TYPE.RESOURCE => EventMessageKeys.OpenGatheringPopup,
        BUILDING_TYPE.PORTAL => EventMessageKeys.OpenDimensionPopup,
        BUILDING_TYPE.TRAINING => EventMessageKeys.OpenTrainingPopup,
        BUILDING_TYPE.TELEPORT => EventMessageKeys.OpenTeleportPopup,
        BUILDING_TYPE.SPECIAL_PORTAL or BUILDING_TYPE.DUNGEON => EventMessageKeys.OpenDungeonPopup,
        BUILDING_TYPE.PUB => EventMessageKeys.OpenPubPopup,
        BUILDING_TYPE.STATUE => EventMessageKeys.OpenEquipmentPopup,
        BUILDING_TYPE.TRESURE => EventMessageKeys.OpenTreasureRoulettePopup,
        BUILDING_TYPE.BOARD => EventMessageKeys.OpenInstantQuestPopup,
        BUILDING_TYPE.WORLD_BOAT => EventMessageKeys.OpenWorldMapPopup,
        BUILDING_TYPE.ARTIFACT => EventMessageKeys.OpenArtifactDrawPopup,
        BUILDING_TYPE.FAME => EventMessageKeys.OpenFamePopup,
        _ => null,
    };
}
