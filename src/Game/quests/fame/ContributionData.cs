using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's standing at the office.</summary>
public class ContributionData
{
    [JsonPropertyName("CLv")] public int contributionLevel { get; set; }

    /// <summary>All that was ever paid in: a new level takes nothing away.</summary>
    [JsonPropertyName("CExp")] public int contributionExp { get; set; }

    /// <summary>The first day of the running streak of daily claims, in Unix seconds.</summary>
    [JsonPropertyName("LT"), SavedTime(SavedTime.Past)] public long lastTime { get; set; }

    /// <summary>The last daily claim, in Unix seconds.</summary>
    [JsonPropertyName("SP"), SavedTime(SavedTime.Past)] public long stemp { get; set; }

    /// <summary>The keys of the levels whose reward was taken.</summary>
    [JsonPropertyName("RLvR")] public List<string> receivedLvupReward { get; set; } = [];

    public void Clear()
    {
        (contributionLevel, contributionExp, lastTime, stemp) = (0, 0, 0, 0);
        receivedLvupReward.Clear();
    }

    /// <summary>Which day of the streak today is. After a missed day the streak begins anew.</summary>
    public int GetCheckDayCount()
    {
        if (lastTime < 1 || UtilDunmere.GetDayInterval(stemp) >= 2) lastTime = APIManager.GetNowUnixTime();
        return Math.Max(1, Math.Min(UtilDunmere.GetDayInterval(lastTime) + 1, UtilDunmere.DefineInt("Define_CONTRIBUTION_MAX_DAY")));
    }

    public void Stemp() => stemp = APIManager.GetNowUnixTime();

    public void AddExp(int adder)
    {
        contributionExp += adder;
        CheckLevelUp();
    }

    /// <summary>Takes all levels that are paid for, and announces the last of them.</summary>
    public void CheckLevelUp()
    {
        var before = contributionLevel;
        while (Logic_Contribution.HasEnoughExp() && !Logic_Contribution.IsMaxLevel()) QuestLog.OfficeLevel(++contributionLevel);
        if (contributionLevel > before)
        {
            UserDataManager.UserHero.ResetPassiveStat();
            UIStateManager.Send(EventMessageKeys.Update_Resource);
            UIStateManager.Send(EventMessageKeys.OpenContributionLvUpPopup);
        }
        UIStateManager.Send(EventMessageKeys.OnRefreshContributionPopup);
    }

    public void RollbackContribution(int bLv, int bExp)
    {
        (contributionLevel, contributionExp) = (bLv, bExp);
        UserDataManager.UserHero.ResetPassiveStat();
    }

    public void AddLvUpReward(string key) => receivedLvupReward.Add(key);

    public void RemoveLvUpReward(string key) => receivedLvupReward.Remove(key);
}
