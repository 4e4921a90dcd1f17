/*
 * Runs the training popup with its two pages, the list of upgrade steps and the hero practice
 * page. The state turns event messages into calls on the view, which owns the list, the resource
 * bars and the panel that buys many steps at once. After a step is done, a message leads to
 * SetScroll, which rolls on to the next one and, for the special track, sends a further message
 * that opens that step's popover. Buying many steps runs as a routine, and meanwhile _isAuto turns
 * away the other controls that check it.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The Yard: training that helps every hero and, on a second page, practice for single ones.</summary>
public class UITrainingPopupParam : UIBasePopupParam<UITrainingPopupParam>
{
    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UITrainingPopupModel : UIBasePopupModel<UITrainingPopupParam>;

[OpenedBy(EventMessageKeys.OpenTrainingPopup, blur: true)]
public class UITrainingPopupState : UIBasePopupState<UITrainingPopupModel, UITrainingPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Without a view a message has no effect beyond the base handling.
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.Update_Resource or EventMessageKeys.Sequence_Resource:
                view.UpdateResource();
                break;
            case EventMessageKeys.Update_Training_Level:
                view.OnRefresh();
                break;
            case EventMessageKeys.Update_Training_Scrolling when msg.InParams.TryCast<UPGRADE_TYPE>(out var track):
                view.SetScroll(track);
                break;
            case EventMessageKeys.Update_Training_ForceOpen when msg.InParams.TryCast<int>(out var row):
                view.SetForceOpen(row);
                break;
            case EventMessageKeys.RemoveTypePopup:
                view.AllTrainingPopup.OnRefresh();
                break;
        }
    }
}

public class UITrainingPopupView : UIBasePopupView<UITrainingPopupModel>
{
    /// <summary>
    /// Tab indexes are cast to these values and back, so their order must match that of the tabs.
    /// </summary>
    public enum PageType
    {
        Normal,
        HeroTraining,
    }

    private static readonly TrainingTrack Default = TrainingTrack.Default(WORLD_TYPE.MAIN);
    private static readonly TrainingTrack Special = TrainingTrack.Special(WORLD_TYPE.MAIN);

    private LongList Scroller = null!;
    private Label StoneText = null!;
    private Label RedStoneText = null!;
    private Bar StoneFillImg = null!;
    private Bar RedStoneFillImg = null!;
    private SceneObject BlockObj = null!;
    private SceneObject RootFrame = null!;
    private SceneObject PracticeNote = null!;
    private Label TitleText = null!;
    private Choice Tabs = null!;
    private UIHeroTrainingTabPage _heroTrainingTabPage = null!;

    private readonly TrainingRows _rows = new(WORLD_TYPE.MAIN);
    private bool _isFirstOpen;
    private bool _isAuto;
    /// <summary>
    /// Set by InitScroll. The opening scroll plays when the list page is first shown, which may be
    /// well after the popup opened on the practice page; later returns only refresh the rows.
    /// </summary>
    private bool _showFirstTween;

    public UITrainingAllUpgradePopup AllTrainingPopup { get; set; } = null!;

    public override void OnEnter(UITrainingPopupModel model)
    {
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        WorldBehind.SetControl(false);
        base.OnEnter(model);
        UpdateResource();
        Scroller.Show = (row, index) => row.Get<UIUpgradeCell>()!.Initialize(_rows.Steps[index], WORLD_TYPE.MAIN);
        // Show looks up steps by row index, so the count has to come from the same list.
        Scroller.Count = _rows.Steps.Count;

        // Kept until OnExit, where it decides between starting the tutorial and revealing the
        // buttons.
        _isFirstOpen = !UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.TRAINING_POPUP);
        if (_isFirstOpen) UIStateManager.Send(EventMessageKeys.COMPLETE_TRAINING);

        var practice = _heroTrainingTabPage;
        practice.TabRedDot = PracticeNote;
        practice.OnClickProgress += HandleTrainingTabPageOnClickProgress;
        practice.OnEnter();
        BlockObj.SetActive(false);
        Tabs.Object.SetActive(practice.IsActivatedTab);
        // The answer ALL is taken to mean that no track has a step to buy. A first opening doesn't
        // count, because it must land on the list page, where InitScroll starts the first lesson.
        var isNothingToBuy = !_isFirstOpen && Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.ALL) == UPGRADE_TYPE.ALL;
        SelectTab(practice.IsActivatedTab && isNothingToBuy ? PageType.HeroTraining : PageType.Normal);
        // During an automatic run a tap on either tab leads back to the list, where the steps are
        // being bought.
        Tabs.Changed = index => SelectTab(_isAuto ? PageType.Normal : (PageType)index);
        if (practice.IsActivatedTab) StartRoutine(CorExplainPractice());
    }

    public void SelectTab(PageType type)
    {
        Tabs.Chosen = (int)type;
        TitleText.Key = type == PageType.Normal ? "LocalizeUITraining000000" : "LocalizeUITraining000001";
        RootFrame.SetActive(type == PageType.Normal);
        _heroTrainingTabPage.OnSelectChangeTab(type == PageType.HeroTraining);
        if (type != PageType.Normal) return;
        if (_showFirstTween) OnRefresh();
        else InitScroll();
    }

    public override void OnRefresh()
    {
        foreach (var (_, row) in Scroller.Rows) row.Get<UIUpgradeCell>()!.OnRefresh();
    }

    public void UpdateResource()
    {
        var user = UserDataManager.User;
        _heroTrainingTabPage.UpdateResource();
        (StoneText.Text, StoneFillImg.Value) = ($"{user.GetResource(RESOURCE_TYPE.STONE)}", user.GetResourceRate(RESOURCE_TYPE.STONE));
        (RedStoneText.Text, RedStoneFillImg.Value) = ($"{user.GetResource(RESOURCE_TYPE.RED_STONE)}", user.GetResourceRate(RESOURCE_TYPE.RED_STONE));
    }

    /// <summary>Goes on to the step after the one that was just done.</summary>
    public void SetScroll(UPGRADE_TYPE track)
    {
        // CorUpgrade does its own scrolling, and the messages from the steps it completes would
        // pull the list elsewhere.
        if (_isAuto) return;
        var isSpecial = track == UPGRADE_TYPE.TRAINING_SPECIAL;
        var index = _rows.NextOf(track);
        ScrollTo(index, 0.5f, () =>
        {
            // With a scroll of 0.5 seconds this message goes out after about 0.65: 0.55 until the
            // end callback, then 0.1 more. Row 0 stays 0, while any other index moves on by one,
            // so 4 asks for row 5.
            if (isSpecial) Tween.Wait(0.1f, () => UIStateManager.Send(EventMessageKeys.Update_Training_ForceOpen, index == 0 ? 0 : index + 1), this);
        });
    }

    public void SetForceOpen(int row)
    {
        // The row may have no element in the list at this moment; the result is then null and
        // nothing is opened.
        var element = Scroller.RowAt(row)?.Get<UIUpgradeCell>()!.SpecialElem;
        // Opens the popover only if the row really holds the next special step. When the track is
        // finished both sides can be null, but OnClick does nothing without a step.
        if (element?.GetData() == Special.Next) element?.OnClick();
    }

    public override void OnCloseClick()
    {
        // The close button takes away the inner panel first; a second press closes the popup.
        if (AllTrainingPopup.Object.IsSwitchedOn) AllTrainingPopup.OnClickClose();
        else base.OnCloseClick();
    }

    public void OnBtnDPS()
    {
        if (!_isAuto) UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.DPS, UNIT_ATTRIBUTE.NONE));
    }

    public void OnClickAllTraining()
    {
        if (_isAuto) return;
        if (Default.Next is not { } next)
        {
            Toast.Show("LocalizeTraining_AllLearnt");
            return;
        }
        if (!TrainingTrack.IsReached(next))
        {
            // The stored level is one below the level shown to the player: a limitLv of 9 reads as
            // 10.
            UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeTraining_OpensAt", next.limitLv + 1));
            return;
        }
        AllTrainingPopup.Object.SetActive(true);
        // The routine is started on this view and not on the panel, which hides itself right after
        // calling back.
        AllTrainingPopup.Init(steps => StartRoutine(CorUpgrade(steps)));
    }

    public override void OnExit()
    {
        base.OnExit();
        // Undoes the subscription made in OnEnter; without this, a second opening would call the
        // handler twice.
        _heroTrainingTabPage.OnClickProgress -= HandleTrainingTabPageOnClickProgress;
        _heroTrainingTabPage.OnExit();
        WorldBehind.SetControl(true);
        PopoverManager.Instance.Close();
        LiveField.Map?.ResetWorldUIBuildingInfo();
        // The pattern also matches when there is no current package, so a first opening then
        // starts the tutorial as well.
        if (_isFirstOpen && UIPackage.Current is not { IsRaceShown: true }) UserDataManager.User.InitTutorial().Forget();
        else WorldBehind.RevealButtons();
    }

    /// <summary>
    /// One value drives both the input blocker and the close lock, so the two can't drift apart
    /// while practice is in progress.
    /// </summary>
    private void HandleTrainingTabPageOnClickProgress(bool progress) => BlockObj.SetActive(IsCloseLock = progress);

    /// <summary>The lesson about the first page goes before it.</summary>
    private IEnumerator CorExplainPractice()
    {
        // The wait ends at once if the first lesson was completed earlier; otherwise it lasts
        // until the lesson that InitScroll sets off is over.
        yield return Wait.While(static () => !UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.TRAINING_POPUP));
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.FIRST_OPEN_HERO_TRAINING);
        // The lesson points at the first place.
        if (UserDataManager.UserTutorial.CurrentTutorialData?.StartsAt(TUTORIAL_CONDITION.FIRST_OPEN_HERO_TRAINING) == true) SelectTab(PageType.HeroTraining);
    }

    /// <summary>Rolls down to what can be bought next; the special step has the right of way.</summary>
    private void InitScroll()
    {
        _showFirstTween = true;
        BlockObj.SetActive(true);
        // The first lesson points at the first step, which must be in sight.
        ScrollTo(_rows.Opening(_isFirstOpen), 0.5f, () =>
        {
            BlockObj.SetActive(false);
            // Checked only after the scroll and with the blocker gone, so that the step the lesson
            // points at is in place and can be tapped.
            UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.TRAINING_POPUP);
        });
    }

    /// <summary>The end comes by the clock: a hand on the list may stop the scroll, but not what waits for it.</summary>
    private void ScrollTo(int index, float seconds, Action? end = null)
    {
        // The index may lie past the end when no step is left; with 40 rows, 40 becomes 39.
        Scroller.ScrollTo(Math.Min(index, _rows.Steps.Count - 1), seconds, place: 0.5f);
        if (end is not null) Tween.Wait(seconds + 0.05f, end, this);
    }

    private IEnumerator CorUpgrade(List<TableGlobalUpgradeData> steps)
    {
        using var show = Shows.Begin();
        // Released only at the end of the routine, so closing and the controls that check _isAuto
        // are held off between steps too.
        _isAuto = IsCloseLock = true;
        foreach (var step in steps.OrderBy(static step => step.level))
        {
            // The purchase comes 0.35 seconds after the scroll begins, well within the 0.8 seconds
            // of waiting, so it is made before the list moves on to the next step.
            ScrollTo(_rows.Steps.IndexOf(step), 0.3f, () => Default.Buy(step, isAll: true));
            yield return Wait.Seconds(0.8);
        }
        yield return Wait.Seconds(0.25);
        _isAuto = IsCloseLock = false;
    }
}
