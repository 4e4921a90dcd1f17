/*
 * Shows the fund chosen by type, claims its goals and sells its paid half. A content button
 * changes type and calls OnRefresh, which rebuilds the list, texts, summary and bundle from Fund.
 * Claims from a single cell and from the button for all of them end in OnClaimed, which refreshes
 * once more. Entering goes back to USER_LV.
 */
using static Tovrin.Logic_MilestoneFund;

namespace Tovrin;

/// <summary>One fund at a time: its goals, what its paid half holds, and a bundle that opens four funds at once.</summary>
public sealed class UIMilestoneShopFrame : UIShopSubFrameBase
{
    /// <summary>
    /// Each is the number of the first text in a row of keys, to which PlaceOf(type) is added.
    /// Place 0 gives 000113 and 000043, place 2 gives 000115 and 000045; D6 pads to six digits.
    /// </summary>
    private const int FirstGoalText = 113, FirstInfoText = 43;

    private List<UIMilestoneContentBtn> contentBtns = [];
    private List<UIAccRewardCell> summary = [];
    private Label txtDesc = null!;
    private Label txtTypeInfo = null!;
    private Label txtFundPrice = null!;
    private ActiveToggler toggler = null!;
    private UIPackageCell packageCell = null!;
    private Picture btnAll = null!;
    private LongList Scroller = null!;

    public GUIDE_QUEST type { get; private set; }

    private MileFund? Fund => UserDataManager.UserQuest.GetMileFund(type);

    public override bool HasProduct() => UserDataManager.UserQuest.fundDatas.Count > 0;

    public override bool CheckNote() => CheckAllReceivableReward();

    public override void OnExit() => packageCell.ClearCell();

    public override void OnRefresh()
    {
        foreach (var button in contentBtns) button.SetText(button.type == type);
        if (Fund is not { } fund) return;
        // Both are turned into lists here, so that the scroller, the scroll position and the
        // summary work on the same rows.
        var (datas, due) = (fund.Rows(type).ToList(), fund.Receivable(type).Select(static claim => claim.Row).ToList());
        Scroller.Show = (cell, i) => cell.Get<UIMilestoneCell>()!.Init(datas[i], OnClaimed);
        Scroller.Count = datas.Count;
        // Goes to the first row that can be claimed, or to the top when none can, since FindIndex
        // then gives -1. An empty list isn't scrolled.
        if (datas.Count > 0) Scroller.ScrollTo(Math.Max(datas.FindIndex(due.Contains), 0), place: 0.5f);
        btnAll.Sprite = ResourceManager.GetSprite(due.Count > 0 ? "button-green" : "button-grey");

        txtDesc.Text = UtilDunmere.LocalizeFormat($"LocalizeInfoGuidedesc{FirstGoalText + PlaceOf(type):D6}", UtilDunmere.IntToCommaString((int)fund.GetMileFundScore(type)));
        txtTypeInfo.Key = $"LocalizePackageDesc{FirstInfoText + PlaceOf(type):D6}";
        toggler.SetToggle(IsPurchasePackage(type, fund.step));
        txtFundPrice.Text = ShopTexts.StorePrice(GetMilestoneFundPackageKey(type, fund.step));
        ShowSummary(datas);
        OnRefreshPackage();
    }

    public void OnBtnMilestoneContent(GUIDE_QUEST qType)
    {
        // A click on the fund already shown does nothing, so the list keeps its scroll position.
        if (qType == type) return;
        type = qType;
        OnRefresh();
    }

    public void OnBtnPurchase()
    {
        if (Fund is { } fund && userShop.GetProductData(GetMilestoneFundPackageKey(type, fund.step)) is { } offer && offer.IsAvailable()) offer.Purchase(null);
    }

    public void OnBtnGetAll() => GetAllReward().Forget();

    public async Task GetAllReward()
    {
        if (Fund is not { } fund) return;
        // What can be claimed is asked for at the click, not taken from the last refresh. With
        // nothing due, a toast is shown and no claim is made.
        if (!fund.Receivable(type).Any()) Toast.Show("LocalizeShop_NothingYet");
        else if (await ClaimAsync(type, [.. fund.Receivable(type)], ShopClaim.PlaceOf(this))) OnClaimed();
    }

    protected override void OnEnter()
    {
        type = GUIDE_QUEST.USER_LV;
        foreach (var button in contentBtns) button.Init(OnBtnMilestoneContent);
    }

    /// <summary>
    /// A claim can finish after the frame is gone; OrNull then lets the refresh be skipped.
    /// </summary>
    private void OnClaimed() => this.OrNull()?.OnRefresh();

    private void ShowSummary(List<TableMilestonFundData> rows)
    {
        // Titles are left out and the amounts of one item are added up: rows with 100 and 200 of
        // it give a single reward of 300. The items keep the order in which they first appear.
        var sums = rows.SelectMany(static row => row.pReward).Where(static reward => TableAccess.GetTableItemData(reward.RewardID)?.itemType != ITEM_TYPE.TITLE)
            .GroupBy(static reward => reward.RewardID).Select(static same => new RewardData(same.Key, same.Sum(static reward => reward.RewardAmount))).ToList();
        // Cells beyond the last sum get null; sums beyond the last cell aren't shown.
        foreach (var (i, cell) in summary.Index()) cell.Show(sums.ElementAtOrDefault(i));
    }

    private void OnRefreshPackage()
    {
        var bundle = BundleFor(type);
        packageCell.Object.SetActive(bundle is not null && userShop.GetProductData(bundle) is not null);
        // Only a missing bundle stops here. One whose product isn't in the shop has its cell
        // filled all the same, but hidden.
        if (bundle is null) return;
        packageCell.Initialize(bundle);
        packageCell.SetValue(UtilDunmere.Localize("LocalizeShop_FourInOne"));
        packageCell.SetComparison(bundle == FirstBundle ? "Shop310019" : "Shop310020");
    }
}
