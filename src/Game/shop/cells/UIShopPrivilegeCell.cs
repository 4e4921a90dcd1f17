/*
 * Shows and sells the privilege that type selects, so type has to be set before OnRefresh or
 * OnBtnPurchase runs. The product and the three states are worked out from the user data at each
 * read instead of being stored. The purchase gets no callback, so the cell looks the same until
 * OnRefresh is called again.
 */
namespace Tovrin;

/// <summary>A privilege: what it is good for, and its price or the time that it still runs.</summary>
public sealed class UIShopPrivilegeCell : Component
{
    private List<UIInventoryCell> cells = [];
    private Picture imgCard = null!;
    private Label txtName = null!;
    private Label txtDesc = null!;
    private Label txtPrice = null!;
    private Label txtLeftTime = null!;
    private SceneObject objCheck = null!;
    private Picture btn = null!;

    public PRIVILEGE_TYPE type { get; set; }

    private static UserShop Shop => UserDataManager.UserShop;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    private ProductData? Offer => Shop.GetProductData(type switch
    {
        PRIVILEGE_TYPE.ADS => ShopKeys.AdsPrivilege,
        PRIVILEGE_TYPE.BATTLE => ShopKeys.BattlePrivilege,
        _ => ShopKeys.AbyssPrivilege,
    });

    /// <summary>
    /// The ADS cell goes away once a NoAds item is owned, and the ABYSS cell appears only while
    /// IsEnterAbyssFull holds.
    /// </summary>
    private bool IsDisplay => type switch
    {
        PRIVILEGE_TYPE.ADS => Logic_ItemNavigation.GetItemCount(ItemKeys.NoAds) == 0,
        PRIVILEGE_TYPE.ABYSS => Logic_Abyss.IsEnterAbyssFull(),
        _ => true,
    };

    private bool IsRunning => type == PRIVILEGE_TYPE.ABYSS ? Abyss.privilege.HasPrivilege() : Shop.IsActivePrivilege(type);

    private bool IsOutOfSeason => type == PRIVILEGE_TYPE.ABYSS && !Abyss.HasOpenAbyssSeason();

    public void OnRefresh()
    {
        Object.SetActive(IsDisplay && Offer is not null);
        if (Offer?.TableShopData is not { } row) return;
        (txtName.Text, txtDesc.Text, imgCard.Sprite) = (row.Name, row.Description, ResourceManager.GetSprite(row.image));
        // A running privilege lists no goods, and its price label changes to a fixed text.
        cells.Show(IsRunning ? [] : row.Rewards);
        objCheck.SetActive(IsRunning);
        txtPrice.Text = IsRunning ? UtilDunmere.Localize("LocalizePackageDesc000064") : UtilDunmere.LocalizeFormat("LocalizePackageDesc000029", row.StorePrice);
        btn.Sprite = ResourceManager.GetSprite(IsRunning || IsOutOfSeason ? "button-grey" : "button-yellow");
        // The season is tested first, so a closed season replaces the time left even if the
        // privilege still runs.
        txtLeftTime.Text = IsOutOfSeason ? UtilDunmere.Localize("LocalizePackageDesc000071")
            : type == PRIVILEGE_TYPE.ABYSS ? Abyss.privilege.GetLeftTimeText() : Shop.GetPriviegeLeftTimeText(type);
    }

    public void OnBtnPurchase()
    {
        // These are the conditions that turn the button grey, so a grey button does nothing and
        // shows no toast.
        if (IsRunning || IsOutOfSeason || Offer is not { } offer) return;
        if (offer.IsAvailable()) offer.Purchase(null);
        else Toast.Show("LocalizeUIToast000015");
    }
}
