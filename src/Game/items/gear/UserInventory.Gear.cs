namespace Tovrin;

/// <summary>Finding, wearing and dismantling gear.</summary>
public partial class UserInventory
{
    /// <summary>Gear that came for a reason with one of these in it is never the Underfloor's, wherever the player stood.</summary>
    private static readonly string[] NotFound = ["IT", "TRS", "DEFENCE", "SHOP", "SEASON_PASS", "SWEEP"];

    public bool HasEquipItemData(EquipmentItemData gear) => EquipmentItemDatas.Contains(gear);

    /// <summary>All that is worn on a kind of field.</summary>
    public List<EquipmentItemData> GetEquipItemData(FIELD_TYPE fieldType) => EquipmentItemDatas.FindAll(gear => gear.HasRows() && gear.IsEquip(fieldType));

    public EquipmentItemData? GetEquipItemData(EQUIP_TYPE type, FIELD_TYPE fieldType) => GetEquipItemDatas(type, fieldType).FirstOrDefault();

    /// <summary>The part at one place of an artifact.</summary>
    public EquipmentItemData? GetEquipItemData(int world, int index, FIELD_TYPE fieldType) =>
        GetEquipItemDatas(world, fieldType).Find(gear => gear.TableEquipData.category % 10 == index);

    public List<EquipmentItemData> GetEquipItemDatas(EQUIP_TYPE type, FIELD_TYPE fieldType) =>
        GetEquipItemData(fieldType).FindAll(gear => gear.TableEquipData.category == (int)type);

    /// <summary>The parts in place of one artifact.</summary>
    public List<EquipmentItemData> GetEquipItemDatas(int world, FIELD_TYPE fieldType) => GetEquipItemData(fieldType).FindAll(gear => gear.TableEquipData.World == world);

    public EquipmentItemData? GetEquipSpecialItem(FIELD_TYPE fieldType) => GetEquipItemData(EQUIP_TYPE.LEGEND_CHARM, fieldType);

    public int GetEquipSpecialItemTargetSkillKey(TableUpgradeStatData stat) => stat.targetSkill;

    /// <summary>Puts a piece into the slot of its category, in place of what was there.</summary>
    public void EquipItem(EquipmentItemData gear, int index, FIELD_TYPE fieldType)
    {
        if (!MayWear(gear, index)) return;
        GetEquipItemData((EQUIP_TYPE)index, fieldType)?.SetIndex(0, fieldType);
        gear.SetIndex(index + 1, fieldType);
        ItemLog.Changed(gear, "EQUIPMENT");
        UpdatePassive(gear.IsPollution || !LiveField.IsAbyss);
    }

    public void UnEquipItem(int index, FIELD_TYPE fieldType, bool update)
    {
        if (GetEquipItemData((EQUIP_TYPE)index, fieldType) is { } gear)
        {
            gear.SetIndex(0, fieldType);
            ItemLog.Changed(gear, "REMOVE");
        }
        if (update) UpdatePassive(true);
    }

    /// <summary>Puts a legend charm into a special slot; the caller empties that first.</summary>
    public void EquipSpecialItem(EquipmentItemData gear, int index, FIELD_TYPE fieldType)
    {
        if (!MayWear(gear, (int)EQUIP_TYPE.LEGEND_CHARM)) return;
        gear.SetIndex(index + 1, fieldType);
        UpdatePassive(true);
    }

    public void UnEquipSpecialItem(int index, FIELD_TYPE fieldType, bool update)
    {
        GetEquipItemDatas(EQUIP_TYPE.LEGEND_CHARM, fieldType).Find(gear => gear.EquipIndex(fieldType) == index)?.SetIndex(0, fieldType);
        if (update) UpdatePassive(true);
    }

    /// <summary>Reveals a new piece.</summary>
    public void UnlockItem(EquipmentItemData gear)
    {
        gear.IsHide = false;
        UIStateManager.Send(EventMessageKeys.Unlock_Equip);
    }

    /// <summary>Rebuilds all sums, field skills and open screens. Costly: once for an action of the player, never for each item of a batch.</summary>
    public void UpdatePassive(bool show)
    {
        UIStateManager.Send(EventMessageKeys.Update_Equip);
        GameStateManager.Send(EventMessageKeys.Refresh_SpecialItem_Effect);
        UserDataManager.UserHero.ResetPassiveStat();
        LiveField.Units?.ResetSkill(true);
        if (show) UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
    }

    /// <summary>Breaks a piece into materials. Whether it is locked or worn is for the caller to check.</summary>
    /// <param name="addInven">The materials come at once; otherwise the party's tally pays them later.</param>
    public void DecompositionItem(EquipmentItemData gear, bool addInven) => Dismantle(gear, addInven, "DISASSEMBLE");

    /// <summary>The same, as one of a batch.</summary>
    public void AllDecompositionItem(EquipmentItemData gear, bool addInven) => Dismantle(gear, addInven, "ALL_DISASSEMBLE");

    /// <summary>Takes a finished piece into the bag.</summary>
    public void AddGear(EquipmentItemData gear) => InsertGear(gear, EquipmentItemDatas.Count);

    public void RemoveGear(EquipmentItemData gear)
    {
        var place = EquipmentItemDatas.IndexOf(gear);
        if (place < 0) return;
        EquipmentItemDatas.RemoveAt(place);
        SaveJournal.Note(gear, -1, back => RestoreGear(gear, back > 0, place));
    }

    private void InsertGear(EquipmentItemData gear, int place)
    {
        EquipmentItemDatas.Insert(Math.Min(place, EquipmentItemDatas.Count), gear);
        SaveJournal.Note(gear, 1, back => RestoreGear(gear, back > 0, place));
    }

    private void RestoreGear(EquipmentItemData gear, bool owned, int place)
    {
        if (owned == HasEquipItemData(gear)) return;
        if (owned) InsertGear(gear, place);
        else RemoveGear(gear);
        if (gear.IsEquipPreset) UpdatePassive(false);
    }

    private void Dismantle(EquipmentItemData gear, bool addInven, string logCategory)
    {
        var yields = gear.GetAllDropItems();
        foreach (var (key, amount) in yields)
        {
            if (TableAccess.GetTableItemData(key) is null) continue;
            if (addInven) AddInventoryItem(key, 0, amount, RSN_KEY.DCMP);
            else LiveField.Party?.AddDecomposeItems(key, amount);
        }
        if (addInven) ItemLog.Dismantled(gear, logCategory, yields);
        UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.DISMENTLE, 1);
        RemoveGear(gear);
        UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
    }

    /// <summary>If not, tells the player why.</summary>
    private static bool MayWear(EquipmentItemData gear, int category)
    {
        var refusal = gear switch
        {
            _ when UserDataManager.User.Level < gear.TableEquipData.limitLv => "LocalizeUIToast000008",
            _ when gear.TableEquipData.category != category => "LocalizeUIToast000009",
            { IsHide: true } => "LocalizeUIToast000010",
            _ => null,
        };
        if (refusal is not null) UIManager.ShowToast(UtilDunmere.Localize(refusal));
        return refusal is null;
    }

    private static bool IsFoundInAbyss(TableItemData item, string? rsn) =>
        LiveField.IsAbyss && !NotFound.Any((rsn ?? "").Contains) && TableAccess.GetTableEquipData(item.itemDetailKey)?.CanComeFromAbyss != false;
}
