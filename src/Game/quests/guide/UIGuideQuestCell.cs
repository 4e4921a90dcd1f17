/*
 * Draws one goal and handles the clicks on its reward and hint buttons. Initialize sets what stays
 * the same for the key, such as title and rewards, and OnRefresh redraws what changes, so the
 * popup can call the latter as often as it likes. An unknown key leaves the cell undrawn.
 */
namespace Tovrin;

/// <summary>One goal of the guide.</summary>
public class UIGuideQuestCell : UIBaseCell
{
    private List<UIInventoryCell> UIInventoryCells = [];

    private GoalRow Row = null!;

    private TableGuideQstData? Goal => TableAccess.GetTableGuideQstData(Key);

    public override void Initialize(string key)
    {
        base.Initialize(key);
        if (Goal is not { } goal) return;
        Row.SetGoal(GoalIcons.Of(goal), TitleOf(goal));
        UIInventoryCells.Show(goal.RewardDatas);
        OnRefresh();
    }

    public void OnRefresh()
    {
        if (Goal is not { } goal) return;
        var open = UserDataManager.UserQuest.GetGuideQst(Key);
        // A claimed quest is no longer in the player's list, so null means claimed, and the bar
        // then shows the full questValue.
        Row.SetProgress(open?.value ?? goal.questValue, goal.questValue, isClaimed: open is null, hasHint: GuideHints.For(goal) is not null);
    }

    public void OnClickReward()
    {
        // CompleteGuideQSt pays without asking whether the goal is reached, so this check has to
        // come first. It also stops a second click, as the quest is gone after the first.
        if (!UserDataManager.UserQuest.IsRewardGuideQst(Key)) return;
        SoundManager.OnPlay("SFX_0000");
        UserDataManager.UserQuest.CompleteGuideQSt(Key);
        QuestLog.GuideQuestDone(Key);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    public void OnClickHint()
    {
        if (Goal is { } goal) GuideHints.For(goal)?.Invoke();
    }

    /// <summary>
    /// Hero levels count from 0: a goal with KeyNumber 9 counts heroes whose HeroLv is at least 9,
    /// and its text says 10.
    /// </summary>
    private static string TitleOf(TableGuideQstData goal) => UtilDunmere.LocalizeFormat(goal.desc, goal.questType switch
    {
        GUIDE_QUEST.MONSTER => [NameOrNone(TableAccess.GetTableUnitData(goal.questKey)?.name)],
        GUIDE_QUEST.BUILD => [NameOrNone(TableAccess.GetTableWorldBuildingData(goal.questKey)?.TableBuildingData?.name)],
        GUIDE_QUEST.HERO_LV => [goal.questValue, goal.KeyNumber + 1],
        _ => [goal.questValue, goal.questKey],
    });

    private static string NameOrNone(string? key) => key is null ? "" : UtilDunmere.Localize(key);
}
