namespace Tovrin;

/// <summary>Units, their stats and skills by number and level.</summary>
public static partial class TableAccess
{
    private sealed partial class Tables
    {
        public readonly Dictionary<int, TableBaseStatData> _tableBaseStatLevelDictionary = [];
        public readonly Dictionary<int, TableUnitData> _categoryUnitDictionary = [];
        public Dictionary<int, List<TableUnitSkillData>>? _categoryTableUnitSkillData;
    }

    /// <summary>Health and damage of a level; of several rows the first counts.</summary>
    public static TableBaseStatData? GetTableBaseStatByLevel(int level)
    {
        var byLevel = Cache.Value._tableBaseStatLevelDictionary;
        if (byLevel.Count == 0)
            foreach (var row in RowsOf(GetTableBaseStatDictionary()))
                if (row.category == 0) byLevel.TryAdd(row.level, row);
        return byLevel.GetValueOrDefault(level);
    }

    /// <summary>What the next level of a unit costs. Abyss heroes have costs of their own.</summary>
    public static TableGrowthData? GetTableGrowthData(TableUnitData tableUnitData, int lv)
    {
        var category = tableUnitData.worldBit == (int)FIELD_TYPE.FIELD ? 1 : 0;
        return GetTableGrowthDictionary()?.Find(row => row.category == category && row.level == lv);
    }

    public static TableUserLevelData? GetTableUserLevelData(int category, int level) =>
        GetTableUserLevelDictionary()?.Find(row => row.category == category && row.level == level);

    /// <summary>The unit of this number.</summary>
    public static TableUnitData? GetCategoryUnit(int category)
    {
        var byCategory = Cache.Value._categoryUnitDictionary;
        if (byCategory.Count == 0)
            foreach (var row in RowsOf(GetTableUnitDictionary())) byCategory.TryAdd(row.category, row);
        return byCategory.GetValueOrDefault(category);
    }

    /// <summary>The skill sets of the unit of this number, in the order of the table.</summary>
    public static List<TableUnitSkillData> GetTableUnitSkillDataByCategory(int category)
    {
        LoadCategoryTableUnitSkillData();
        return Cache.Value._categoryTableUnitSkillData?.GetValueOrDefault(category) ?? [];
    }

    public static void LoadCategoryTableUnitSkillData()
    {
        var cache = Cache.Value;
        if (cache._categoryTableUnitSkillData is not null || GetTableUnitSkillDictionary() is not { } rows) return;
        cache._categoryTableUnitSkillData = rows.Values.GroupBy(static row => row.category).ToDictionary(static group => group.Key, static group => group.ToList());
    }

    /// <summary>The bonuses behind a list of keys; unknown ones are left out.</summary>
    public static IEnumerable<TableUpgradeStatData> GetUpgradeStats(IEnumerable<string>? keys) => keys?.Select(GetTableUpgradeStatData).OfType<TableUpgradeStatData>() ?? [];

    public static void SetTableSkillData(TableSkillData data) => Replace(GetTableSkillDictionary(), data);

    public static void SetTableSkillActionData(TableSkillActionData data) => Replace(GetTableSkillActionDictionary(), data);

    public static void SetTableBulletData(TableBulletData data) => Replace(GetTableBulletDictionary(), data);

    public static void SetTableRangeData(TableRangeDataData data) => Replace(GetTableRangeDataDictionary(), data);

    /// <summary>Puts a row in the place of the one with its key; adds none.</summary>
    private static void Replace<T>(SerializableDictionary<string, T>? rows, T data) where T : ITableData
    {
        if (rows is not null && rows.ContainsKey(data.Key)) rows[data.Key] = data;
    }
}
