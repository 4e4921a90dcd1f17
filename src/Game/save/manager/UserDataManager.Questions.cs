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
        if (item.IsPollution == fieldType.HasFlag(FIELD_TYPE.ABYSS) || WorksEverywhere(item)) return false;
        var isArtifactPart = item.TableEquipData.category >= 9000;
        return fieldType != FIELD_TYPE.DPS && !(fieldType == FIELD_TYPE.ABYSS && isArtifactPart);
    }

    /// <summary>True when a piece of gear takes no place in the bag of that field.</summary>
    public static bool GetCurItemCount(EquipmentItemData? item, FIELD_TYPE fieldType)
    {
        if (item?.HasRows() != true) return false;
        if (IsOutOfItsWorld(item, fieldType.HasFlag(FIELD_TYPE.EVENT))) return true;
        return fieldType.HasFlag(FIELD_TYPE.ABYSS) ? !item.IsPollution : item.IsPollution && !WorksEverywhere(item);
    }

    /// <summary>An event world has gear of its own, and takes no other.</summary>
    private static bool IsOutOfItsWorld(EquipmentItemData item, bool isEventWorld) =>
        isEventWorld ? item.TableItemData.category is < 8000 or > 8009 : item.TableItemData.category is >= 8000 and <= 8999;

    /// <summary>Jewels and legend charms count inside the abyss and outside, wherever they were found.</summary>
    private static bool WorksEverywhere(EquipmentItemData item) => item.TableEquipData.category is 6 or 7 or 99;
}
