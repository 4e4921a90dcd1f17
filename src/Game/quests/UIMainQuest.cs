using System.Collections;

namespace Tovrin;

/// <summary>The box on the HUD that knows the next step. Unfinished, a tap shows where; finished, a tap takes the reward.</summary>
public partial class UIMainQuest : UIBase
{
    private const float FillSeconds = 0.5f;

    private SceneObject TutorialFinger = null!;
    private SceneObject QuestFrame = null!;
    private SceneObject ClearFrame = null!;
    private SceneObject guideGobj = null!;
    private Picture QuestImg = null!;
    private Picture RewardImg = null!;
    private Bar QuestFillImg = null!;
    private Label CountText = null!;
    private Label DescText = null!;
    private Label RewardText = null!;

    /// <summary>Why the quest is asked for, in the words of the house.</summary>
    private Label StoryText = null!;

    private Routine? _guideHand;

    private static QuestData? Quest => UserDataManager.IsLoaded ? UserDataManager.UserQuest.CurrentQuest : null;

    private static bool IsPlayerBusy => UserDataManager.UserTutorial.IsPlaying() || UIManager.Instance.IsBlocked || UIBtnAnimPopupState.IsShown;

    public override void OnEnter() => ResetData();

    public override void OnExit() { }

    public void ResetData()
    {
        if (Shown() is not var (quest, row)) return;
        if (QuestFace.Of(quest, row) is { } face) (QuestImg.Sprite, DescText.Text) = face;
        QuestImg.Look = QuestFace.LookOf(row);
        ShowStory(row);
        (RewardImg.Sprite, RewardText.Text) = (TableAccess.GetResourceItemSprite(row.rewardType), row.rewardValue.ToString());
        RewardImg.Object.Parent!.SetActive(row.rewardValue > 0);
        FrameReset();
        OnRenewal();
    }

    public override void OnRenewal()
    {
        if (Shown() is not var (quest, row)) return;
        Tween.StopAll(QuestFillImg);
        if (row.questType == QUEST_TYPE.ETC)
        {
            (QuestFillImg.Value, CountText.Text) = (0, "COMPLETE");
            return;
        }
        CountText.Text = $"{quest.value}/{row.questValue}";
        Tween.Value(QuestFillImg.Value, MathF.Min(1, quest.GetRate()), FillSeconds, part => QuestFillImg.Value = part, QuestFillImg).OnEnd(FrameReset);
    }

    /// <summary>The box is one button, so that a lesson can point at it in either state.</summary>
    public void OnClick()
    {
        if (Quest is { IsComplete: true }) OnClickClear();
        else OnClickHint();
    }

    public void OnClickClear() => UserDataManager.UserQuest.CompleteQuest();

    /// <summary>The hand that asks for a tap on a finished quest; it comes back a little after a lesson.</summary>
    public void SetGuideObj(bool flag)
    {
        if (flag && ClearFrame.IsSwitchedOn && !IsPlayerBusy) ShowHand(CorHandAfterLesson());
        else guideGobj.SetActive(flag && ClearFrame.IsSwitchedOn);
    }

    /// <summary>After the last quest of the grounds the line below names the room that is open.</summary>
    private void ShowStory(TableQuestData row) =>
        StoryText.Text = row.Key == QuestKeys.OpenWorldMap ? NextThing.Room() ?? "" : UtilDunmere.Localize(row.hintStr);

    /// <summary>Shows the box if there is a quest for it.</summary>
    private (QuestData Quest, TableQuestData Row)? Shown()
    {
        (QuestData, TableQuestData)? shown = Quest is { complete: false, TableQuestData: { } row } quest ? (quest, row) : null;
        Object.SetActive(shown is not null);
        return shown;
    }

    private void FrameReset()
    {
        var isDone = Quest is { IsComplete: true };
        if (isDone && !ClearFrame.IsSwitchedOn && Object.IsActive) Tween.Punch(Object, 0.08f, 0.3f);
        QuestFrame.SetActive(!isDone);
        ClearFrame.SetActive(isDone);
        TutorialFinger.SetActive(!isDone && Quest?.key == QuestKeys.ShowFinger);
        QuestFillImg.Color = isDone ? ColorSet.FillCompleteColor : ColorSet.FillColor;
        _guideHand?.Stop();
        if (isDone) ShowHand(CorHand());
        else guideGobj.SetActive(false);
    }

    private void ShowHand(IEnumerator when)
    {
        _guideHand?.Stop();
        _guideHand = StartRoutine(when, runsWhileOff: true);
    }

    private IEnumerator CorHand()
    {
        yield return Wait.Seconds(0.5f);
        while (UserDataManager.UserTutorial.IsPlaying()) yield return Wait.Seconds(1);
        guideGobj.SetActive(true);
    }

    private IEnumerator CorHandAfterLesson()
    {
        yield return Wait.Seconds(2);
        yield return Wait.While(static () => IsPlayerBusy);
        guideGobj.SetActive(true);
    }
}
