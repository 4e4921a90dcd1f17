namespace Tovrin;

/// <summary>Which pieces the screens offer, and which they may take apart unasked.</summary>
public static class GearChoice
{
    /// <summary>The player's level from which crests can be pinned on.</summary>
    public const int CrestLevel = 34;

    public static List<EquipmentItemData> OfCategory(int category) =>
        UserDataManager.UserInventory.EquipmentItemDatas.FindAll(piece => piece.TableEquipData.category == category);

    /// <summary>All that may go into a slot on a kind of field.</summary>
    public static List<EquipmentItemData> Candidates(int category, FIELD_TYPE field) =>
        OfCategory(category).FindAll(piece => piece.IsInBagOf(field) || piece.TableEquipData.IsJewellery || piece.TableEquipData.IsArtifactPart);

    public static bool IsCrest(this EquipmentItemData piece) => piece.TableEquipData.category == (int)EQUIP_TYPE.LEGEND_CHARM;

    public static bool IsInBagOf(this EquipmentItemData piece, FIELD_TYPE field) => piece.IsPollution == field.HasFlag(FIELD_TYPE.ABYSS);

    /// <summary>The player has neither locked nor refined it, and wears it in no preset.</summary>
    public static bool IsSpare(this EquipmentItemData piece) => piece is { IsLock: false, IsEquipPreset: false, aLevel: <= 0 };

    public static bool IsAboveLevel(this EquipmentItemData piece) => UserDataManager.User.Level < piece.TableEquipData.limitLv;
}
