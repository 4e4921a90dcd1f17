using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The season's draws in the pub of the abyss.</summary>
public sealed partial class AbyssPubData
{
    /// <summary>What the player aims for.</summary>
    [JsonPropertyName("SP")] public string? userSelectReward { get; set; }

    public int count { get; set; }

    /// <summary>Draws towards a sure hit.</summary>
    [JsonPropertyName("CC")] public int correctCnt { get; set; }

    /// <summary>The rewards taken for the number of draws.</summary>
    public List<string> rewardList { get; set; } = [];

    public int GetCount() => count;

    public string? GetUserSelectReward() => userSelectReward;

    public void SetUserSelectReward(string key) => userSelectReward = key;

    public bool IsReceivedReward(string key) => rewardList.Contains(key);

    public void AddCount(int draws)
    {
        if (UserDataManager.UserAbyss.HasOpenAbyssSeason()) count += draws;
    }

    public void ReceiveReward(string key)
    {
        if (!IsReceivedReward(key)) rewardList.Add(key);
    }

    /// <summary>Bad luck is remembered beyond the season.</summary>
    public void EndSeason() => (userSelectReward, count, rewardList) = (null, 0, []);
}
