using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What the player has had from the season's shop.</summary>
public sealed partial class AbyssShopData
{
    public Dictionary<string, int> buyRewardCount { get; set; } = [];

    /// <summary>This and the next two are only kept for the saves that have them.</summary>
    [JsonPropertyName("SP")] public string? userSelectReward { get; set; }

    public int count { get; set; }

    public List<string> rewardList { get; set; } = [];

    public int GetPurchaseCount(string key) => buyRewardCount.GetValueOrDefault(key);

    public void AddPurchaseCount(string key, int times) => buyRewardCount[key] = GetPurchaseCount(key) + times;

    /// <summary>Buys an offer some times over. It goes into the file at once, and to the server with the next save.</summary>
    /// <param name="onSuccess">Hears whether it was paid; nothing without a connection, or while a request runs.</param>
    public void Purchase(string key, int times, Action<bool>? onSuccess, TableAbyssScheduleRewardData row)
    {
        if (!APIManager.IsInternetConnected(true) || APIManager.Instance.AsynServer) return;
        NetworkManager.Instance.CheckBeat(false);
        var isPaid = times > 0 && times <= row.purchaseCount - GetPurchaseCount(key)
            && Logic_AbyssShop.UseAbyssScheduleItem(row.costType, key, row.costValue * times, row.category);
        onSuccess?.Invoke(isPaid);
        if (!isPaid)
        {
            Shortage.Toast();
            return;
        }
        row.GetReward("ABYSS_EVENT", times, false, true);
        AddPurchaseCount(key, times);
        LiveField.Map?.ResetWorldUIBuildingInfo();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        LiveField.Party?.SetDirty();
    }

    /// <summary>The counts stay: each season has offers of its own.</summary>
    public void EndSeason() => (userSelectReward, count, rewardList) = (null, 0, []);
}
