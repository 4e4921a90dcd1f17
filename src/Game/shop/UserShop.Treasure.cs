namespace Tovrin;

/// <summary>The treasure boxes that were found in the field.</summary>
public partial class UserShop
{
    public void AddTresureBoxCount(int category) => BoxCounter(category).count++;

    public int GetTreasureBoxCount(int category) => BoxCounter(category).count;

    public int GetTreasureBoxDailyMaxCount() => TreasureBoxDailyMaxCount;

    public void AddTreasureBoxDailyMaxCount() => TreasureBoxDailyMaxCount++;

    private TreasureBoxCount BoxCounter(int category)
    {
        if (TreasureBoxCount.Find(counter => counter.category == category) is { } known) return known;
        TreasureBoxCount.Add(new TreasureBoxCount(category, 0));
        return TreasureBoxCount[^1];
    }
}
