/*
 * Fills a fixed set of cells with the rewards of a mail that have a table row, hides the rest and
 * greys out those already taken. Rewards beyond the number of cells are not shown. If SideBySide
 * is above 0, Fit first sizes the grid to the count.
 */
using System.Numerics;

namespace Tovrin;

/// <summary>The item cells of what a mail brings.</summary>
public sealed class MailRewards : Component
{
    private const float Gap = 4, Height = 92;

    private List<UIInventoryCell> Cells = [];

    /// <summary>In a row: how many cells fit. More of them are smaller, and stand on two or three lines.</summary>
    public int SideBySide { get; set; }

    public void Show(MailData mail)
    {
        var rewards = mail.RewardDatas.Where(IsKnown).ToList();
        if (SideBySide > 0 && Get<Grid>() is { } grid) Fit(grid, Math.Min(rewards.Count, Cells.Count));
        for (var i = 0; i < Cells.Count; i++)
        {
            Cells[i].Object.SetActive(i < rewards.Count);
            if (i >= rewards.Count) continue;
            Cells[i].Initialize(rewards[i]);
            Cells[i].SetDisable(mail.Complete);
        }
    }

    private void Fit(Grid grid, int count)
    {
        var whole = Cells[0].Object.Layout!.WantedSize.X;
        // With SideBySide 4, six rewards take 2 lines of 3 columns, rounded up, in cells of 96 / 2
        // - 4 = 44; two of those and the gap make up the Height of 92 again.
        var lines = count <= SideBySide ? 1 : count <= 2 * SideBySide ? 2 : 3;
        grid.Columns = Math.Max(1, (count + lines - 1) / lines);
        grid.Cell = new Vector2(lines == 1 ? whole : ((Height + Gap) / lines) - Gap);
        // Several lines keep the width that SideBySide cells of full size would take.
        Object.Layout!.Width = lines == 1 ? null : (SideBySide * (whole + Gap)) - Gap;
    }

    private static bool IsKnown(RewardData reward) =>
        TableAccess.GetTableItemData(reward.RewardID) is not null || (reward.RewardType == REWARD_TYPE.HERO && TableAccess.GetTableUnitData(reward.RewardID) is not null);
}
