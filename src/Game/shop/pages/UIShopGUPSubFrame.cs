/*
 * Shows one of two growth packs, chosen by gupIdx. The tab, the note and the refresh all ask with
 * the same shopKey, so they speak of one pack.
 */
namespace Tovrin;

/// <summary>The ladder of a growth pack. It has a tab from the purchase until the last step is taken.</summary>
public sealed class UIShopGUPSubFrame : UIShopSubFrameBase
{
    private LongList Steps = null!;
    private Picture imgBanner = null!;
    private Label txtName = null!;
    private Label txtDesc = null!;

    public int gupIdx { get; set; }

    private string shopKey => gupIdx == 0 ? ShopKeys.Growth : ShopKeys.SecondGrowth;

    public override bool HasProduct() => userShop.HasGUP(shopKey) && !userShop.IsComplete(shopKey);

    public override bool CheckNote() => userShop.HasReceiveableGUP(shopKey);

    public override void OnRefresh()
    {
        // With no running pack or no table row, the former contents stay as they are.
        if (!HasProduct() || TableAccess.GetTableShopData(shopKey) is not { } row) return;
        (txtName.Text, txtDesc.Text, imgBanner.Sprite) = (row.Name, row.Description, ResourceManager.GetSprite(row.image));
        var steps = UserShop.StepsOfGUP(shopKey);
        // The cells index the same list that gives Count.
        Steps.Show = (cell, i) => cell.Get<UIGUPCell>()!.Init(shopKey, steps[i]);
        Steps.Count = steps.Count;
    }
}
