using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The pack with a gift for each day; a newcomer has one of his own first.</summary>
public partial class Day7PackData
{
    [JsonPropertyName("SDPK")] public string? key { get; set; }

    [SavedTime(SavedTime.Past)] public long startTime { get; set; }

    /// <summary>Its premium half is bought.</summary>
    public bool isActive { get; set; }

    /// <summary>The days whose gifts were taken.</summary>
    public Dictionary<REWARD_GRADE, List<string>> rewards { get; set; } = [];

    public void Clear() => Start(null);

    public void SetNewbiePack() => Start(Logic_7DP.NewbieSDPKey);

    public void OnStart()
    {
        if (string.IsNullOrEmpty(key)) Start(Logic_7DP.SDPKey);
    }

    /// <summary>The day that the pack has come to, from 1. After its last day the next pack begins.</summary>
    public int GetLeftDay()
    {
        if (UtilDunmere.GetDayInterval(startTime) >= Logic_7DP.limitDays)
        {
            Start(Logic_7DP.SDPKey);
            UIStateManager.Send(EventMessageKeys.OnRefreshShop);
        }
        return UtilDunmere.GetDayInterval(startTime) + 1;
    }

    public void OnActive() => isActive = true;

    public bool IsReceivedReward(REWARD_GRADE grade, string rowKey) => rewards.GetValueOrDefault(grade)?.Contains(rowKey) == true;

    public bool IsReceivableReward(REWARD_GRADE grade, string rowKey) =>
        TableAccess.GetTableSDPData(rowKey)?.index <= GetLeftDay() && (grade == REWARD_GRADE.NORMAL || isActive) && !IsReceivedReward(grade, rowKey);

    public void ReceiveReward(REWARD_GRADE grade, string rowKey) => rewards.Entry(grade).Add(rowKey);

    /// <param name="place">From where the icons fly.</param>
    public Task<bool> ClaimAsync(REWARD_GRADE grade, TableSDPData day, Vector2 place) => ShopClaim.Run(
        "SDP",
        () => Logic_7DP.Days().Contains(day) && IsReceivableReward(grade, day.Key),
        () =>
        {
            foreach (var reward in day.GetReward(grade)) UtilDunmere.GetReward(reward, place, RSN_KEY.SDP);
            ReceiveReward(grade, day.Key);
        },
        () => rewards.Entry(grade).Remove(day.Key));

    public void InitData()
    {
        startTime = APIManager.GetNowUnixTime();
        isActive = false;
        rewards.Clear();
    }

    private void Start(string? pack)
    {
        key = pack;
        InitData();
    }
}
