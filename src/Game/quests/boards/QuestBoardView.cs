/*
 * Draws a quest board and keeps it current while it is open. The state passes day changes, week
 * changes and quest updates to the view, which reads Board anew and redraws the score, the track
 * and the cells from that snapshot. A subclass says which board that is. OnEnter makes the first
 * drawing and starts a countdown, which OnExit stops. Clicks go to UserQuest, whose messages come
 * back through the state and cause the next refresh.
 */
using System.Collections;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public abstract class QuestBoardState<TModel, TView> : UIBasePopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : QuestBoardView<TModel>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // OnExit clears IsOpen before it sends UpdateInstantQuest, so a closing view does not
        // redraw itself at its own message.
        if (View is not { IsOpen: true } view) return;
        if (msg.Msg is ChangeDay or ChangeWeek or UpdateInstantQuest or UpdateInstantEventQuest) view.OnRefresh();
        else if (msg.Msg == SequenceInstantQuest && msg.InParams.TryCast<string>(out var key)) view.SequenceCell(key);
    }
}

/// <summary>What all boards look like: a score, a track of chests, the time that is left, and the quests.</summary>
public abstract class QuestBoardView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    /// <summary>Stands first on its board for as long as it is not claimed.</summary>
    private const string NoticeQuest = "InstantQuest000013";

    private readonly List<UIInstantQuestCell> Cells = [];

    private Label ScoreText = null!;
    private Label TimeText = null!;
    private Label CompleteTimeText = null!;
    private QuestTrack Track = null!;
    private SceneObject CompleteObj = null!;
    private SceneObject Root = null!;
    private ScrollView List = null!;
    private SceneObject ClaimAllObj = null!;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// Read anew at each use, so two reads may differ. Null when there is no such board; a refresh
    /// then stops after the tab notes.
    /// </summary>
    protected abstract QuestBoard? Board { get; }

    public override void OnEnter(TModel model)
    {
        if (HeroManager.IsValid()) HeroManager.Instance.Joystick.OnPointerUp();
        base.OnEnter(model);
        IsOpen = true;
        OnRefresh();
        StartRoutine(CorCountDown());
    }

    public override void OnRefresh()
    {
        UpdateNormalNote();
        if (Board is not { } board) return;
        // The stored score may exceed the cap, because RewardInstantQuest and CountScores store
        // the plain sum: 120 points with a cap of 100 read as 100.
        ScoreText.Text = Math.Min(board.Score, board.Cap).ToString();
        Track.Show(board);
        CompleteObj.SetActive(board.Score >= board.Cap && board.Taken >= board.Steps.Count);
        UpdateCell(board);
        // Must follow UpdateCell, which brings IsReady up to date. A single ready quest needs no
        // button for all.
        ClaimAllObj.SetActive(Cells.Count(static cell => cell.IsReady) > 1);
        ShowTime();
    }

    /// <summary>The dots on its tabs.</summary>
    public virtual void UpdateNormalNote() { }

    /// <summary>A chest that is reached pays, with all others that are; any other tells what is in it.</summary>
    public void OnClickReward(int index)
    {
        if (Board is not { } board || board.Steps.ElementAtOrDefault(index) is not { } step) return;
        // The call pays nothing and returns false when the reached chests are already taken, so a
        // click on an opened chest goes on to show its contents.
        if (step.score <= board.Score && UserDataManager.UserQuest.RewardInstantQuest(board.Type, false, board.EventKey)) return;
        PopoverManager.Instance.OpenPopover<UIQuestRewardPopover>(step, isLastShow: board.Event is null).PointAt(Track.ChestAt(index));
    }

    /// <summary>
    /// One ready cell is enough, because its click claims every finished quest of the board.
    /// </summary>
    public void OnClickClaimAll() => Cells.Find(static cell => cell.IsReady)?.OnClickReward();

    public void SequenceCell(string key) => Cells.Find(cell => cell.GetQuestKey() == key)?.StartReward(ScoreText.Object);

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    public override void OnExit()
    {
        IsOpen = false;
        StopRoutines();
        PopoverManager.Instance.Close();
        base.OnExit();
        if (!UserDataManager.User.spBtn && UserDataManager.UserShop.HasPassProgress) UserDataManager.User.CheckLockBtn();
        UIStateManager.Send(UpdateInstantQuest);
        if (UserDataManager.UserQuest.InstantPassExp > 0) UIStateManager.Send(UpdateSeasonPassExp);
    }

    /// <summary>The party fights on behind the board: a cell keeps its quest through every count, or a click on it would get lost.</summary>
    private void UpdateCell(QuestBoard board)
    {
        var quests = board.Shown.FindAll(static quest => quest.TableInstantQuest is not null);
        // Cells are spawned again only when the quests or their order differ, for example when the
        // full track hides unfinished ones. Cells itself must stay in board order: sorting it
        // would make this comparison fail and rebuild the cells on later refreshes.
        if (!Cells.Select(static cell => cell.questData).SequenceEqual(quests))
        {
            OnClear();
            List.Offset = Vector2.Zero;
            foreach (var quest in quests)
            {
                // With no cell to be had the list stays short, so the next refresh finds a
                // difference and tries again.
                if (PoolManager.UIPool.Spawn<UIInstantQuestCell>(Root) is not { } cell) break;
                cell.Initialize(quest, board.EventKey, board.Type);
                Cells.Add(cell);
            }
        }
        // Before the sorting, which reads the progress that this call sets.
        foreach (var cell in Cells) cell.OnRefresh();

        var inOrder = Cells.OrderBy(static cell => cell.questData.complete)
            .ThenByDescending(static cell => cell.GetQuestKey() == NoticeQuest)
            .ThenByDescending(static cell => cell.Progress)
            .ThenByDescending(static cell => cell.Score);
        // Each cell in turn moves behind its siblings, so the last one moved ends last. Unclaimed
        // quests come first, since false sorts before true; among them a quest at 1 stands above
        // one at 0.5, and equal progress is decided by points.
        foreach (var cell in inOrder) cell.Object.SiblingIndex = int.MaxValue;
    }

    private IEnumerator CorCountDown()
    {
        // Has no end of its own; StopRoutines in OnExit ends it.
        while (true)
        {
            yield return Wait.Seconds(1);
            ShowTime();
        }
    }

    private void ShowTime()
    {
        CompleteTimeText.Text = Board?.Type == PURCHASE_RESET_TYPE.WEEKLY
            ? UtilDunmere.GetTimeDHMSTextLocalizeSplit(APIManager.Instance.NextWeek)
            : UtilDunmere.GetTimeHMSTextLocalize(APIManager.Instance.NextDay);
        // Built from the text set just above, so the two labels show the same time.
        TimeText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000027", CompleteTimeText.Text);
    }
}
