using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A gift for each day with a purchase.</summary>
public partial class DailyBenefitData
{
    /// <summary>0: nothing bought today; 1: the gift waits; -1: it was taken.</summary>
    [JsonPropertyName("DPT")] public int dailyBenefitState { get; set; }

    /// <summary>Gifts taken so far.</summary>
    public int cnt { get; set; }

    public void ChangeDay() => dailyBenefitState = 0;
}
