/*
 * Creates the daily, weekly and event boards, counts the player's deeds on them and adds up their
 * scores. AddInstantQuest is the way in: it offers a deed to all boards, and Count raises the
 * quests of that type which are not yet full. A daily reset counts a visit through the same path,
 * so the order in which boards are filled matters.
 */
namespace Tovrin;

/// <summary>The boards of small daily and weekly counters.</summary>
public partial class UserQuest
{
    private const int DailyBoard = 0;
    private const int WeeklyBoard = 1;

    public void AddInstantQuest(INSTANT_QUEST type, int value = 1)
    {
        var changed = Count(DailyQuest, type, value);
        foreach (var board in EventQuestDatas) board.AddInstantQuest(type, value);
        // The weekly count stands first in the condition because || skips its right side: the
        // other way round, a change on the daily board would keep the weekly one from counting.
        if (Count(WeekQuest, type, value) || changed) UIStateManager.Send(EventMessageKeys.UpdateInstantQuest);
    }

    public void AddEventQuest(EventQuestData board)
    {
        if (!EventQuestDatas.Exists(other => other.key == board.key && other.category == board.category)) EventQuestDatas.Add(board);
    }

    public void RemoveEventQuest(int eventKey)
    {
        if (EventQuestDatas.Find(board => board.key == eventKey) is { } ended) EventQuestDatas.Remove(ended);
    }

    internal static bool Count(List<QuestData> board, INSTANT_QUEST type, int amount)
    {
        var changed = false;
        foreach (var quest in board)
        {
            if (quest.TableInstantQuest is not { } row || row.questType != type || quest.value >= row.questValue) continue;
            // Never beyond the goal: at 8 of 10 an amount of 5 adds 2. A negative amount adds
            // nothing.
            var more = Math.Clamp(amount, 0, row.questValue - quest.value);
            quest.Count(quest.value + more);
            changed = true;
        }
        return changed;
    }

    private void ResetDaily()
    {
        (DailyQuest, DailyReward, DailyScore) = (NewBoard(DailyBoard), 0, 0);
        // Reaches the weekly and event boards too, not only the new daily one.
        AddInstantQuest(INSTANT_QUEST.LOGIN);
    }

    private void ResetWeekly() => (WeekQuest, WeekReward, WeekScore) = (NewBoard(WeeklyBoard), 0, 0);

    /// <summary>
    /// Without a table the board is empty, and FillEmptyBoards will try again when it is next
    /// called.
    /// </summary>
    internal static List<QuestData> NewBoard(int category) =>
        [.. TableAccess.GetTableInstantQuestDictionary()?.Values.Where(row => row.category == category).Select(row => new QuestData(row.Key, 0, false)) ?? []];

    private void FillEmptyBoards()
    {
        // The week comes first, because the visit counted in ResetDaily must find its board. If
        // both are empty, that visit is counted once on each.
        if (WeekQuest.Count == 0)
        {
            ResetWeekly();
            // Today's visit was counted before this week's board was there.
            if (DailyQuest.Count > 0) AddInstantQuest(INSTANT_QUEST.LOGIN);
        }
        if (DailyQuest.Count == 0) ResetDaily();
        // Last, because these boards count their own visit: filled any earlier, they would get the
        // one from ResetDaily as well.
        foreach (var board in EventQuestDatas.Where(board => board.DailyQuest.Count == 0)) board.ResetDaily();
    }

    private void CountScores()
    {
        (DailyScore, WeekScore) = (ScoreOf(DailyQuest), ScoreOf(WeekQuest));
        foreach (var board in EventQuestDatas) board.DailyScore = ScoreOf(board.DailyQuest);
    }

    /// <summary>
    /// Adds the points of claimed quests only, without a cap; a quest that has no table row adds 0.
    /// </summary>
    internal static int ScoreOf(List<QuestData> board) => board.Where(quest => quest.complete).Sum(quest => quest.TableInstantQuest?.rewardValue ?? 0);
}
