/*
 * Decides what a building does when the party arrives. Enter picks by building type, and most
 * types only open a popup with values from the building or the current world. Portals send a game
 * message instead, which WorldState turns into a trip; dungeon doors start a chain of checks;
 * single-use objects pay out and are marked as complete. A type without a case, or one whose guard
 * fails, does nothing.
 */
namespace Tovrin;

/// <summary>What happens when the party arrives at a building that stands.</summary>
public static class BuildingVisit
{
    public static void Enter(BuildingActor building)
    {
        var maps = MapManager.Instance;
        // Read once, for the pub and the board, whose popups depend on the kind of world.
        var world = UserDataManager.GetCurWorldType();
        switch (building.BuildingType)
        {
            case BUILDING_TYPE.BONFIRE:
                UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.NORMAL, UNIT_ATTRIBUTE.NONE));
                break;
            // The popup needs the producer itself, so a building of this type but another class
            // opens nothing.
            case BUILDING_TYPE.RESOURCE when building is ResourceBuildingActor producer:
                UIStateManager.Send(EventMessageKeys.OpenGatheringPopup, UIGatheringPopupParam.Create(producer.BuildingData.ResourceType, producer));
                break;
            // Opens only while the player controls the party, so an arrival during a guided move
            // shows no popup. The special portal keeps the same rule.
            case BUILDING_TYPE.PORTAL when HeroManager.Instance.Control:
                UIStateManager.Send(EventMessageKeys.OpenDimensionPopup, UIDimensionPopupParam.Create(false));
                break;
            case BUILDING_TYPE.TRAINING:
                UIStateManager.Send(Logic_Training.GetTrainingPopupParamKey());
                break;
            case BUILDING_TYPE.TELEPORT:
                UIStateManager.Send(EventMessageKeys.OpenTeleportPopup, UITeleportPopupParam.Create(building.Key));
                break;
            case BUILDING_TYPE.SPECIAL_PORTAL when HeroManager.Instance.Control:
                UIStateManager.Send(EventMessageKeys.OpenDungeonPopup);
                break;
            case BUILDING_TYPE.PUB:
                UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(world == WORLD_TYPE.ABYSS ? PubState.ABYSS : PubState.HERO, "BUILDING"));
                break;
            case BUILDING_TYPE.INSTANT_PORTAL:
                EnterPortal(building);
                break;
            case BUILDING_TYPE.STATUE:
                // CurrentField is tested as a set of flags, so ABYSS counts even when it is
                // combined with others.
                var gear = maps.CurrentField.HasFlag(FIELD_TYPE.ABYSS) ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN;
                UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup, UIEquipmentPopupParam.Create(gear));
                break;
            case BUILDING_TYPE.TRESURE:
                TreasureVisit.Open(building);
                break;
            // A board offers quests in the main world. Elsewhere it opens the event tower if an
            // event with info is running, and otherwise does nothing.
            case BUILDING_TYPE.BOARD when world == WORLD_TYPE.MAIN:
                UIStateManager.Send(EventMessageKeys.OpenInstantQuestPopup, UIInstantQuestPopupParam.Create(false));
                break;
            case BUILDING_TYPE.BOARD when Logic_Event.curEWorldData is { info: { } running }:
                UIStateManager.Send(EventMessageKeys.OpenEventTowerPopup, UIEventTowerPopupParam.Create(running.Key));
                break;
            case BUILDING_TYPE.DUNGEON:
                EnterDungeon(building.TableWorldBuildingData);
                break;
            case BUILDING_TYPE.WORLD_BOAT:
                UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(tutorial: true, tab: 1, storyBtn: true, forceCloseLock: true));
                break;
            case BUILDING_TYPE.ARTIFACT:
                // The row is matched by the key of the current world. If none is found, the popup
                // is opened with null.
                var artifacts = TableAccess.GetTableArtifactsDictionary()?.Find(row => row.TableWorldData?.Key == maps.TableWorldData?.Key);
                UIStateManager.Send(EventMessageKeys.OpenArtifactDrawPopup, UIArtifactDrawPopupParam.Create(artifacts, building.Object.Position));
                break;
            case BUILDING_TYPE.FAME:
                UIStateManager.Send(EventMessageKeys.OpenFamePopup, UIPopFameUpgradeParam.Create(UIFameTabType.None));
                break;
            case BUILDING_TYPE.OBJECT:
                Complete(building);
                break;
        }
    }

    /// <summary>The way home and the red portals are one kind of building; their rows tell them apart.</summary>
    private static void EnterPortal(BuildingActor portal)
    {
        // The sign doesn't matter: -9 to 9 is the way home, while 10 or -10 is a red portal. New
        // rows must keep to these ranges.
        var leadsHome = Math.Abs(portal.TableWorldBuildingData.index) <= 9;
        // The level of the portal serves as its slot number, 0 or 1, from which WorldState finds
        // the other end.
        GameStateManager.Send(leadsHome ? EventMessageKeys.Enter_InstantPortal : EventMessageKeys.Enter_RedPortal, portal.Level);
        if (leadsHome) UIManager.Instance.MainView.ClearQuestDirect();
    }

    /// <summary>
    /// The steps are nested callbacks: version, then inventory, then the dungeon. A check that
    /// doesn't call back ends the visit there. The door's town is the key of the dungeon row, and
    /// its index goes along as the last value.
    /// </summary>
    private static void EnterDungeon(TableWorldBuildingData door) => APIManager.Instance.ImmediateCheckVersion(() =>
        Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.FIELD, () =>
            DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.FIELD, TableAccess.GetTableDungeonData(door.town), true, door.index).Forget()));

    /// <summary>A thing that gives its reward once.</summary>
    private static void Complete(BuildingActor thing)
    {
        // A thing without a row has nothing to give, and a completed one has given it already.
        // This check is what keeps the reward to one time.
        if (thing.TableWorldBuildingData is not { } row || UserDataManager.UserBuilding.CheckObjectComplete(row.index)) return;
        if (!string.IsNullOrEmpty(row.sound)) SoundManager.OnPlay(row.sound);
        row.GetReward(thing.Object.Position);
        thing.SetState(BUILDING_STATE.ACTION);
        // Records the completion that the check above looks for; without it each visit would pay
        // again.
        UserDataManager.UserBuilding.CompleteObject(row.index);
        CameraManager.Instance.ExitBuilding(thing);
        CameraManager.Instance.ResetActive();
        // Comes after the completion is recorded, so a spawner check that depends on this object
        // can see it.
        MapManager.Instance.CheckSpawnerComplte(row.Key);
    }
}
