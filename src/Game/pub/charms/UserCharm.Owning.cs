namespace Tovrin;

/// <summary>Owning and wearing charms. A charm that comes again rises a level; at its highest it turns into mileage.</summary>
public sealed partial class UserCharm
{
    public CharmData? GetData(string key) => CharmDatas.GetValueOrDefault(key);

    /// <summary>The charm that a hero wears; empty for none.</summary>
    public string GetEquipItemKey(string heroKey)
    {
        if (heroKey.Length == 0 || !UserDataManager.UserInventory.PresetDatas.TryGetValue(0, out var preset)) return "";
        return preset.CharmDictionary.FirstOrDefault(worn => worn.Value == heroKey).Key ?? "";
    }

    public void AddCharmItem(string key, string? rsn, int adder)
    {
        if (TableAccess.GetTableCharmData(key) is not { } row) return;
        var column = row.gradeType == GRADE_TYPE.UNIQUE ? 0 : 1;
        for (var i = 0; i < adder; i++)
        {
            var level = GetData(key)?.Lv ?? 0;
            if (level > 0 && level >= (int)UtilDunmere.Define("Define_CHARM_MAX_LEVEL", column))
            {
                UserDataManager.User.AddResource(RESOURCE_TYPE.CHARM_MILEAGE, (int)UtilDunmere.Define("Define_CHARM_MILEAGE_RATIO", column), RSN_KEY.CHARM);
                continue;
            }
            ChangeLevel(key, 1);
            LogManager.Send(level == 0
                ? CharmLog("Log_CHARM_GET", "GET", key).Add(ParameterKey.RSN, rsn)
                : CharmLog("Log_CHARM_LEVELUP", "LEVELUP", key).Add(ParameterKey.RESOURCE_LV, level + 1));
            if (level > 0) UserHero.ShowNewStats();
        }
    }

    /// <summary>A charm without a level is not owned.</summary>
    private void ChangeLevel(string key, long change)
    {
        if ((CharmDatas.Entry(key).Lv += (int)change) <= 0) CharmDatas.Remove(key);
        SaveJournal.Note((this, key), change, back => ChangeLevel(key, back));
    }

    private static LogData CharmLog(string name, string category, string key) =>
        LogData.Create(name).Add(ParameterKey.RESOURCE_CAT, category).Add(ParameterKey.RESOURCE_TYPE, "CHARM").Add(ParameterKey.RESOURCE_ID, key);
}
