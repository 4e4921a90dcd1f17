namespace Tovrin;

public partial class MapManager
{
    /// <summary>The party has changed. The map shows no places of the party, so it has nothing to redraw.</summary>
    public void ResetHeroSlot() { }

    private const int ArtifactPrice = 10;

    /// <summary>Refreshes the labels near the party, and the marks on the HUD and over buildings in which something can be done.</summary>
    public void ResetWorldUIBuildingInfo()
    {
        CameraManager.Instance.ResetUI();
        if (UIWorldMainView.Current is not { } hud) return;
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
        var (upgrade, wearable) = (Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.ALL), HasGearToWear());
        hud.UIRightTab.StateNoteObj.SetActive(wearable);
        foreach (var building in BuildingActors)
        {
            switch (building)
            {
                case TrainingBuildingActor yard:
                    hud.UIBottomTab.RefreshTrainingNoteRootActive();
                    hud.UIBottomTab.UpdateNote(upgrade);
                    yard.UpdateNote(upgrade);
                    break;
                case FameBuildingActor office:
                    office.UpdateNote();
                    break;
                case ResourceBuildingActor producer:
                    producer.CheckNote();
                    break;
                case { BuildingType: BUILDING_TYPE.STATUE, TableWorldBuildingData.category: not BuildingCategory.RoomStatue }:
                    building.ShowNote(wearable);
                    break;
                default:
                    if (CanUse(building.BuildingType) is { } usable) building.ShowNote(usable);
                    break;
            }
        }
    }

    /// <summary>Whether the player holds what a building takes; null for those that take nothing.</summary>
    private static bool? CanUse(BUILDING_TYPE type) => type switch
    {
        BUILDING_TYPE.PORTAL => Holds(RESOURCE_TYPE.MAP, 1),
        BUILDING_TYPE.SPECIAL_PORTAL => !UserDataManager.UserInventory.EmptyInventoryItemByType(ITEM_TYPE.MAP),
        BUILDING_TYPE.PUB => Holds(RESOURCE_TYPE.GOLD, UtilDunmere.DefineInt("Define_PUB_COST")),
        BUILDING_TYPE.ARTIFACT => UserDataManager.User.CurrentWorld is >= 900 and <= 904 and var world && Holds(RESOURCE_TYPE.ARTIFACT_NONE + (world - 900), ArtifactPrice),
        _ => null,
    };

    private static bool Holds(RESOURCE_TYPE type, int amount) => UserDataManager.User.CheckResource(type, amount, false);

    /// <summary>Gear that is new, or that fits a place where nothing is worn. Crests count once they can be looked at.</summary>
    private bool HasGearToWear()
    {
        var bag = UserDataManager.UserInventory;
        var gear = bag.EquipmentItemDatas.FindAll(static piece => !piece.IsCrest() || UserDataManager.User.Level >= GearChoice.CrestLevel);
        var underfloor = CurrentField.HasFlag(FIELD_TYPE.ABYSS);
        return gear.Any(piece => piece.IsHide && !UserDataManager.IsUnaffectedItem(piece, FIELD_TYPE.NONE)) || gear.Any(FitsEmptyPlace);

        bool FitsEmptyPlace(EquipmentItemData piece) =>
            !piece.IsAboveLevel() && (EQUIP_TYPE)piece.TableEquipData.category is var place
            && (place == EQUIP_TYPE.LEGEND_CHARM || (place is >= EQUIP_TYPE.HELMET and <= EQUIP_TYPE.NECKLACE && piece.IsPollution == underfloor))
            && bag.GetEquipItemData(place, UtilDunmere.GetFieldType()) is null;
    }
}
