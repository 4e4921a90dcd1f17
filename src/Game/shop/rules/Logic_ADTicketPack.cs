using System.Collections.Immutable;

namespace Tovrin;

/// <summary>What the shop offers to players who watch advertisements.</summary>
public static class Logic_ADTicketPack
{
    public const string StepsKey = "SUG0002";
    public const string ThreePackKey = "SUG0003";

    /// <summary>After so many offers to remove the advertisements, the player is left in peace.</summary>
    private const int LastRemovalOffer = 20;

    /// <summary>Three packs, and all of them in one.</summary>
    public static readonly ImmutableArray<string> ThreePack = ["Shop280000", "Shop280001", "Shop280002", "Shop280003"];

    private static readonly string[] AD_TICKET_PRODUCT = ["Shop000072", "Shop130029", "Shop130032", "Shop130035", "Shop260000", "Shop260001", "Shop260002"];

    /// <summary>The packages in steps that a display event can start.</summary>
    public static TableSUGData[] ALIVE_SUG_PACKS => TableAccess.GetTableSUGData(StepsKey) is { } row ? [row] : [];

    /// <summary>What removes the advertisements now: the sale while it runs.</summary>
    public static string NoAdsProduct => UserDataManager.UserShop.GetProductData(ShopKeys.NoAdsSale)?.IsAvailable() == true ? ShopKeys.NoAdsSale : ShopKeys.NoAds;

    private static bool HasTicket => Logic_ItemNavigation.GetItemCount(ItemKeys.AdTicket) > 0;

    /// <summary>For one who has bought tickets before, and has just spent the last.</summary>
    public static void AddAdTicketPack3()
    {
        var shop = UserDataManager.UserShop;
        if (HasTicket || shop.stepUpTime >= 0 || shop.FindStepUpData(StepsKey) is not null || !AD_TICKET_PRODUCT.Any(shop.PurchaseDatas.ContainsKey)) return;
        if (TableAccess.GetTableSUGData(ThreePackKey) is { } row && shop.StartStepUp(row)) UIStateManager.Send(EventMessageKeys.SHOP_REORDER, row);
    }

    public static void OnDisplayAdsRemovePopup(string RSN)
    {
        if (UserDataManager.UserShop is { adRemovePopupCnt: <= LastRemovalOffer } && !HasTicket)
            UIStateManager.Send(EventMessageKeys.OpenRemoveAdsPopup, UIRemoveAdsPopupParam.Create(RSN));
    }
}
