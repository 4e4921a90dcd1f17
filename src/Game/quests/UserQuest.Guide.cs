namespace Tovrin;

/// <summary>The long-term goals of the guide, and the funds that count along with them.</summary>
public partial class UserQuest
{
    /// <summary>Counts for the fund of the type. A negative amount takes a count back.</summary>
    public void AddGuideQst(GUIDE_QUEST questType, int addValue, string? questKey = null)
    {
        AddMileFundScore(questType, addValue);
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
    }

    /// <summary>Never lowers.</summary>
    public void SetGuideQst(GUIDE_QUEST questType, int setValue)
    {
        foreach (var quest in GuideQst)
            if (quest.TableGuideQuest?.questType == questType) quest.value = Math.Max(quest.value, setValue);
    }

    public MileFund? GetMileFund(GUIDE_QUEST type) => fundDatas.GetValueOrDefault(type);

    public void AddMileFundScore(GUIDE_QUEST type, float add) => GetMileFund(type)?.AddScore(add, type);
}
