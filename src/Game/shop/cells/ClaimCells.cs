namespace Tovrin;

public static class ClaimCells
{
    /// <summary>Shows rewards that are taken together. A press takes them when they are due, and otherwise explains the item.</summary>
    public static void ShowClaim(this IReadOnlyList<UIInventoryCell> cells, IEnumerable<RewardData> rewards, bool isTaken, bool isDue, Action take)
    {
        cells.Show(rewards);
        foreach (var cell in cells)
        {
            cell.SetCheck(isTaken);
            cell.SetDisable(isTaken);
            cell.SetLocked(!isTaken && !isDue);
            cell.SetNote(isDue);
            cell.SetLimitEffect(isDue);
            cell.onClick = isDue ? take : null;
        }
    }
}
