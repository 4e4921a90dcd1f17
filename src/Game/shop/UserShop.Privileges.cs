using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Privileges that were bought for a time.</summary>
public partial class UserShop
{
    /// <summary>Advertisements are never shown to this player.</summary>
    [JsonIgnore]
    public bool AdSkip => Logic_ItemNavigation.GetItemCount(ItemKeys.NoAds) > 0 || IsActivePrivilege(PRIVILEGE_TYPE.ADS);

    internal static long PrivilegeSeconds => PrivilegeDays * 86400L;

    private static int PrivilegeDays => UtilDunmere.DefineInt("Define_ABYSS_PRIVILEGE_DAY");

    /// <summary>Seconds that are left; 0 or less when it doesn't run.</summary>
    public long PrivilegeDiffTime(PRIVILEGE_TYPE type) => privilege.TryGetValue(type, out var bought) ? bought.leftTime - APIManager.GetNowUnixTime() : 0;

    public bool IsActivePrivilege(PRIVILEGE_TYPE type) => PrivilegeDiffTime(type) > 0;

    /// <returns>Whether the item stands for one of these privileges.</returns>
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
        SaveJournal.Note(bought, PrivilegeSeconds, back => bought.leftTime += back);
    }

    public void GetPrivilegeDailyReward(PRIVILEGE_TYPE type)
    {
        if (IsActivePrivilege(type)) privilege[type].GetDailyReward(type);
    }

    public void OnChangeDayPrivilege()
    {
        foreach (var (type, bought) in privilege)
        {
            bought.hasReward = true;
            GetPrivilegeDailyReward(type);
        }
    }

    /// <summary>Ends the privileges whose time has run out.</summary>
    public void OnRefreshPrivilege()
    {
        foreach (var type in privilege.Keys)
            if (!IsActivePrivilege(type)) OnExpirationPrivilege(type);
    }

    public void OnExpirationPrivilege(PRIVILEGE_TYPE type)
    {
        if (privilege.TryGetValue(type, out var bought)) bought.leftTime = 0;
    }

    /// <summary>While it doesn't run: how long it would.</summary>
    public string GetPriviegeLeftTimeText(PRIVILEGE_TYPE type) => UtilDunmere.LocalizeFormat(
        "LocalizePackageDesc000030", OfferTime.DaysOrHours(IsActivePrivilege(type) ? PrivilegeDiffTime(type) : PrivilegeSeconds));
}
