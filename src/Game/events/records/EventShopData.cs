namespace Tovrin;

/// <summary>What the player has had from an event's shop.</summary>
public sealed partial class EventShopData
{
    public SerializeDictionaryString<int> buyRewardCount { get; set; } = [];

    public int GetPurchaseCount(string key) => buyRewardCount.GetValueOrDefault(key);

    public void AddPurchaseCount(string key, int count) => buyRewardCount[key] = GetPurchaseCount(key) + count;

    public void OnRollbackData(string key)
    {
        if (GetPurchaseCount(key) > 0) buyRewardCount[key]--;
    }

    /// <summary>Pays and grants at once; the server hears of it with the next save.</summary>
    /// <param name="onComplete">Is told whether it was paid; not at all without a connection or while a request runs.</param>
    public void Purchase(string key, int count, Action<bool>? onComplete, TableEventInfoData info)
    {
        if (TableAccess.GetTableEventRewardData(key) is not { } row || !APIManager.IsInternetConnected(true) || APIManager.Instance.AsynServer) return;
        if (NetworkManager.IsValid()) NetworkManager.Instance.CheckBeat(false);
        UIManager.Instance.ShowLoading();
        var isPaid = count > 0 && count <= row.purchaseCount - GetPurchaseCount(key) && Logic_Event.UseSeasonEventItem(row.costType, key, row.costValue * count, info.Index);
        onComplete?.Invoke(isPaid);
        UIManager.Instance.HideLoading();
        if (!isPaid)
        {
            Toast.Show("LocalizeUIToast000000");
            return;
        }
        AddPurchaseCount(key, count);
        row.GetReward(RSN_KEY.SEASON_EVENT, true, true, count);
        if (MapManager.IsValid()) MapManager.Instance.ResetWorldUIBuildingInfo();
        LiveField.Party?.SetDirty();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }
}
