namespace Tovrin;

/// <summary>Who swims at which depth in one run. Legends come only so often.</summary>
/// <param name="category">1 for plain water, 2 for gold.</param>
public sealed class FishStock(int category)
{
    public const int RareGrade = 4, LegendGrade = 5;

    private const string Fallback = "CoFish100";

    private readonly List<TableFishGroupData> _groups = [.. TableAccess.RowsOf(TableAccess.GetTableFishGroupDictionary()).Where(row => row.category == category)];
    private int _legendsLeft = UtilDunmere.DefineInt("Define_FISHING_LEGEND_MAX");
    private int curIdx;

    /// <param name="height">In the scene's units. The choice follows it by one group a draw.</param>
    public TableFishData Draw(float height)
    {
        var metres = FishingData.MetresAt(height);
        if (metres < _groups[curIdx].minDepth) curIdx = Math.Max(0, curIdx - 1);
        else if (curIdx < _groups.Count - 1 && metres >= _groups[curIdx + 1].minDepth) curIdx++;
        var fish = TableAccess.GetTableFishData(_groups[curIdx].GetRandomKey(except: _legendsLeft <= 0) is { Length: > 0 } key ? key : Fallback)!;
        if (fish.fishGrade >= LegendGrade) _legendsLeft--;
        return fish;
    }
}
