namespace Tovrin;

/// <summary>The one thing that a special shop is paid with.</summary>
public class UIResourceElemental : Component
{
    private const float FullStack = 9999;

    private Picture imgAssetIcon = null!;
    private Bar imgFill = null!;
    private Label txtCount = null!;

    public RESOURCE_TYPE type { get; set; }

    public void Refresh() => Show(TableAccess.GetResourceItemSprite(type), UserDataManager.User.GetResource(type), UserDataManager.User.GetResourceRate(type));

    /// <param name="key">An item of the bag.</param>
    public void OnRefreshAbyss(string key)
    {
        var count = UserDataManager.UserInventory.GetInventoryItemCount(key);
        Show(ResourceManager.GetSprite(TableAccess.GetTableItemData(key)?.image), count, count / FullStack);
    }

    private void Show(Sprite? icon, int count, float fill) => (imgAssetIcon.Sprite, txtCount.Text, imgFill.Value) = (icon, count.ToString(), fill);
}
