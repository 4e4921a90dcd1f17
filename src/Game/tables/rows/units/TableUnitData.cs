namespace Tovrin;

/// <summary>A hero or a beast.</summary>
public partial class TableUnitData
{
    public TableUnitStatData? TableUnitStatData { get; private set; }

    /// <summary>Heroes that can be won have numbers up to 99 or from 500 to 599.</summary>
    public bool IsHero => category is <= 99 or >= 500 and <= 599;

    /// <summary>Is offered for a limited time.</summary>
    public bool IsLimitedHero => worldBit == 1024;

    /// <summary>Comes with an event.</summary>
    public bool IsEventHero => worldBit == 2048;

    /// <summary>Lives in the Underfloor, and has ranks in place of levels.</summary>
    public bool IsAbyssHero => worldBit == 4096;

    public string image => prefab + "_Idle_1";

    public string illust => prefab + "_Img";

    public string icon => prefab + "_Icon";

    public bool IsLegendIllust() => Key is "Unit000017" or "Unit000043" || gradeType == GRADE_TYPE.LEGEND;

    /// <summary>Whether the unit can be met in a world; themed worlds count as their last digit.</summary>
    public bool IsIn(int world) => (worldBit & (1 << (world % 10))) != 0;

    public override void Initialize() => TableUnitStatData = TableAccess.GetTableUnitStatData(statKey);

    /// <summary>The colours of its drawing that it wears differently.</summary>
    public (Color From, Color To)[] ColorSwaps() => isColor ? [.. prevColor.Zip(newColor, static (from, to) => (UtilDunmere.ToHexColor(from), UtilDunmere.ToHexColor(to)))] : [];
}
