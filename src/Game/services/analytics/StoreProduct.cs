namespace Tovrin;

/// <summary>A product as its store describes it.</summary>
/// <param name="Price">As the store shows it.</param>
public sealed record StoreProduct(string Id, string Type, string Price, string Currency, string Receipt = "");
