namespace Tovrin;

public sealed partial class UserDataManager
{
    /// <summary>The piece is worn, but belongs to another world than the one in which it is asked for.</summary>
    /// <param name="fieldType"><c>NONE</c> stands for the present field.</param>
    public static bool IsUnaffectedItem(EquipmentItemData? item, FIELD_TYPE fieldType = FIELD_TYPE.NONE)
    {
        if (item?.HasRows() != true) return false;
        if (fieldType == FIELD_TYPE.NONE) fieldType = CurrentField;
        if (GetCurWorldType() == WORLD_TYPE.EVENT ? !item.TableItemData.IsEventWorldGear : item.TableItemData.IsEventGear) return true;
        if (item.IsPollution == fieldType.HasFlag(FIELD_TYPE.ABYSS) || item.TableEquipData.IsJewellery) return false;
        return fieldType != FIELD_TYPE.ABYSS || !item.TableEquipData.IsArtifactPart;
    }
}
