namespace Tovrin;

/// <summary>What was bought, and what follows from it.</summary>
public partial class UserShop
{
    private const int OrdersKept = 50;

    /// <param name="count">0 for an offer that was withdrawn.</param>
    public void AddPurchase(string key, int count)
    {
        PurchaseDatas[key] = PurchaseDatas.GetValueOrDefault(key) + Math.Max(count, 0);
        OnPurchaseTierPack(key);
    }

    public void OnPurchaseTierPack(string key)
    {
        foreach (var (line, _) in Logic_Shop.packs.Where(line => line.Value.Contains(key))) tierPack.Entry(line).AddPurchasedTierPack(key);
    }

    public void OnChangeWeek()
    {
        foreach (var (line, progress) in tierPack) progress.OnChangeWeek(Logic_Shop.packs[line][^1], line);
    }

    /// <summary>The next thing that gleams bought at the till can be traded for.</summary>
    public ProductData? GetBenefitProduct() =>
        ProductDatas.Values.Where(static offer => offer.TableShopData?.category == ShopCategory.Benefit && offer.IsAvailable()).MinBy(static offer => offer.TableShopData!.index);

    public bool IsEnoughBefefitReward(int amount) => accAmount >= amount;

    public bool HasBenefitReward() => GetBenefitProduct()?.TableShopData is { } row && IsEnoughBefefitReward(row.Price);

    public void MarkGranted(string orderId)
    {
        GrantedOrders.Add(orderId);
        if (GrantedOrders.Count > OrdersKept) GrantedOrders.RemoveAt(0);
    }
}
