namespace Tovrin;

/// <summary>The one thing that a special shop is paid with.</summary>
public class UIResourceElemental : Component
{
    private const float FullStack = 9999;

    private Picture imgAssetIcon = null!;
    private Bar imgFill = null!;
    private Label txtCount = null!;

    public RESOURCE_TYPE type { get; set; }

    /// <param name="key">Of the event whose currency is shown, if this counter shows one.</param>
    public void OnRefresh(string key)
    {
        if (type == RESOURCE_TYPE.SEASON_EVENT_ASSET) SeasonAssetRefresh(key);
        else Refresh();
    }

    public void SeasonAssetRefresh(string key)
    {
        if (TableAccess.GetTableEventInfoData(key)?.tblAssetData is not { } asset) return;
        Show(ResourceManager.GetSprite(asset.image), Logic_Event.GetEventAssetCount(asset.Key), Logic_Event.GetEventAssetFillAmount(asset.Key));
    }

    public void Refresh() => Show(TableAccess.GetResourceItemSprite(type), UserDataManager.User.GetResource(type), UserDataManager.User.GetResourceRate(type));

    /// <param name="key">An item of the bag.</param>
    public void OnRefreshAbyss(string key)
    {
        var count = UserDataManager.UserInventory.GetInventoryItemCount(key);
        Show(ResourceManager.GetSprite(TableAccess.GetTableItemData(key)?.image), count, count / FullStack);
    }

    private void Show(Sprite? icon, int count, float fill) => (imgAssetIcon.Sprite, txtCount.Text, imgFill.Value) = (icon, count.ToString(), fill);
}
