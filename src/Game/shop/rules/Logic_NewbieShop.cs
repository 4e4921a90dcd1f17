/*
 * Decides whether the newcomers' shelf opens and whether it shows a note. Opening needs the
 * unlocked shop and one of four contents; the note looks at the delay package, the funds and the
 * seven-day pack.
 */
namespace Tovrin;

/// <summary>The shelf for newcomers.</summary>
public static class Logic_NewbieShop
{
    public const string DelayPackageKey = "DPG0000";

    public static DelayPackageData? DelayPackage => UserDataManager.UserShop.FindDelayPackage(DelayPackageKey);

    public static bool IsOpen() =>
        Logic_Shop.IsOpen() && (DelayPackage is not null || UserDataManager.UserQuest.fundDatas.Count > 0 || Logic_7DP.HasProduct() || Logic_LvUpPack.HasProduct());

    public static bool IsNewbieShopNote() => IsDPGNote() || Logic_MilestoneFund.CheckAllReceivableReward() || Logic_7DP.HasReceivableReward();

    public static bool IsDPGNote() => DelayPackage is { } package && package.ProductDatas.Exists(package.IsReceivable);
}
