namespace Tovrin;

/// <summary>The item cells of what a mail brings.</summary>
public sealed class MailRewards : Component
{
    private const float Gap = 4;

    private List<UIInventoryCell> Cells = [];

    /// <summary>In a row: how many cells fit. More of them overlap like a hand of cards.</summary>
    public int SideBySide { get; set; }

    public void Show(MailData mail)
    {
        var rewards = mail.RewardDatas.Where(IsKnown).ToList();
        if (SideBySide > 0 && Get<Stack>() is { } row)
        {
            var (shown, width) = (Math.Min(rewards.Count, Cells.Count), Cells[0].Object.Layout!.WantedSize.X);
            row.Gap = shown <= SideBySide ? Gap : (((SideBySide - shown) * width) + ((SideBySide - 1) * Gap)) / (shown - 1);
        }
        for (var i = 0; i < Cells.Count; i++)
        {
            Cells[i].Object.SetActive(i < rewards.Count);
            if (i >= rewards.Count) continue;
            Cells[i].Initialize(rewards[i]);
            Cells[i].SetDisable(mail.Complete);
        }
    }

    private static bool IsKnown(RewardData reward) =>
        TableAccess.GetTableItemData(reward.RewardID) is not null || (reward.RewardType == REWARD_TYPE.HERO && TableAccess.GetTableUnitData(reward.RewardID) is not null);
}
