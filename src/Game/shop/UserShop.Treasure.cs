/*
 * Keeps the counts of opened-up box categories, the day's extra boxes and the boxes of lostBox,
 * all in the player's shop data. Adding and reading both go through BoxCounter.
 */
namespace Tovrin;

/// <summary>The treasure boxes that were found in the field.</summary>
public partial class UserShop
{
    public void AddTresureBoxCount(int category) => BoxCounter(category).count++;

    public int GetTreasureBoxCount(int category) => BoxCounter(category).count;

    public int GetTreasureBoxDailyMaxCount() => TreasureBoxDailyMaxCount;

    public void AddTreasureBoxDailyMaxCount() => TreasureBoxDailyMaxCount++;

    /// <summary>Whether boxes of days away are waiting.</summary>
    public bool ReceivableReward(out int boxCount)
    {
        // Set even where the level is too low, so only the result tells whether boxes may be
        // taken.
        boxCount = lostBox.GetCount();
        return boxCount > 0 && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_TREASUREBOX_LIMIT_LEVEL");
    }

    /// <summary>
    /// Adds a counter at 0 for an unknown category, so a mere read can lengthen the list.
    /// </summary>
    private TreasureBoxCount BoxCounter(int category)
    {
        if (TreasureBoxCount.Find(counter => counter.category == category) is { } known) return known;
        TreasureBoxCount.Add(new TreasureBoxCount(category, 0));
        return TreasureBoxCount[^1];
    }
}
