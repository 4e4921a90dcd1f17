namespace Tovrin;

/// <summary>Skins are sold by the store without a row in table Shop.</summary>
public static class SkinSale
{
    /// <summary>Those that are for sale and not owned yet.</summary>
    public static IEnumerable<TableUnitSkinData> OnOffer => TableAccess.RowsOf(TableAccess.GetTableUnitSkinDictionary())
        .Where(static skin => skin.iapKey.Length > 0 && !UserDataManager.UserSkin.HasSkin(skin.Key) && IAPManager.PriceOf(skin.iapKey).Length > 0);

    /// <param name="onOwned">Runs once the skin is the player's.</param>
    public static void Purchase(TableUnitSkinData skin, string rsn, Action? onOwned = null)
    {
        UIManager.Instance.ShowLoading();
        IAPManager.Instance.OnProductPurchase(IAPManager.StoreIdOf(skin.iapKey), isPaid =>
        {
            UIManager.Instance.HideLoading();
            if (!isPaid) return;
            UserDataManager.UserSkin.AddSkin(skin.Key, rsn);
            UserDataManager.Instance.OnSaveData(UserDataType.ALL);
            ServerSave.Upload("SKIN_PUR", showLoading: false).Forget();
            onOwned?.Invoke();
            UIStateManager.Send(EventMessageKeys.Purchase_Package);
        });
    }
}
