namespace Tovrin;

/// <summary>One entry of a price: its icon and the amount, marked when the player has less.</summary>
public class UIResourcePart : Component
{
    private Picture IconImg = null!;
    private Label ValueText = null!;

    public void Init(RESOURCE_TYPE resourceType, int value, int current) => Show(TableAccess.GetResourceItemSprite(resourceType), value, current);

    /// <summary>An unknown item changes nothing.</summary>
    public void Init(string key, int value, int current)
    {
        if (TableAccess.GetTableItemData(key) is { } item) Show(ResourceManager.GetSprite(item.image), value, current);
    }

    private void Show(Sprite? icon, int value, int current)
    {
        IconImg.Sprite = icon;
        ValueText.ShowPrice(value, current >= value);
    }
}
