namespace Tovrin;

/// <summary>A product of the store.</summary>
public partial class TableInAppData
{
    /// <summary>The store's name for the product.</summary>
    public string id { get; private set; } = "";

    public ProductType ProductType { get; private set; }

    public override void Initialize()
    {
        id = googleID;
        ProductType = category == 0 ? ProductType.Consumable : ProductType.NonConsumable;
    }
}
