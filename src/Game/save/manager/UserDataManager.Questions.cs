namespace Tovrin;

/// <summary>Questions about the player's things that several features ask.</summary>
public sealed partial class UserDataManager
{
    /// <summary>Whether the player ever paid for something.</summary>
    public static bool IsPurchaseUser => IsLoaded && (UserShop.PurchaseDatas.Values.Any(static count => count > 0)
        || UserSkin.SkinDatas.Keys.Any(static key => !string.IsNullOrEmpty(TableAccess.GetTableUnitSkinData(key)?.iapKey)));

    /// <summary>Whether a piece of gear does nothing in a field; without one, in the party's.</summary>
    public static bool IsUnaffectedItem(EquipmentItemData? item, FIELD_TYPE fieldType = FIELD_TYPE.NONE)
    {
        if (item?.HasRows() != true) return false;
        if (fieldType == FIELD_TYPE.NONE) fieldType = CurrentField;
        if (IsOutOfItsWorld(item, GetCurWorldType() == WORLD_TYPE.EVENT)) return true;
        if (item.IsPollution == fieldType.HasFlag(FIELD_TYPE.ABYSS) || item.TableEquipData.IsJewellery) return false;
        return fieldType != FIELD_TYPE.DPS && !(fieldType == FIELD_TYPE.ABYSS && item.TableEquipData.IsArtifactPart);
    }

    /// <summary>True when a piece of gear takes no place in the bag of that field.</summary>
    public static bool GetCurItemCount(EquipmentItemData? item, FIELD_TYPE fieldType)
    {
        if (item?.HasRows() != true) return false;
        if (IsOutOfItsWorld(item, fieldType.HasFlag(FIELD_TYPE.EVENT))) return true;
        return fieldType.HasFlag(FIELD_TYPE.ABYSS) ? !item.IsPollution : item.IsPollution && !item.TableEquipData.IsJewellery;
    }

    /// <summary>An event world has gear of its own, and takes no other.</summary>
    private static bool IsOutOfItsWorld(EquipmentItemData item, bool isEventWorld) =>
        isEventWorld ? !item.TableItemData.IsEventWorldGear : item.TableItemData.IsEventGear;
}
