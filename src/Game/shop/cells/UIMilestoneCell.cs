/*
 * Shows one goal of a fund with its free and paid rewards, each grade claimed on its own. The
 * states come from the player's fund of the row's type. After a claim the cell doesn't redraw
 * itself but leaves that to onClaimed.
 */
namespace Tovrin;

/// <summary>One goal of a fund, with its free reward and its paid ones.</summary>
public sealed class UIMilestoneCell : Component
{
    private List<UIInventoryCell> nCell = [];
    private List<UIInventoryCell> pCell = [];
    private Label txtRequire = null!;
    private Picture imgBg = null!;
    private SceneObject objMail = null!;

    /// <param name="onClaimed">A claim may move the fund to its next step.</param>
    public void Init(TableMilestonFundData row, Action onClaimed)
    {
        // Without a fund of this type the cell keeps whatever it showed before.
        if (UserDataManager.UserQuest.GetMileFund(row.requireType) is not { } fund) return;
        txtRequire.Text = UtilDunmere.IntToCommaString(row.requireExp);
        imgBg.Sprite = ResourceManager.GetSprite(Logic_MilestoneFund.IsEfficientPackageType(row.requireType) ? "tag-blue" : "tag-purple");
        imgBg.SetGrey(fund.IsLock(REWARD_GRADE.NORMAL, row.Key));
        objMail.SetActive(row.rewardMail);
        Show(nCell, REWARD_GRADE.NORMAL, [row.fReward]);
        Show(pCell, REWARD_GRADE.PREMIUM, row.pReward);

        // The press handler holds this call's row and fund, so Init must run again when either
        // changes.
        void Show(List<UIInventoryCell> cells, REWARD_GRADE grade, List<RewardData> rewards) =>
            cells.ShowClaim(rewards, fund.IsReceivedReward(grade, row.Key), fund.IsReceivableReward(grade, row.Key), () => ClaimAsync(grade).Forget());

        async Task ClaimAsync(REWARD_GRADE grade)
        {
            if (await Logic_MilestoneFund.ClaimAsync(row.requireType, [(grade, row)], ShopClaim.PlaceOf(this))) onClaimed();
        }
    }
}
