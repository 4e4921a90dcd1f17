/*
 * Shows the daily and the weekly board in one popup, with a tab for each. Index holds the chosen
 * tab and decides through GetResetType which board the base view reads, so changing tabs means
 * setting Index and refreshing. When the popup was opened from the season pass, OnExit opens the
 * pass again, unless Leave was called first.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The daily and the weekly board.</summary>
public class UIInstantQuestPopupParam : UIBasePopupParam<UIInstantQuestPopupParam>
{
    /// <summary>Which picture stands for a quest's points.</summary>
    public enum QUEST_POPUP_TYPE
    {
        NONE,
        WEEKLY,
        EVENT,
    }

    /// <summary>It was opened from the season pass, and goes back there.</summary>
    public bool Pass { get; set; }

    public static UIInstantQuestPopupParam Create(bool pass)
    {
        var param = Create();
        param.Pass = pass;
        return param;
    }

    /// <summary>
    /// Clears the flag, so that a param used again does not lead back to the pass by mistake.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        Pass = false;
    }

    public override void Sample(SampleContent content) => QuestSamples.Boards(content);
}

public class UIInstantQuestPopupModel : UIBasePopupModel<UIInstantQuestPopupParam>;

[OpenedBy(OpenInstantQuestPopup, blur: true)]
public class UIInstantQuestPopupState : QuestBoardState<UIInstantQuestPopupModel, UIInstantQuestPopupView>;

public class UIInstantQuestPopupView : QuestBoardView<UIInstantQuestPopupModel>
{
    private List<SceneObject> NoteObj = [];

    private Choice Tabs = null!;
    private Label TrackTitle = null!;
    private bool _returnsToPass;

    /// <summary>
    /// OnEnter does not reset it, so a view that is opened again starts on the tab it was left on.
    /// </summary>
    public int Index { get; private set; }

    protected override QuestBoard? Board => UserDataManager.UserQuest.GetBoard(GetResetType());

    public PURCHASE_RESET_TYPE GetResetType() => Index == 0 ? PURCHASE_RESET_TYPE.DAILY : PURCHASE_RESET_TYPE.WEEKLY;

    public override void OnEnter(UIInstantQuestPopupModel model)
    {
        _returnsToPass = model.Param.Pass;
        Tabs.Changed = OnClickTab;
        base.OnEnter(model);
    }

    public override void OnRefresh()
    {
        TrackTitle.Key = Index == 0 ? "LocalizeBoardToday" : "LocalizeBoardThisWeek";
        base.OnRefresh();
    }

    public void OnClickTab(int index)
    {
        if (index == Index) return;
        if (IsCloseLock)
        {
            // The tab strip may already show the new choice, so it is put back to the board still
            // on view.
            Tabs.Chosen = Index;
            return;
        }
        // Index is assigned before Chosen. Should that raise Changed, OnClickTab finds the same
        // index and stops.
        Tabs.Chosen = Index = index;
        OnRefresh();
    }

    /// <summary>The player goes to where a quest is done: nothing may stay in his way, nor open again.</summary>
    public void Leave()
    {
        // Before the message, because closing runs OnExit, which reads this flag.
        _returnsToPass = false;
        UIStateManager.Send(RemoveAllPopup);
    }

    public override void UpdateNormalNote()
    {
        // Both tabs are asked, whichever is open, and the asking claims nothing. The dots stand in
        // the order of Index: 0 is daily, 1 is weekly.
        NoteObj[0].SetActive(UserDataManager.UserQuest.HasBoardNote(PURCHASE_RESET_TYPE.DAILY));
        NoteObj[1].SetActive(UserDataManager.UserQuest.HasBoardNote(PURCHASE_RESET_TYPE.WEEKLY));
    }

    public override void OnExit()
    {
        base.OnExit();
        // The pass may be gone by now, and without its data there is nothing to go back to.
        if (_returnsToPass && UserDataManager.UserShop.CurrentPassData is not null) UIStateManager.Send(OpenSeasonPassPopup);
    }
}
