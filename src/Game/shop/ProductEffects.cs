using System.Reflection;

namespace Tovrin;

/// <summary>Marks a static method of <see cref="ProductEffects"/> that takes the <see cref="ProductData"/> that was just paid for.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ProductEffectAttribute : Attribute;

/// <summary>
/// What a product starts beside handing over goods. Each effect hears of every purchase once, before the goods, and looks whether the key is its own.
/// No screen does this: the order may arrive when the screen is long gone. Other features add a part of this class in their own folder.
/// </summary>
public static partial class ProductEffects
{
    private static readonly Action<ProductData>[] All =
    [
        .. typeof(ProductEffects).GetMethods(BindingFlags.Static | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(ProductEffectAttribute)))
            .OrderBy(static method => method.Name, StringComparer.Ordinal)
            .Select(static method => method.CreateDelegate<Action<ProductData>>()),
    ];

    private static UserShop Shop => UserDataManager.UserShop;

    public static void Run(ProductData product)
    {
        foreach (var effect in All) effect(product);
    }

    [ProductEffect]
    private static void StartPrivilege(ProductData product)
    {
        if (product.Key == ShopKeys.AbyssPrivilege) UserDataManager.UserAbyss.privilege.OnActive();
        if (product.Key is not (ShopKeys.AdsPrivilege or ShopKeys.BattlePrivilege)) return;
        var type = product.Key == ShopKeys.AdsPrivilege ? PRIVILEGE_TYPE.ADS : PRIVILEGE_TYPE.BATTLE;
        Shop.OnActivePrivilege(type);
        Shop.GetPrivilegeDailyReward(type);
    }

    [ProductEffect]
    private static void StartMonthlyPass(ProductData product)
    {
        if (product.Key == ShopKeys.MonthlyCoupon)
        {
            UserDataManager.UserInventory.RemoveInventoryItem(ItemKeys.Coupon, true);
            UIStateManager.Send(EventMessageKeys.OnRefresh_Inventory);
        }
        if (product.Key is ShopKeys.Monthly or ShopKeys.MonthlySale) Shop.OnPurchaseMFP(ShopKeys.Monthly);
        else if (product.Key is ShopKeys.PremiumMonthly or ShopKeys.MonthlyCoupon) Shop.OnPurchaseMFP(ShopKeys.PremiumMonthly);
    }

    [ProductEffect]
    private static void OpenGrowthPack(ProductData product)
    {
        if (product.Key is ShopKeys.Growth or ShopKeys.SecondGrowth) Shop.OnPurchaseGUP(product.Key);
    }

    /// <summary>An order that outlived its pack opens the one that runs now.</summary>
    [ProductEffect]
    private static void OpenPremiumDays(ProductData product)
    {
        if (product.Key is not (Logic_7DP.NewbieSDPKey or Logic_7DP.SDPKey)) return;
        Shop.sdpData.GetLeftDay();
        Shop.sdpData.OnActive();
    }

    [ProductEffect]
    private static void TakeStep(ProductData product)
    {
        if (product.Key is var key && Logic_ADTicketPack.ThreePack.Contains(key))
        {
            if (Shop.FindStepUpData(Logic_ADTicketPack.ThreePackKey) is { } offer) Shop.CompleteStepup(offer);
            return;
        }
        if (TableAccess.GetTableSUGDictionary()?.Find(row => row.productKeys.Contains(key)) is not { } package) return;
        if (product.TableShopData is { IsHeroStep: true } step && Logic_Shop.CardsOf(package.displayParam) is { } cards)
            foreach (var reward in step.Rewards.Where(static reward => reward.RewardType == REWARD_TYPE.HERO))
                UserDataManager.UserInventory.AddInventoryItem(cards.Key, 0, reward.RewardAmount, RSN_KEY.SDP);
        var running = Shop.FindStepUpData(package.Key) ?? Shop.FindHeroStepUpData(package.Key)?.StepUpData;
        if (running?.Current?.Key == key) running.Step++;
        // The offer has run out while its last step was being paid for.
        else if (running is null && key == package.productKeys[^1] && product.TableShopData is { IsHeroStep: true }) Shop.GiveHeroStepBonuses([package]);
    }

    [ProductEffect]
    private static void PayForBenefit(ProductData product)
    {
        if (product.TableShopData is { category: ShopCategory.Benefit } row) Shop.accAmount -= row.Price;
    }

    [ProductEffect]
    private static void BuildSite(ProductData product) => SiteVisit.BuildBought(product.Key);
}
