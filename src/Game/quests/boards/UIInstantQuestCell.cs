/*
 * Shows one quest with its goal, its progress and the points it brings. Initialize ties the cell
 * to a quest and its board, and OnRefresh then reads the same quest object again, so new counts
 * appear without a new binding. A click on the reward claims through UserQuest, which sends the
 * quest's key back to the board view, and that calls StartReward on the cell.
 */
using static Tovrin.UIInstantQuestPopupParam;

namespace Tovrin;

/// <summary>One quest of a board.</summary>
public partial class UIInstantQuestCell : UIBaseCell
{
    private GoalRow Row = null!;
    private Picture ImageReward = null!;
    private Label RewardText = null!;
    private SceneObject txtHint = null!;
    private SceneObject imgAD = null!;
    private SceneObject NoticeObj = null!;

    /// <summary>Marks the notice that waits to be heard.</summary>
    private SceneObject objFrame = null!;

    private PURCHASE_RESET_TYPE resetType;
    /// <summary>
    /// The key of the event whose board is claimed, and 0 for the daily and weekly boards.
    /// </summary>
    private int _eventQeustIndex;

    /// <summary>
    /// Starts as an empty quest, so the members that read it do not meet null before Initialize.
    /// </summary>
    public QuestData questData { get; private set; } = new();

    public int Score => questData.TableInstantQuest?.rewardValue ?? 0;

    public float Progress => Row.Progress;

    /// <summary>
    /// Progress comes from the row as it was last drawn, so this is only as fresh as the last
    /// OnRefresh.
    /// </summary>
    public bool IsReady => !questData.complete && Progress >= 1;

    private bool IsOfEvent => resetType == PURCHASE_RESET_TYPE.EVENT_QUEST;

    public string GetQuestKey() => questData.key;

    public void Initialize(QuestData quest, int questIndex, PURCHASE_RESET_TYPE type)
    {
        Initialize(quest.key);
        (questData, _eventQeustIndex, resetType) = (quest, questIndex, type);
        SetRewardIcon(IsOfEvent ? QUEST_POPUP_TYPE.EVENT : QUEST_POPUP_TYPE.NONE);
        RewardText.Text = Score.ToString();
        if (quest.TableInstantQuest is { } row) Row.SetGoal(GoalIcons.Of(row.questType), UtilDunmere.LocalizeFormat(row.desc, row.questValue));
        OnRefresh();
    }

    public void OnRefresh()
    {
        // A quest without a table row has no goal to measure, so the cell is left as it was.
        if (questData.TableInstantQuest is not { } row) return;
        Row.SetProgress(questData.value, row.questValue, questData.complete, hasHint: !IsOfEvent, showsClaim: IsOfEvent);
        var isNotice = row.questType == INSTANT_QUEST.AD;
        // Read after SetProgress, or the frame would follow the count of the refresh before.
        objFrame.SetActive(isNotice && Progress < 1);
        imgAD.SetActive(isNotice);
        NoticeObj.SetActive(isNotice);
        txtHint.SetActive(!isNotice);
    }

    public void SetRewardIcon(QUEST_POPUP_TYPE popupType)
    {
        // Only EVENT has a picture of its own; NONE and WEEKLY share the other.
        var define = popupType == QUEST_POPUP_TYPE.EVENT ? "Define_EVENT_CARD_QUEST_IMAGE" : "Define_NORMAL_QUEST_IMAGE";
        ImageReward.Sprite = ResourceManager.GetSprite(TableAccess.GetTableDefineData(define)?.strVal.GetFirst());
    }

    /// <summary>Claims every finished quest of its board.</summary>
    public void OnClickReward() => UserDataManager.UserQuest.CompleteInstantQuest(resetType, false, _eventQeustIndex);

    /// <summary>Its points fly to the board's score.</summary>
    public void StartReward(SceneObject score) => UIManager.Instance.ShowSequence(
        ResourceManager.GetSprite("ui_325"), UtilDunmere.GetRectToWorldPos(RewardText.Object), UtilDunmere.GetRectToWorldPos(score), Score);
}
