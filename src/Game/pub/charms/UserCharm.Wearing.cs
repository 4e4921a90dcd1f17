namespace Tovrin;

/// <summary>Who wears which charm. That is the same in all presets of gear, and stands in the first.</summary>
public sealed partial class UserCharm
{
    /// <summary>The hero of each worn charm. Asking must not change the save, so a missing preset is not made here.</summary>
    private static IReadOnlyDictionary<string, string> Wearers => UserDataManager.UserInventory.PresetDatas.GetValueOrDefault(0)?.CharmDictionary ?? [];

    private static PresetData _curPreset => UserDataManager.UserInventory.PresetDatas.Entry(0);

    public bool IsEquip(string itemKey) => !string.IsNullOrEmpty(Wearers.GetValueOrDefault(itemKey));

    public bool IsEquipHero(string hKey) => GetEquipItemKey(hKey).Length > 0;

    /// <summary>Empty for nobody.</summary>
    public string GetEquipHeroKey(string itemKey) => HasCharmItem(itemKey) ? Wearers.GetValueOrDefault(itemKey) ?? "" : "";

    /// <summary>The charm that a hero wears; empty for none.</summary>
    public string GetEquipItemKey(string heroKey) => heroKey.Length == 0 ? "" : Wearers.FirstOrDefault(worn => worn.Value == heroKey).Key ?? "";

    public void OnEquip(string itemKey, string heroKey)
    {
        OnUnEquip(itemKey);
        _curPreset.CharmDictionary[itemKey] = heroKey;
    }

    public void OnUnEquip(string itemKey)
    {
        TableAccess.GetTableCharmData(itemKey)?.PassiveDatas.ForEach(static passive => passive.IsApply = false);
        _curPreset.CharmDictionary.Remove(itemKey);
    }
}
