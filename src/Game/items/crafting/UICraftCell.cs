/*
 * Fills one row of the recipe list from a row of the craft table: product, title, craft count,
 * limit and timer. UICraftPopupView calls InitCell for the rows it shows, and again for a new row
 * or a later moment, so both outcomes of each condition are written out. A click leads on to the
 * recipe's own popup.
 */
namespace Tovrin;

/// <summary>One recipe of the list.</summary>
public sealed class UICraftCell : UIBaseCell
{
    private UIInventoryCell Product = null!;
    private Label txtTitle = null!;
    private Label txtInfo = null!;
    private Label txtResetType = null!;
    private Label txtTimer = null!;
    private SceneObject lockObj = null!;

    public void InitCell(TableCraftData row)
    {
        Initialize(row.itemKey);
        Product.Initialize(row.itemKey, row.itemAmount);
        // Row and product picture share one handler, so a click on either opens the same popup.
        Product.onClick = onClick = () => UIStateManager.Send(EventMessageKeys.OpenCraftInfoPopup, UICraftInfoPopupParam.Create(row));
        (txtTitle.Text, txtInfo.Text) = (UtilDunmere.Localize(Product.TableItemData?.name ?? ""), Recipes.Description(row));

        // FindCraftCount gives -1 when there is no counter; clamped to 0, a limit of 3 then reads
        // "(0/3)".
        var made = Math.Max(UserDataManager.User.Craft.FindCraftCount(row.Key), 0);
        txtResetType.Text = PeriodKey(row.craftResetType) is { } period ? $"{UtilDunmere.Localize(period)} ({made}/{row.craftCount})" : "";

        var (isAtLimit, isTimed) = (Recipes.IsAtLimit(row), row.startTime != 0 && row.endTime != 0);
        lockObj.SetActive(isAtLimit);
        Get<Picture>()!.Sprite = ResourceManager.GetSprite(isAtLimit ? "card-done" : "card");
        Product.SetLimitEffect(isTimed && row.category == (int)UICraftPopupView.INVEN_TAB.Event);
        // At the limit the renewal text wins over the end of the offer; with neither, the label is
        // emptied.
        txtTimer.Text = isAtLimit ? Recipes.RenewalText(row) : isTimed ? OfferTime.EndsIn(OfferTime.DaysOrHours(OfferTime.Until(row.endTime))) : "";
    }

    private static string? PeriodKey(PURCHASE_RESET_TYPE period) => period switch
    {
        PURCHASE_RESET_TYPE.DAILY => "LocalizeUIBag000015",
        PURCHASE_RESET_TYPE.WEEKLY => "LocalizeUIBag000016",
        PURCHASE_RESET_TYPE.MONTHLY => "LocalizeUIBag000017",
        PURCHASE_RESET_TYPE.ETERNAL => "LocalizeUIBag000018",
        _ => null,
    };
}
