namespace Tovrin;

/// <summary>What a granted item starts in the shop. The methods that are offered an item answer whether it was theirs.</summary>
public partial class UserShop
{
    private const long SecondsADay = 86400;

    internal static long PrivilegeSeconds => UtilDunmere.DefineInt("Define_ABYSS_PRIVILEGE_DAY") * SecondsADay;

    /// <summary>Starts or extends a monthly pass.</summary>
    public bool AddMFPData(string itemKey)
    {
        if (itemKey is not ("Item009038" or "Item009039") || TableAccess.GetTableItemData(itemKey) is not { } item) return false;
        var pass = monthlyDatas.Find(pass => pass.key == item.itemDetailKey);
        if (pass is null) monthlyDatas.Add(pass = new MFPData { key = item.itemDetailKey });
        // Today is the first of its days, unless today's reward was paid already.
        var today = APIManager.GetNowUnixTime() / SecondsADay;
        var days = UtilDunmere.DefineInt("Define_MONTHLY_RATE_DAYS") - (pass.stempTime / SecondsADay == today ? 0 : 1);
        pass.expirationTime = (Math.Max(pass.expirationTime / SecondsADay, today) + days) * SecondsADay;
        return true;
    }

    /// <summary>Opens a growth fund.</summary>
    public bool AddGUPData(string itemKey)
    {
        if (itemKey is not ("Item009040" or "Item009047") || TableAccess.GetTableItemData(itemKey) is not { } item) return false;
        gupDatas.TryAdd(item.itemDetailKey, []);
        return true;
    }

    public bool AddPrivilegeItem(string itemKey)
    {
        if (itemKey is not (ItemKeys.AdsPrivilege or ItemKeys.BattlePrivilege)) return false;
        OnActivePrivilege(itemKey == ItemKeys.AdsPrivilege ? PRIVILEGE_TYPE.ADS : PRIVILEGE_TYPE.BATTLE);
        return true;
    }

    /// <summary>Starts or extends a privilege.</summary>
    public void OnActivePrivilege(PRIVILEGE_TYPE type)
    {
        var bought = privilege.Entry(type);
        bought.leftTime = Math.Max(bought.leftTime, APIManager.GetNowUnixTime()) + PrivilegeSeconds;
    }

    public void AddPurchase(string key, int count) => PurchaseDatas[key] = PurchaseDatas.GetValueOrDefault(key) + Math.Max(count, 0);

    /// <summary>Experience for the season pass; lost between seasons.</summary>
    public void AddPassExp(int exp)
    {
        if (CurrentPassData is null && PassAt(APIManager.GetNowUnixTime()) is { } begun) StartPass(begun.Key);
        if (CurrentPassData is { } pass) (PassLv, PassExp) = pass.Climb(PassLv, PassExp + exp);
    }
}
