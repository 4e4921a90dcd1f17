using System.Text.Json.Serialization;

namespace Tovrin;

public enum EVENT_PASS_TYPE
{
    NORMAL,
    SILVER,
    GOLD,
    GOLD2,
}

/// <summary>An event's pass.</summary>
public sealed partial class EventPassData
{
    /// <summary>All experience so far.</summary>
    public int accExp { get; set; }

    public int PassLv { get; set; } = 1;

    /// <summary>Towards the next level.</summary>
    public int curPassExp { get; set; }

    /// <summary>The tiers that the player has, each with the levels whose reward was taken.</summary>
    [JsonPropertyName("rd")] public Dictionary<EVENT_PASS_TYPE, List<int>> rewards { get; set; } = [];

    [JsonIgnore] public TablePassGroupData? tblPass { get; private set; }

    public string silverShopKey => tblPass?.silverPassKey ?? "";

    public string goldShopKey => tblPass?.goldPassKey ?? "";

    public EventPassData Init()
    {
        Clear();
        rewards[EVENT_PASS_TYPE.NORMAL] = [];
        return this;
    }

    public void Clear()
    {
        (PassLv, curPassExp) = (1, 0);
        rewards.Clear();
    }

    public void OnStart(TableEventInfoData row) => tblPass = TableAccess.GetTablePassGroupData(row.tblPreset.eventPass);

    /// <param name="accumulate">It was earned, and counts towards the total.</param>
    public void AddExp(int exp, bool accumulate)
    {
        if (accumulate) accExp += exp;
        (PassLv, curPassExp) = tblPass?.Climb(PassLv, curPassExp + exp) ?? (PassLv, curPassExp + exp);
    }

    /// <summary>The two gold tiers come together.</summary>
    public void ActivePass(EVENT_PASS_TYPE type)
    {
        if (type == EVENT_PASS_TYPE.SILVER) rewards.TryAdd(type, []);
        if (type is not (EVENT_PASS_TYPE.GOLD or EVENT_PASS_TYPE.GOLD2)) return;
        rewards.TryAdd(EVENT_PASS_TYPE.GOLD, []);
        rewards.TryAdd(EVENT_PASS_TYPE.GOLD2, []);
    }

    public bool HasActivePass(EVENT_PASS_TYPE type) => rewards.ContainsKey(type);

    /// <summary>Gold counts only on top of silver.</summary>
    public bool IsAvailablePass(EVENT_PASS_TYPE type) => HasActivePass(type) && (type < EVENT_PASS_TYPE.GOLD || HasActivePass(EVENT_PASS_TYPE.SILVER));

    public void ReceiveReward(EVENT_PASS_TYPE type, int level) => rewards.GetValueOrDefault(type)?.Add(level);

    public bool IsReceivedReward(EVENT_PASS_TYPE type, int level) => rewards.GetValueOrDefault(type)?.Contains(level) == true;

    public bool IsReceivableReward(EVENT_PASS_TYPE type, int level) => HasActivePass(type) && IsReceivableLevel(level) && !IsReceivedReward(type, level);

    public bool IsReceivableLevel(int level) => PassLv >= level;

    public bool CanReceivePassReward(EVENT_PASS_TYPE type) => IsAvailablePass(type) && tblPass?.PassItemDatas.Exists(row => IsReceivableReward(type, row.index)) == true;

    /// <summary>Whether any tier has something to take: the red dot of a game's pass button.</summary>
    public bool CanReceivePassReward() => rewards.Keys.Any(CanReceivePassReward);
}
