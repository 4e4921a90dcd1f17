namespace Tovrin;

/// <summary>What a player sees who can't pay.</summary>
internal static class Shortage
{
    public static void Toast() => UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000000"));

    /// <summary>Asks whether to go to the shop, once that is open.</summary>
    public static void OfferShop()
    {
        if (!Logic_Shop.IsOpen())
        {
            Toast();
            return;
        }
        Question.Ask("LocalizeUICommon000021", UtilDunmere.Localize("LocalizeUICommon000022"), static () => UIStateManager.Send(EventMessageKeys.OpenShopPopup, UIShopPopupParam.Create()));
    }

    /// <summary>Shows where the resource comes from; false when no row tells.</summary>
    public static bool ShowSources(RESOURCE_TYPE type, int amount)
    {
        var item = Logic_InventoryCheck.GetItemKey(type);
        if (TableAccess.GetTableItemNavigationDictionary()?.Values.FirstOrDefault(row => row.itemKey == item) is not { } sources) return false;
        PopoverManager.Instance.Close();
        ShowSources(sources, amount);
        return true;
    }

    public static void ShowSources(TableItemNavigationData sources, int amount)
    {
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenItemNaviPopup);
        UIStateManager.Send(EventMessageKeys.OpenItemNaviPopup, UIPopItemNavigationParam.Create(sources.Key, amount, null));
    }
}
