namespace Tovrin;

/// <summary>Whether a product of the store can be bought again.</summary>
public enum ProductType
{
    Consumable, NonConsumable,
}
