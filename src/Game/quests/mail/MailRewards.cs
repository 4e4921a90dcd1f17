namespace Tovrin;

/// <summary>The item cells of what a mail brings.</summary>
public sealed class MailRewards : Component
{
    /// <summary>As many as there is room for.</summary>
    private List<UIInventoryCell> Cells = [];

    public void Show(MailData mail)
    {
        var rewards = mail.RewardDatas.Where(IsKnown).ToList();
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
