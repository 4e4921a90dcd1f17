namespace Tovrin;

/// <summary>The main options that are engraved on legend crests.</summary>
public static class Logic_SymbolOptions
{
    private const int UniqueWeight = 90;

    public static TableUpgradeStatData? GetMainOptionsData(EquipmentItemData? gear, int i) => TableAccess.GetTableUpgradeStatData(gear?.MainOptions?.ElementAtOrDefault(i));

    public static GRADE_TYPE GetMainOptionsGrade(TableUpgradeStatData? row) => row is null or { engraveWeight: UniqueWeight } ? GRADE_TYPE.UNIQUE : GRADE_TYPE.LEGEND;

    public static AnimDefaultCellState GetMainOptionsDefaultState(TableUpgradeStatData? row, GRADE_TYPE mainGrade) =>
        row is not null ? AnimDefaultCellState.UISymbolOpen : mainGrade == GRADE_TYPE.LEGEND ? AnimDefaultCellState.UISymbolLock : AnimDefaultCellState.UISymbolDisable;

    public static int GetAddOptionIndex(EquipmentItemData gear) => GetOptionCount(gear) == 1 ? 1 : 0;

    public static int GetOptionCount(EquipmentItemData gear) => gear.GetMainOptionsCount();

    public static bool HasCandidate(EquipmentItemData gear) => Candidates(gear).Exists(static row => row.engraveWeight > 0);

    /// <summary>What can be engraved on this crest next.</summary>
    public static List<TableUpgradeStatData> Candidates(EquipmentItemData gear) =>
        Candidates(gear.TableEquipData.MaintOptionData?.level ?? 0, GetAddOptionIndex(gear), GetMainOptionsData(gear, 0));

    public static TableUpgradeStatData? GetRandomMainOption(int mainIndex, int optionIndex, TableUpgradeStatData? first)
    {
        var candidates = Candidates(mainIndex, optionIndex, first);
        return candidates.ElementAtOrDefault(UtilDunmere.RandomIndex(candidates.ConvertAll(static row => row.engraveWeight)));
    }

    /// <summary>Never of the group of the crest's own option, and the second never of the group of the first. Ten levels make a group.</summary>
    private static List<TableUpgradeStatData> Candidates(int mainIndex, int optionIndex, TableUpgradeStatData? first)
    {
        var taken = optionIndex != 0 ? first?.level / 10 : null;
        return [.. TableAccess.RowsOf(TableAccess.GetTableUpgradeStatDictionary()).Where(row => row.engraveWeight != 0 && row.level / 10 != mainIndex / 10 && row.level / 10 != taken)];
    }
}
