using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The options that make each piece its own: rolled when it is found, or engraved later.</summary>
public partial class EquipmentItemData
{
    private const int MostEngravings = 3;
    private const int MostAddedOptions = 2;

    /// <summary>The rows of <see cref="Options"/>, place by place.</summary>
    [JsonIgnore] public List<TableOptionData?> OptionDatas => Options?.ConvertAll(TableAccess.GetTableOptionData) ?? [];

    /// <summary>The bonuses of the sub-options, each at its grade.</summary>
    public IEnumerable<TableUpgradeStatData> GetOptionStats() =>
        RolledOptions().Select(static option => option.Row.UpgradeStatDatas.ElementAtOrDefault(option.Grade)).OfType<TableUpgradeStatData>();

    /// <summary>Rolls all options anew: one for each grade above the plainest, no two of a kind.</summary>
    public void CheckOption()
    {
        (Options, GradeTypes, _power) = ([], [], 0);
        if (!HasRows() || TableItemData.itemGrade <= GRADE_TYPE.NORMAL) return;

        var pool = TableEquipData.SubOptions.OfType<TableOptionData>().ToList();
        while (Options.Count < (int)TableItemData.itemGrade)
        {
            var option = pool.ElementAtOrDefault(UtilDunmere.RandomIndex(pool.ConvertAll(static row => row.weight)));
            var grade = option is null ? -1 : UtilDunmere.RandomIndex(option.oWeights);
            if (option is null || grade < 0)
            {
                Log.Warning($"Table Equip, row {TableEquipData.Key}: sOption has only {Options.Count} kinds of options with a weight, too few for {Key}");
                break;
            }
            Options.Add(option.Key);
            GradeTypes.Add((GRADE_TYPE)grade);
            pool.RemoveAll(other => other.category == option.category);
        }
        AbsMain = TableEquipData.GetRandomMainAbyssStat();
        if (TableEquipData.GetRandomSubAbyssStat() is { Count: > 0 } subOptions) AbsSub = subOptions;
    }

    /// <summary>Draws the grade of one sub-option anew.</summary>
    public void ResetOption(int i)
    {
        if (OptionDatas.ElementAtOrDefault(i) is not { } option || !UtilDunmere.IsValid(GradeTypes, i)) return;
        GradeTypes[i] = (GRADE_TYPE)Math.Max(UtilDunmere.RandomIndex(option.oWeights), 0);
        _power = 0;
    }

    /// <summary>Engraves one more main option; null when there is no room or none to be had.</summary>
    /// <param name="index">The place on the screen, for the log.</param>
    public TableUpgradeStatData? AddRandomMainOption(int index)
    {
        var pick = Logic_SymbolOptions.GetRandomMainOption(
            TableEquipData.MaintOptionData?.level ?? 0, Logic_SymbolOptions.GetAddOptionIndex(this), Logic_SymbolOptions.GetMainOptionsData(this, 0));
        if (pick is null || GetMainOptionsCount() >= MostEngravings) return null;
        (MainOptions ??= []).Add(pick.Key);
        UserDataManager.Instance.OnSaveData(UserDataType.INVENTORY);
        ItemLog.Engraved(this, index, pick.Key);
        return pick;
    }

    public void RemoveMainOption(int i)
    {
        if (UtilDunmere.IsValid(MainOptions, i)) MainOptions.RemoveAt(i);
    }

    public int GetMainOptionsCount() => MainOptions?.Count ?? 0;

    public GRADE_TYPE GetMainOptionsGrade(int i) =>
        MainOptions is null ? GRADE_TYPE.NONE : Logic_SymbolOptions.GetMainOptionsGrade(Logic_SymbolOptions.GetMainOptionsData(this, i));

    public string GetAddMainOptionKey(int i) => AddMains.ElementAtOrDefault(i) ?? "";

    public bool HasMaxAddOption() => AddMains.Count >= MostAddedOptions;

    private IEnumerable<(TableOptionData Row, int Grade)> RolledOptions()
    {
        foreach (var (row, grade) in OptionDatas.Zip(GradeTypes ?? []))
            if (row is not null) yield return (row, (int)grade);
    }
}
