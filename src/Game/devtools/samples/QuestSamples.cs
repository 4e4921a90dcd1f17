/*
 * Puts the sample player's quests and office into a state that a screen can show. Each public
 * method goes through Load, which starts the sample game again, so a second call begins afresh and
 * any change made beforehand is lost. Boards fills the daily and weekly lists through Fill, and
 * EventBoard hands the daily results on to an event quest.
 */
namespace Tovrin;

/// <summary>Boards, guide and office of the sample player: untouched, half done and finished.</summary>
public static class QuestSamples
{
    private static UserQuest Quests => UserDataManager.UserQuest;

    public static void Boards(SampleContent content)
    {
        Load();
        Fill(Quests.DailyQuest, content);
        Fill(Quests.WeekQuest, content);
        Quests.DailyReward = content switch { SampleContent.Usual => 1, SampleContent.Longest => 5, _ => 0 };
        Quests.OnStart();
        APIManager.Instance.StartTimer();
    }

    public static void EventBoard(SampleContent content)
    {
        Boards(content);
        Quests.AddEventQuest(new EventQuestData { DailyQuest = Quests.DailyQuest, DailyScore = Quests.DailyScore, DailyReward = Quests.DailyReward });
    }

    public static void Guide(SampleContent content)
    {
        Load();
        Quests.OpenGuide();
        if (content == SampleContent.Empty) return;
        Quests.GuideQstLevel = 3;
        // Clears the categories below 3, so the guide begins at level 3.
        Quests.GuideQst.RemoveAll(static quest => quest.TableGuideQuest!.category < 3);
        var goals = Quests.GetGuideQuestByLv(3);
        // Lifts a goal to three fifths of its target but never lowers it: with a target of 10, a
        // value of 0 becomes 6 and a value of 8 stays.
        foreach (var goal in goals) goal.value = Math.Max(goal.value, goal.TableGuideQuest!.questValue * 3 / 5);
        goals[1].value = goals[1].TableGuideQuest!.questValue;
        // Usual drops the third and fourth goals, and so needs at least four of them; Longest
        // drops the whole of level 3.
        Quests.GuideQst.RemoveAll(content == SampleContent.Longest ? goals.Contains : goals[2..4].Contains);
    }

    public static void Office(SampleContent content = SampleContent.Usual)
    {
        Load();
        UserDataManager.UserMainWorldBuilding.AddBuilding(BuildingKeys.Office, 0);
        PlayerPrefsManager.FameInfo = PlayerPrefsManager.ContributionInfo = content != SampleContent.Empty;
        if (content == SampleContent.Empty) return;

        var (record, now) = (UserDataManager.User.contributionData, APIManager.GetNowUnixTime());
        (record.contributionLevel, record.contributionExp) = content == SampleContent.Longest ? (9, 7400) : (3, 520);
        (record.lastTime, record.stemp) = (now - (3 * 86400), now - 86400);
        record.receivedLvupReward = ["Contribution000000", "Contribution000001", "Contribution000002"];
        UserDataManager.User.GetResourceData(RESOURCE_TYPE.GOLD_BAR).value = 96;
        UserDataManager.UserHero.AutoLvUp(true);
    }

    /// <summary>The sample player with no news waiting: no new day wipes the boards, and no outing presents itself.</summary>
    public static void Load()
    {
        SampleGame.Load();
        var user = UserDataManager.User;
        // SampleGame.Load leaves lastTime 19 days back, so it has to be moved to now after that
        // call.
        user.lastTime = APIManager.GetNowUnixTime();
        user.tBtn = user.ddBtn = user.dBtn = user.gBtn = user.dfBtn = true;
    }

    /// <summary>Of the usual board a third is claimed, two quests wait for it, and the others are under way.</summary>
    private static void Fill(List<QuestData> board, SampleContent content)
    {
        if (content == SampleContent.Empty) return;
        foreach (var (i, quest) in board.Index())
        {
            // Of six usual quests, 0 and 3 are complete, 1 and 4 have their full value but are not
            // complete, and 2 and 5 stand at three fifths.
            quest.complete = content == SampleContent.Longest || i % 3 == 0;
            quest.value = quest.complete || i is 1 or 4 ? quest.TableInstantQuest!.questValue : quest.TableInstantQuest!.questValue * 3 / 5;
        }
    }
}
