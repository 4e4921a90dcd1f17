namespace Tovrin;

/// <summary>A condition that units suffer, and the heroes who cause it.</summary>
public partial class TableCCData
{
    /// <summary>The highest grade first, then the highest number.</summary>
    public override void Initialize() => heroes.Sort(static (a, b) => Rank(b).CompareTo(Rank(a)));

    private static (GRADE_TYPE, int) Rank(string key) => TableAccess.GetTableUnitData(key) is { } unit ? (unit.gradeType, unit.category) : (GRADE_TYPE.NONE, -1);
}
