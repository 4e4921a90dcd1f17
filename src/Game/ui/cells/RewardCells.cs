namespace Tovrin;

public static class RewardCells
{
    /// <summary>Fills a fixed row of cells, and hides those that are left over.</summary>
    public static void Show(this IReadOnlyList<UIInventoryCell> cells, IEnumerable<RewardData> rewards)
    {
        using var next = rewards.GetEnumerator();
        foreach (var cell in cells)
        {
            var isUsed = next.MoveNext();
            cell.Object.SetActive(isUsed);
            if (isUsed) cell.Initialize(next.Current);
        }
    }
}
