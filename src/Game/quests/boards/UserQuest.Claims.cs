namespace Tovrin;

/// <summary>Finished quests of a board become points, and points open the chests of its track.</summary>
public partial class UserQuest
{
    /// <param name="eventQuestIndex">Names the event, for <see cref="PURCHASE_RESET_TYPE.EVENT_QUEST"/>.</param>
    public QuestBoard? GetBoard(PURCHASE_RESET_TYPE resetType, int eventQuestIndex = 0) => resetType switch
    {
        PURCHASE_RESET_TYPE.DAILY => new(resetType, DailyBoard, DailyQuest.FindAll(IsOpenOrDone), DailyScore, DailyReward),
        PURCHASE_RESET_TYPE.WEEKLY => new(resetType, WeeklyBoard, WeekQuest, WeekScore, WeekReward),
        PURCHASE_RESET_TYPE.EVENT_QUEST when EventQuestDatas.FindLast(board => board.key == eventQuestIndex) is { } board =>
            new(resetType, board.category, board.DailyQuest, board.DailyScore, board.DailyReward, board),
        _ => null,
    };

    /// <summary>Once all candles burn to the top, nobody can light another floor.</summary>
    private static bool IsOpenOrDone(QuestData quest) => quest.TableInstantQuest is not { questType: INSTANT_QUEST.TOWER } row || quest.value >= row.questValue || !Towers.IsTopLit;

    /// <summary>Whether the board deserves a red dot.</summary>
    public bool HasBoardNote(PURCHASE_RESET_TYPE resetType, int eventQuestIndex = 0) =>
        CompleteInstantQuest(resetType, true, eventQuestIndex) || RewardInstantQuest(resetType, true, eventQuestIndex);

    /// <summary>Counts the points of all finished quests of a board.</summary>
    /// <param name="check">Only answers whether there are some, and the track still needs them.</param>
    public bool CompleteInstantQuest(PURCHASE_RESET_TYPE resetType, bool check, int eventQuestIndex)
    {
        if (GetBoard(resetType, eventQuestIndex) is not { Finished: [_, ..] finished } board) return false;
        if (check) return board.Score < board.Cap;

        foreach (var quest in finished)
        {
            quest.complete = true;
            UIStateManager.Send(EventMessageKeys.SequenceInstantQuest, quest.key);
            QuestLog.BoardQuestDone(resetType, quest.key);
        }
        Store(board with { Score = Math.Min(board.Score + ScoreOf(finished), board.Cap) });
        UIStateManager.Send(EventMessageKeys.UpdateInstantQuest);
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.QUEST);
        return true;
    }

    /// <summary>Pays all steps of a board's track that are reached and not yet taken.</summary>
    /// <param name="check">Only answers whether there are some.</param>
    public bool RewardInstantQuest(PURCHASE_RESET_TYPE resetType, bool check, int eventQuestIndex)
    {
        if (GetBoard(resetType, eventQuestIndex) is not { } board) return false;
        var score = ScoreOf(board.Quests);
        var steps = board.Steps.FindAll(step => step.score <= score && step.index >= board.Taken);
        if (check || steps.Count == 0) return steps.Count > 0;

        // First, because a reward may cause a save of its own.
        Store(board with { Score = score, Taken = board.Taken + steps.Count });
        List<RewardData> granted = [];
        foreach (var step in steps)
        {
            QuestLog.BoardStepTaken(resetType, step.Key);
            granted.AddRange(step.RewardDatas.Select(reward => Grant(reward, board.Reason)).OfType<RewardData>());
            InstantPassExp += step.passExp;
            UserDataManager.UserShop.AddPassExp(step.passExp);
            UserDataManager.UserShop.gPassData.AddPassExp(step.passExp);
        }
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(granted, null, null));
        UIStateManager.Send(EventMessageKeys.UpdateInstantQuest);
        UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.HERO | UserDataType.INVENTORY | UserDataType.QUEST);
        return true;
    }

    /// <returns>What the player got: for a ticket, the hero who was drawn.</returns>
    private static RewardData? Grant(RewardData reward, string reason)
    {
        if (TableAccess.GetTableItemData(reward.RewardID) is not { itemType: ITEM_TYPE.HERO_ITEM } ticket)
        {
            UtilDunmere.GetReward(reward, WorldCamera.Main?.Object.Position ?? Vector2.Zero, reason);
            return reward;
        }
        if (ticket.GetHeroItem() is not { } hero) return null;
        if (hero.RewardAmount > 1) UtilDunmere.RewardHeroPart(hero.RewardID, hero.RewardAmount, reason, true, true);
        else UtilDunmere.RewardHero(hero.RewardID, hero.RewardAmount, reason, true);
        return hero;
    }

    private void Store(QuestBoard board)
    {
        if (board.Event is { } record) (record.DailyScore, record.DailyReward) = (board.Score, board.Taken);
        else if (board.Type == PURCHASE_RESET_TYPE.WEEKLY) (WeekScore, WeekReward) = (board.Score, board.Taken);
        else (DailyScore, DailyReward) = (board.Score, board.Taken);
    }
}
