namespace Tovrin;

/// <summary>Stacks are unlimited, gear is not: the world, the Underfloor and the event world each have a bag of their own size.</summary>
public static partial class Logic_InventoryCheck
{
    private static readonly Held<bool> Agreed = new(static () => false);
    private static readonly Held<bool> CouponNote = new(static () => false);

    /// <summary>A coupon lies in the bag that the player has not looked at.</summary>
    public static bool HasMonthlyTicket
    {
        get => CouponNote.Value;
        set => CouponNote.Value = value;
    }

    /// <summary>The player went into this dungeon knowing that the bag is full.</summary>
    public static bool IsAgreed() => Agreed.Value;

    public static void SetAgreed(bool agreed) => Agreed.Value = agreed;

    public static int GetCurItemCount(FIELD_TYPE fieldType) => UserDataManager.UserInventory.EquipmentItemDatas.Count(gear => IsInBagOf(gear, fieldType));

    public static int GetLimitItemCount(FIELD_TYPE fieldType)
    {
        var bag = UserDataManager.UserInventory;
        var earned = UtilDunmere.ToIntRound(TotalGlobalStat.GetStat(UPGRADE_STAT.INVEN_COUNT));
        if (fieldType.HasFlag(FIELD_TYPE.EVENT)) return (int)UtilDunmere.Define("Define_EVENT_INVENTORY_LIMIT_COUNT") + earned;
        if (fieldType.HasFlag(FIELD_TYPE.ABYSS)) return (int)UtilDunmere.Define("Define_ABYSS_INVENTORY_LIMIT_COUNT") + UserDataManager.UserAbyss.AbyssInvenBonus + bag.aInven;
        return (int)UtilDunmere.Define("Define_INVENTORY_LIMIT_COUNT") + earned + bag.nInven;
    }

    public static bool IsFull(FIELD_TYPE fieldType) => GetCurItemCount(fieldType) >= GetLimitItemCount(fieldType);

    /// <summary>Before a dungeon: with a full bag the player is asked whether to go in all the same, or to tidy up.</summary>
    public static void CheckItemCount(FIELD_TYPE fieldType, Action? onOk, Action? onCancel = null)
    {
        if (!IsFull(fieldType))
        {
            onOk?.Invoke();
            return;
        }
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(
            UtilDunmere.Localize("LocalizeUICommon000044"), UtilDunmere.Localize("LocalizeUICommon000059"), () => Answer(true, onOk), () => Answer(false, onCancel), true).ByKey().OrTidyUp());

        static void Answer(bool agreed, Action? then)
        {
            SetAgreed(agreed);
            then?.Invoke();
        }
    }

    /// <summary>Whether a drop may be picked up. A bag that fills up in the middle of a dungeon still takes everything.</summary>
    public static bool PossibleAddItem(string key)
    {
        if (!LiveField.IsWorld && !IsAgreed()) return true;
        if (TableAccess.GetTableItemData(key)?.itemType != ITEM_TYPE.ITEM || !IsFull(LiveField.Kind)) return true;
        UIManager.ShowToast(UtilDunmere.Localize("LocalizeUICommon000060"));
        return false;
    }

    private static bool IsInBagOf(EquipmentItemData gear, FIELD_TYPE fieldType)
    {
        var item = gear.TableItemData;
        if (fieldType.HasFlag(FIELD_TYPE.EVENT) ? !item.IsEventWorldGear : item.IsEventGear) return false;
        if (fieldType.HasFlag(FIELD_TYPE.ABYSS)) return gear.IsPollution;
        return !gear.IsPollution || gear.TableEquipData.IsJewellery;
    }
}
