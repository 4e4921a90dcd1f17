/*
 * Shows an offer of packs with its price and buys them on a click. OnEnter fills the line and sets
 * Take, which the button runs to start Purchase; success closes the navigation popup.
 */
namespace Tovrin;

/// <summary>Buys what is missing, in whole packs.</summary>
public sealed class ItemNaviBuyItem : ItemNaviCell
{
    private UIInventoryCell UIInventoryCell = null!;
    private Label txtDesc = null!;
    private Picture imgBuyIcon = null!;
    private Label txtCost = null!;

    public void OnEnter(ItemPacks packs)
    {
        Logic_ItemNavigation.SetInvenCellAndCount(UIInventoryCell, packs.Row.itemKey, packs.Count);
        txtDesc.Text = UtilDunmere.LocalizeFormat("LocalizeGoods_Packs", packs.Row.priceAmount, Prices.Text(packs.Row.priceType, packs.Row.price));
        imgBuyIcon.Sprite = TableAccess.GetResourceItemSprite(packs.Row.priceType);
        txtCost.ShowPrice(packs.Cost, packs.IsAffordable);
        Take = () => Purchase(packs).Forget();
    }

    private static async Task Purchase(ItemPacks packs)
    {
        if (packs.Count < 1) return;
        // Comes before the InputBlock, so the question that leads to the shop is not asked under
        // it.
        if (!packs.IsAffordable)
        {
            Question.Ask("LocalizeUICommon000090", UtilDunmere.Localize("LocalizeUICommon000091"), static () => ItemRoutes.Follow(ItemRoutes.Shop));
            return;
        }
        // The block is released when Buy ends, even by an exception. A failed purchase returns
        // here and leaves the popup open.
        using (new InputBlock())
            if (!await packs.Buy()) return;
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        UIPopItemNavigationView.Close();
    }
}
