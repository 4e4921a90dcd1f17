/*
 * Shows the goals of one guide level as pooled cells, with the progress and reward of that level.
 * ShowLevel is the way to change level: it limits the number, gives back the old cells, spawns new
 * ones and ends in OnRefresh. Update_GuideQst goes straight to OnRefresh, which keeps the cells
 * and only redraws and reorders them. The quests themselves live in UserQuest, so claims made in a
 * cell come back here through that message.
 */
namespace Tovrin;

/// <summary>The guide: one level of goals at a time, and those that are done to leaf back through.</summary>
public class UIGuideQuestPopupParam : UIBasePopupParam<UIGuideQuestPopupParam>
{
    public override void Sample(SampleContent content) => QuestSamples.Guide(content);
}

public class UIGuideQuestPopupModel : UIBasePopupModel<UIGuideQuestPopupParam>;

[OpenedBy(EventMessageKeys.OpenGuideQstPopup, blur: true)]
public class UIGuideQuestPopupState : UIBasePopupState<UIGuideQuestPopupModel, UIGuideQuestPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_GuideQst) View?.OnRefresh();
    }
}

public class UIGuideQuestPopupView : UIBasePopupView<UIGuideQuestPopupModel>
{
    private readonly List<UIGuideQuestCell> _cells = [];

    private UIInventoryCell StepRewardCell = null!;
    private Label LevelText = null!;
    private Label SayingText = null!;
    private Bar FillImg = null!;
    private Label CountText = null!;
    private SceneObject Root = null!;
    private SceneObject RewardBtnObj = null!;
    private SceneObject LeftBtnObj = null!;
    private SceneObject RightBtnObj = null!;
    private SceneObject GlowRect = null!;
    private SceneObject ParticleObj = null!;

    /// <summary>
    /// The level on show, at least 1. It is lower than the player's own level while he leafs back.
    /// </summary>
    private int _curLv;

    private static UserQuest Quests => UserDataManager.UserQuest;

    public override void OnEnter(UIGuideQuestPopupModel model)
    {
        base.OnEnter(model);
        // GuideQstLevel is 0 while the guide is closed or done; ShowLevel turns that into 1.
        ShowLevel(Quests.GuideQstLevel);
    }

    public void OnClickArrow(int dir) => ShowLevel(_curLv + dir);

    public override void OnRefresh()
    {
        var isCurrent = _curLv == Quests.GuideQstLevel;
        LevelText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000036", _curLv);
        SayingText.Key = $"LocalizeGuideSaying{_curLv:D6}";
        LeftBtnObj.SetActive(_curLv > 1);
        // Leafing stops at the player's own level: at level 5 of 12 the right arrow shows on
        // levels 1 to 4 and is gone on 5.
        RightBtnObj.SetActive(_curLv < Math.Min(UserQuest.LastGuideLevel, Quests.GuideQstLevel));
        RewardBtnObj.SetActive(Quests.IsRewardGuideQstCategory(_curLv));
        GlowRect.SetActive(isCurrent);
        ParticleObj.SetActive(isCurrent);
        if (UserQuest.GetGuideLevel(_curLv)?.RewardDatas is [var prize, ..]) StepRewardCell.Initialize(prize);
        StepRewardCell.SetCheck(!isCurrent);
        UpdateCell();
    }

    public void OnClickReward()
    {
        // Needed although the call below checks the same: that call returns false both for a level
        // that can't be claimed and for one that has a successor, and false leads on to the next
        // level.
        if (!Quests.IsRewardGuideQstCategory(_curLv)) return;
        if (Quests.CompleteGuideQStCategory(_curLv))
        {
            UIStateManager.Send(EventMessageKeys.OpenGuideQstCompletePopup);
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIGuideQuestPopupState));
        }
        else ShowLevel(_curLv + 1);
        UIStateManager.Send(EventMessageKeys.Update_GuideQst);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);

    private void ShowLevel(int level)
    {
        // Math.Max is outermost, so that the level is 1 even if the table has no levels and
        // LastGuideLevel is 0.
        _curLv = Math.Max(1, Math.Min(level, UserQuest.LastGuideLevel));
        OnClear();
        foreach (var row in Quests.GetGuideQuestDataByLv(_curLv).OrderBy(static row => row.index))
        {
            if (PoolManager.UIPool.Spawn<UIGuideQuestCell>(Root) is not { } cell) break;
            cell.Initialize(row.Key);
            _cells.Add(cell);
        }
        OnRefresh();
    }

    /// <summary>Every beast that leaves brings a redraw: a cell keeps its quest, or a click on it would get lost.</summary>
    private void UpdateCell()
    {
        // Cells are counted, not table rows, so the total matches what is on screen. With 3 of 8
        // claimed the text is 3/8 and the bar 0.375; Math.Max avoids dividing 0 by 0 when there
        // are no cells.
        var claimed = _cells.Count(static cell => Quests.IsCompleteGuideQst(cell.Key));
        (CountText.Text, FillImg.Value) = ($"{claimed}/{_cells.Count}", (float)claimed / Math.Max(1, _cells.Count));
        // False sorts before true, so claimed goals go last, and among the open ones those ready
        // to claim go first. The sort is stable, so equals keep the order by index in which
        // ShowLevel added them.
        foreach (var cell in _cells.OrderBy(static cell => Quests.IsCompleteGuideQst(cell.Key)).ThenByDescending(static cell => Quests.IsRewardGuideQst(cell.Key)))
        {
            cell.OnRefresh();
            // Each cell in turn is sent to the end, so after the loop they stand in the order of
            // the loop.
            cell.Object.SiblingIndex = int.MaxValue;
        }
    }
}
