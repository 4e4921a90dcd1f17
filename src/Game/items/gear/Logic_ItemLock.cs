namespace Tovrin;

/// <summary>The lock that keeps gear from being dismantled.</summary>
public static class Logic_ItemLock
{
    /// <summary>Old saves marked a locked piece by adding this to its slot, which was -1 when it was not worn.</summary>
    public const int LOCK_INDEX = 100000;

    public static void Lock(EquipmentItemData gear)
    {
        if (IsGear(gear)) gear.IsLock = true;
    }

    public static void UnLock(EquipmentItemData gear)
    {
        if (IsGear(gear)) gear.IsLock = false;
    }

    public static bool IsDLock(EquipmentItemData gear) => gear.IsLock;

    /// <summary>The piece carries the old mark.</summary>
    public static bool IsDLockCheck(EquipmentItemData gear) => gear.Index >= LOCK_INDEX - 1;

    /// <summary>Takes the old mark off.</summary>
    public static void UnLockCheck(EquipmentItemData gear)
    {
        if (IsGear(gear) && IsDLockCheck(gear)) gear.Index -= LOCK_INDEX;
    }

    public static void SetIdx(EquipmentItemData gear, int slotPlusOne, FIELD_TYPE fieldType) => gear.SetIndex(slotPlusOne, fieldType);

    private static bool IsGear(EquipmentItemData gear) => TableAccess.GetTableItemData(gear.Key)?.itemType == ITEM_TYPE.ITEM;
}
