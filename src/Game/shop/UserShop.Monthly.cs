/*
 * Keeps the running passes in monthlyDatas: a granted item leads through AddMFPData to
 * OnPurchaseMFP, and each new day drops the expired passes before the others give their reward.
 */
namespace Tovrin;

/// <summary>The monthly passes.</summary>
public partial class UserShop
{
    public const string MFP_KEY = "Item009038";
    public const string MFP_PREMIUM_KEY = "Item009039";

    /// <returns>Whether the item stands for a monthly pass.</returns>
    public bool AddMFPData(string itemKey)
    {
        if (itemKey is not (MFP_KEY or MFP_PREMIUM_KEY) || TableAccess.GetTableItemData(itemKey) is not { } item) return false;
        OnPurchaseMFP(item.itemDetailKey);
        return true;
    }

    /// <summary>Starts or extends a pass, and sends today's letter.</summary>
    public void OnPurchaseMFP(string key)
    {
        var pass = GetMonthlyFeeData(key);
        if (pass is null) monthlyDatas.Add(pass = new MFPData { key = key });
        // Extended first, so that GetReward already works with the new time.
        pass.OnExtendTime();
        pass.GetReward();
    }

    public MFPData? GetMonthlyFeeData(string key) => monthlyDatas.Find(pass => pass.key.Contains(key, StringComparison.Ordinal));

    public void OnDayChangeMonthlyFee()
    {
        monthlyDatas.RemoveAll(static pass => pass.CheckExpiration());
        // Counting down means that no pass would be skipped if the current one left the list
        // during its turn.
        for (var i = monthlyDatas.Count - 1; i >= 0; i--) monthlyDatas[i].GetReward();
    }
}
