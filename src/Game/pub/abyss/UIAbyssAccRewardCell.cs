/*
 * Shows one row of the track and lets the player claim it. OnRefresh keeps the row in _row, and a
 * press leads through OnBtnReward to GetReward, which claims it and sends OnRefreshPub so that the
 * pub is drawn anew.
 */
namespace Tovrin;

/// <summary>One reward on the track of the season's draws.</summary>
public sealed class UIAbyssAccRewardCell : Component
{
    private UIInventoryCell invenCell = null!;
    private Label txtCount = null!;
    private Picture imgCenter = null!;
    private TableAbyssGachaData? _row;

    public void OnRefresh(string key)
    {
        // An unknown key leaves _row null, so nothing can be claimed from this cell.
        if ((_row = TableAccess.GetTableAbyssGachaData(key)) is not { } row) return;
        var pub = UserDataManager.UserAbyss.pubData;
        invenCell.Initialize(row.rewardType, row.rewardCount);
        invenCell.SetCheck(pub.IsReceivedReward(key));
        invenCell.SetDisable(pub.IsReceivedReward(key));
        invenCell.SetNote(IsReceivable());
        // Without an action of ours the cell tells what its item is.
        invenCell.onClick = IsReceivable() ? OnBtnReward : null;
        (txtCount.Text, imgCenter.Tint) = ($"{row.drawWeight}", pub.GetCount() >= row.drawWeight ? ColorSet.MarkReached : ColorSet.MarkAhead);
    }

    public bool IsReceivable() => _row is not null && Logic_PubAbyss.IsReceivable(_row);

    public void OnBtnReward()
    {
        // Tested again at the press, since the cell may have been drawn earlier. The row is handed
        // over, so a refresh during the claim cannot swap it.
        if (_row is { } row && IsReceivable()) GetReward(row).Forget();
    }

    private static async Task GetReward(TableAbyssGachaData row)
    {
        // Input stays blocked while the claim is saved; the finally lifts the block even if the
        // claim throws.
        UIManager.SetBlock(true);
        try
        {
            if (await Logic_PubAbyss.ClaimAsync(row)) UIStateManager.Send(EventMessageKeys.OnRefreshPub);
            else Toast.Show("LocalizeUIToast000013");
        }
        finally
        {
            UIManager.SetBlock(false);
        }
    }
}
