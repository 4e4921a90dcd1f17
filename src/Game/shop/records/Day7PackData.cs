using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The pack with a gift for each day; a newcomer has one of his own first.</summary>
public partial class Day7PackData
{
    private const string NewbiePack = "Shop270000";
    private const string RegularPack = "Shop270001";

    [JsonPropertyName("SDPK")] public string? key { get; set; }

    public long startTime { get; set; }

    /// <summary>Its premium half is bought.</summary>
    public bool isActive { get; set; }

    /// <summary>The days whose gifts were taken.</summary>
    public Dictionary<REWARD_GRADE, List<string>> rewards { get; set; } = [];

    public void Clear() => Start(null);

    public void SetNewbiePack() => Start(NewbiePack);

    public void OnStart()
    {
        if (string.IsNullOrEmpty(key)) Start(RegularPack);
    }

    private void Start(string? pack)
    {
        key = pack;
        startTime = APIManager.GetNowUnixTime();
        isActive = false;
        rewards.Clear();
    }
}
