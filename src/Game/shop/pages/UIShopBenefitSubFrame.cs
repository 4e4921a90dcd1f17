/*
 * Shows a present for reaching an amount of purchases, and below it a daily gift. OnRefresh
 * compares accAmount with the price of the benefit product and words the button either as the way
 * to the charge tab or as the claim. The daily part is filled only while it is on display. Both
 * click handlers ask the shop again and don't go by what was last drawn.
 */
namespace Tovrin;

/// <summary>Pocket's thanks: a present for so many gleams bought, and a gift on each day with a purchase.</summary>
public sealed class UIShopBenefitSubFrame : UIShopSubFrameBase
{
    private List<UIAccRewardCell> cells = [];
    private Label txtTitle = null!;
    private Label txtValue = null!;
    private Label txtDesc = null!;
    private Bar progress = null!;
    private Label txtProgress = null!;
    private Label txtBtn = null!;
    private Picture imgBtn = null!;
    private SceneObject objNote = null!;
    private SceneObject objDailyHolder = null!;
    private UIInventoryCell dailyItemCell = null!;
    private SceneObject objDailyLock = null!;
    private SceneObject objDailyTake = null!;

    private static ProductData? product => userShop.GetBenefitProduct();

    private static DailyBenefitData Daily => userShop.dailyBenefit;

    public override bool HasProduct() => product is not null;

    public override bool CheckNote() => product is not null && (userShop.HasBenefitReward() || Daily.HasReward());

    public override void OnRefresh()
    {
        if (product?.TableShopData is not { } row) return;
        // With a price of 1000 and 400 bought, 600 are missing. With 1200 bought the result is
        // -200, so the tests below take zero and less as reached.
        var (missing, rewards) = (row.Price - userShop.accAmount, row.Rewards);
        // The worth is the price times displayValue, rounded: 1000 and 3 give 3000.
        txtTitle.Text = UtilDunmere.LocalizeFormat("LocalizeShopCommon000034", UtilDunmere.IntToCommaString(UtilDunmere.ToIntRound(row.price * row.displayValue)));
        txtValue.Text = ShopTexts.Worth(row.displayValue);
        txtDesc.Text = missing > 0 ? UtilDunmere.LocalizeFormat("LocalizeShopCommon000035", UtilDunmere.IntToCommaString(missing)) : "";
        (progress.Value, txtProgress.Text) = (Math.Min(1, userShop.accAmount / row.price), $"{userShop.accAmount} / {row.Price}");
        txtBtn.Key = missing > 0 ? "LocalizeShopCommon000022" : "LocalizeUICompensation000002";
        imgBtn.Sprite = ResourceManager.GetSprite(missing > 0 ? "button-blue" : "button-green");
        objNote.SetActive(missing <= 0);
        foreach (var (i, cell) in cells.Index()) cell.Show(rewards.ElementAtOrDefault(i));

        objDailyHolder.SetActive(Daily.IsDisplay());
        // While the daily gift isn't on display its holder is off, and the cell, lock and mark
        // inside it needn't be set.
        if (!Daily.IsDisplay()) return;
        dailyItemCell.Initialize(Daily.GetRewardData());
        dailyItemCell.onClick = OnBtnGetDailyReward;
        objDailyLock.SetActive(!Daily.HasReward());
        objDailyTake.SetActive(Daily.HasReward());
    }

    public void OnBtnAction()
    {
        // The present is taken by purchasing its product; until it is earned, the same button
        // moves to the charge tab.
        if (userShop.HasBenefitReward()) product!.Purchase(null);
        else UIStateManager.Send(EventMessageKeys.SHOP_MOVE_TAB, (int)UI_SHOP_FRAME.CHARGE);
    }

    public void OnBtnGetDailyReward()
    {
        if (!APIManager.IsInternetConnected(true)) return;
        // A gift that can't be taken yet opens the cell's popover instead.
        if (Daily.HasReward()) ClaimAsync().Forget();
        else dailyItemCell.OnClickPopover();
    }

    private async Task ClaimAsync()
    {
        // A claim that fails sends no message and leaves the frame as it is.
        if (!await Daily.ClaimAsync(ShopClaim.PlaceOf(dailyItemCell))) return;
        UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE);
        // The message above goes out even if the frame was closed during the claim; only the
        // refresh depends on the frame still being there.
        this.OrNull()?.OnRefresh();
    }
}
