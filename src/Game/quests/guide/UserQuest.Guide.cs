namespace Tovrin;

/// <summary>The long-term goals of the guide, and the funds that count along with them.</summary>
public partial class UserQuest
{
    /// <summary>There were so many levels when their number was not yet noted.</summary>
    private const int FirstGuideLevels = 12;

    private static IEnumerable<TableGuideQstData> GuideRows => TableAccess.RowsOf(TableAccess.GetTableGuideQstDictionary());

    private static IEnumerable<TableGuideQstRwdData> GuideLevels => TableAccess.RowsOf(TableAccess.GetTableGuideQstRwdDictionary());

    public static int LastGuideLevel => GuideLevels.LastOrDefault()?.category ?? 0;

    private static Vector2 PartyPlace => LiveField.Party?.Object.Position ?? Vector2.Zero;

    public static TableGuideQstRwdData? GetGuideLevel(int lv) => GuideLevels.FirstOrDefault(row => row.category == lv);

    /// <summary>The goals of all levels count from here on, and what can be read from the player counts from the start.</summary>
    public void OpenGuide()
    {
        GuideQstLevel = 1;
        GuideQst = [.. GuideRows.Select(Begin)];
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
    }

    /// <summary>Counts for the guide and for the fund of the type. A negative amount takes a count back.</summary>
    public void AddGuideQst(GUIDE_QUEST questType, int addValue, string? questKey = null)
    {
        if (questType is not (GUIDE_QUEST.POWER or GUIDE_QUEST.RAID_LV)) AddGuideQuest(questType, addValue, questKey);
        AddMileFundScore(questType, addValue);
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
    }

    /// <summary>Never lowers.</summary>
    public void SetGuideQst(GUIDE_QUEST questType, int setValue)
    {
        foreach (var quest in GuideQst)
            if (quest.TableGuideQuest?.questType == questType) quest.Count(Math.Max(quest.value, setValue));
    }

    /// <summary>Null once it is claimed.</summary>
    public QuestData? GetGuideQst(string key) => GuideQst.Find(quest => quest.key == key);

    public List<TableGuideQstData> GetGuideQuestDataByLv(int lv) => [.. GuideRows.Where(row => row.category == lv)];

    public List<QuestData> GetGuideQuestByLv(int lv) => GuideQst.FindAll(quest => quest.TableGuideQuest?.category == lv);

    public bool IsRewardGuideQst(string key) => GetGuideQst(key) is { IsGuideComplete: true };

    public bool IsCompleteGuideQst(string key) => GetGuideQst(key) is null;

    /// <summary>Level 0 is no level: the guide is not open yet, or done.</summary>
    public bool IsRewardGuideQstCategory(int category) => category > 0 && category == GuideQstLevel && GetGuideQuestByLv(category).Count == 0;

    /// <summary>Whether something waits to be claimed.</summary>
    public bool CheckGuideQst() => IsRewardGuideQstCategory(GuideQstLevel) || GetGuideQuestByLv(GuideQstLevel).Exists(static quest => quest.IsGuideComplete);

    /// <summary>Pays an open quest. The caller makes sure that it is finished, and saves.</summary>
    public void CompleteGuideQSt(string key)
    {
        if (GetGuideQst(key) is not { } quest) return;
        GuideQst.RemoveAll(open => open.key == key);
        foreach (var reward in quest.TableGuideQuest?.RewardDatas ?? []) UtilDunmere.GetReward(reward, PartyPlace, "GuideQuest");
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
    }

    /// <summary>Pays a level whose quests are all claimed, and opens the next. The caller saves.</summary>
    /// <returns>Whether that was the last one.</returns>
    public bool CompleteGuideQStCategory(int category)
    {
        if (!IsRewardGuideQstCategory(category)) return false;
        (GuideQstLevel, GuideQstDone) = category < LastGuideLevel ? (category + 1, GuideQstDone) : (0, category);
        if (GetGuideLevel(category) is { } level)
        {
            foreach (var reward in level.RewardDatas) UtilDunmere.GetReward(reward, PartyPlace, "GuideQuestStep");
            UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([.. level.RewardDatas], null, null));
            QuestLog.GuideLevelTaken(level.Key);
        }
        return GuideQstLevel == 0;
    }

    public MileFund? GetMileFund(GUIDE_QUEST type) => fundDatas.GetValueOrDefault(type);

    public void AddMileFundScore(GUIDE_QUEST type, float add) => GetMileFund(type)?.AddScore(add, type);

    private static QuestData Begin(TableGuideQstData row) => new(row.Key, Math.Min(GuideCounts.SoFar(row), row.questValue), false);

    /// <summary>Levels that are new since he last played. Whoever was through with the guide finds it open again.</summary>
    private void AddMissingGoals()
    {
        if (GuideQstLevel == 0 && !QuestEx.IsClearedQuest(UtilDunmere.DefineText("Define_UNLOCK_GUIDEQUEST_QUEST"))) return;
        var known = GuideQstLevel > 0 ? GuideQstLevel : Math.Max(GuideQstDone, FirstGuideLevels);
        var added = GuideRows.Where(row => row.category > known && GetGuideQst(row.Key) is null).Select(Begin).ToList();
        GuideQst.AddRange(added);
        if (GuideQstLevel == 0 && added.Count > 0) GuideQstLevel = known + 1;
    }

    /// <summary>Lamps are lit only once, so a fund that comes late begins with those that burn.</summary>
    private void AddMissingFunds()
    {
        foreach (var type in TableAccess.RowsOf(TableAccess.GetTableMilestonFundDictionary()).Select(static row => row.requireType).Distinct())
            fundDatas.TryAdd(type, new MileFund(1) { score = type == GUIDE_QUEST.REMOVE_FOG ? GuideCounts.LampsLit : 0 });
    }

    private void AddGuideQuest(GUIDE_QUEST questType, int addValue, string? questKey)
    {
        foreach (var quest in GuideQst)
        {
            if (quest.TableGuideQuest is not { } row || row.questType != questType || quest.CheckGuideQst()) continue;
            if (questType is not (GUIDE_QUEST.BUILD or GUIDE_QUEST.MONSTER)) quest.Count(Math.Min(quest.value + addValue, row.questValue));
            else if (row.questKey == questKey) quest.Count(quest.value + addValue);
        }
    }
}
