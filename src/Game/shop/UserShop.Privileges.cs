using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Privileges that were bought for a time.</summary>
public partial class UserShop
{
    private const string NoAdsItem = "Item009018";

    /// <summary>Advertisements are never shown to this player.</summary>
    [JsonIgnore]
    public bool AdSkip => Logic_ItemNavigation.GetItemCount(NoAdsItem) > 0 || IsActivePrivilege(PRIVILEGE_TYPE.ADS);

    /// <summary>Seconds that are left; 0 or less when it doesn't run.</summary>
    public long PrivilegeDiffTime(PRIVILEGE_TYPE type) => privilege.TryGetValue(type, out var bought) ? bought.leftTime - APIManager.GetNowUnixTime() : 0;

    public bool IsActivePrivilege(PRIVILEGE_TYPE type) => PrivilegeDiffTime(type) > 0;

    /// <summary>Ends the privileges whose time has run out.</summary>
    public void OnRefreshPrivilege()
    {
        foreach (var (type, bought) in privilege)
            if (!IsActivePrivilege(type)) bought.leftTime = 0;
    }
}
