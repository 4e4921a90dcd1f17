using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's quests: the main chain, the daily and weekly boards, the guide, beaten bosses and the funds.</summary>
public partial class UserQuest : UserDataBase
{
    public Dictionary<GUIDE_QUEST, MileFund> fundDatas { get; set; } = [];

    public QuestData? CurrentMain { get; set; }

    public QuestData? CurrentInfinity { get; set; }

    public List<QuestData> DailyQuest { get; set; } = [];

    /// <summary>How many steps of today's track were taken.</summary>
    public int DailyReward { get; set; }

    public List<QuestData> WeekQuest { get; set; } = [];

    public int WeekReward { get; set; }

    public List<EventQuestData> EventQuestDatas { get; set; } = [];

    [JsonIgnore] public int DailyScore { get; private set; }

    [JsonIgnore] public int WeekScore { get; private set; }

    /// <summary>The indexes of the field bosses that were beaten once.</summary>
    [JsonPropertyName("BK")] public List<int> BossKill { get; set; } = [];

    /// <summary>The guide quests that are still open.</summary>
    [JsonPropertyName("GQ")] public List<QuestData> GuideQst { get; set; } = [];

    /// <summary>The guide level whose reward is next; 0 before the first and after the last.</summary>
    [JsonPropertyName("GQL")] public int GuideQstLevel { get; set; }

    /// <summary>The last level of a guide that is done, because a later version may add some.</summary>
    [JsonPropertyName("GQD")] public int GuideQstDone { get; set; }

    /// <summary>Pass experience that the HUD has not shown yet.</summary>
    [JsonIgnore] public int InstantPassExp { get; set; }

    public override void InitData()
    {
        if (!UserDataManager.User.IsPrologue()) ClearPrologue();
    }

    public override void ClearPrologue()
    {
        (CurrentMain, CurrentInfinity) = (null, null);
        ResetWeekly();
        ResetDaily();
        NextQuest();
        fundDatas.Clear();
        AddMissingFunds();
    }

    public override void ChangeDay()
    {
        ResetDaily();
        foreach (var board in EventQuestDatas) board.ResetDaily();
    }

    public override void ChangeWeek() => ResetWeekly();

    public override void OnStart()
    {
        if (!UserDataManager.User.IsPrologue()) AddMissingFunds();
        AddMissingGoals();
        // A goal counts only as far as it goes, and this one has been put further off.
        SetGuideQst(GUIDE_QUEST.RUNE_LV, UserDataManager.UserHero.HeroDatas.Values.Sum(static hero => hero.GetTotalRuneLevel()));
        FillEmptyBoards();
        InitQuest();
        CountScores();
        RepairMainQuest();
        foreach (var goal in GuideQst) goal.CheckGuideQst();
        UIStateManager.Send(EventMessageKeys.Reset_Quest);
        CheckCompleteSoon();
    }

    /// <summary>Notes a field boss as beaten; false when it had been before. The caller saves.</summary>
    public bool CheckBossKill(TableBKData? row, Vector2 position)
    {
        if (row is null || BossKill.Contains(row.index)) return false;
        BossKill.Add(row.index);
        Logic_LTVRace.AddBossKillScore(row.Key);
        UIStateManager.Send(EventMessageKeys.OpenBKPopup, UIBossKillPopupParam.Create(row, position));
        return true;
    }
}
