/*
 * Shows a single step of a training track as a card with its price, lock, red dot and piece of the
 * path. Initialize picks the step for its place and OnRefresh derives the look from the track's
 * level. When a refresh finds the step newly done, Celebrate plays the effects and FollowUp
 * reports it a second later, which also makes the list scroll on. A tap opens the popover, while
 * OnClickUpgrade buys directly.
 */
using System.Collections;

namespace Tovrin;

/// <summary>One step of training, and its piece of the path.</summary>
public sealed class UIUpgradeElement : Component
{
    private Picture BgImg = null!;
    private Picture FrameImg = null!;
    private Picture IconImg = null!;
    private Label TitleText = null!;
    private Label ValueText = null!;
    private SceneObject PriceObj = null!;
    private List<Picture> PriceImgs = [];
    private List<Label> PriceTexts = [];
    private SceneObject DoneObj = null!;
    private SceneObject LockObj = null!;
    private SceneObject GuageObj = null!;
    private SceneObject GuageImg = null!;
    private Particles Sparks = null!;
    private UIRedDot UIRedDot = null!;
    private TrainingTrack _track;
    private TableGlobalUpgradeData? _step;

    /// <summary>In the default track the step's level, in the special one the player level of its row.</summary>
    private int _place;

    private SceneObject InnerRect => BgImg.Object;

    public TableGlobalUpgradeData? GetData() => _step;

    public void Initialize(int level, TrainingTrack track, bool hasStep)
    {
        (_place, _track) = (level, track);
        var isSpecial = track.Kind == UPGRADE_TYPE.TRAINING_SPECIAL;
        // The two tracks are searched by different keys: limitLv for the special one, the step's
        // own level for the default one.
        _step = !hasStep ? null : isSpecial ? track.Steps.FirstOrDefault(step => step.limitLv == level) : track.StepAt(level);
        BgImg.Get<UIFocusKey>()!.IsUsable = level == 0;
        InnerRect.SetActive(_step is not null);
        // The first place has nothing before it, so it gets no piece of path.
        GuageObj.SetActive(level != 0);
        if (_step?.TableUpgradeStatData is { } stat)
        {
            IconImg.Sprite = ResourceManager.GetSprite(stat.icon);
            (TitleText.Text, ValueText.Text) = (UtilDunmere.Localize(stat.titleStrKey), $"+{stat.ValueText()}");
        }
        OnRefresh(isInit: true);
    }

    public void OnRefresh(bool isInit)
    {
        var level = _track.Level;
        if (_step is not { } step)
        {
            // A place without a step still fills its path. On the special track it is filled up to
            // the row of the next step: if that is at 10, place 8 is filled and 12 is not. With no
            // next step, the whole path is filled.
            GuageImg.SetActive(_track.Kind == UPGRADE_TYPE.TRAINING_SPECIAL ? _place <= (_track.Next?.limitLv ?? int.MaxValue) : _place <= level);
            return;
        }
        // The track's level is the level of the step to be bought next: at 5, step 4 is done, 5 is
        // next if the player's level allows it, and 6 must wait.
        var (isDone, isNext) = (step.level < level, step.level == level && TrainingTrack.IsReached(step));
        // Must come before DoneObj is switched on, since its old state tells whether the step was
        // already done. Binding a row to a finished step passes isInit and so stays quiet.
        if (isDone && !DoneObj.IsSwitchedOn && !isInit) Celebrate(step);
        GuageImg.SetActive(step.level <= level);
        DoneObj.SetActive(isDone);
        PriceObj.SetActive(!isDone);
        ShowPrice(step);
        LockObj.SetActive(!TrainingTrack.IsReached(step));
        BgImg.Sprite = ResourceManager.GetSprite(isNext ? "card-hot" : step.level > level ? "card-done" : "card");
        FrameImg.SetGrey(step.level > level);
        IconImg.SetGrey(step.level > level);

        // The dot marks the current step once the level requirement is met, even if it can't be
        // paid for; the picture tells the two cases apart.
        UIRedDot.Object.SetActive(step.level == level && Logic_Training.GetTrainingLevel(_track.World) >= step.limitLv);
        var canPay = isNext && TrainingTrack.CanPay(step);
        UIRedDot.SetImage(canPay ? "ui_107" : "ui_106", canPay);
    }

    public void OnClick()
    {
        if (_step is null) return;
        var popover = PopoverManager.Instance.OpenPopover<UIUpgradePopover>(_step);
        // Check reads the step that the popover stored on entering, so it has to come after the
        // opening.
        popover.Check(_track.Level);
        popover.PointAt(InnerRect);
    }

    public void OnClickUpgrade()
    {
        if (_step is not null) _track.Buy(_step, isAll: true);
    }

    private void ShowPrice(TableGlobalUpgradeData step)
    {
        foreach (var (i, (icon, text)) in PriceImgs.Zip(PriceTexts).Index())
        {
            // A step with fewer costs than there are places yields an amount of 0 here, which
            // blanks the picture and text left from an earlier step.
            var (kind, amount) = TrainingTrack.Costs(step).ElementAtOrDefault(i);
            (icon.Sprite, text.Text) = amount > 0 ? (TableAccess.GetResourceItemSprite(kind), $"{amount:N0}") : (null, "");
        }
    }

    private void Celebrate(TableGlobalUpgradeData step)
    {
        SoundManager.OnPlay("SFX_0007");
        Tween.Punch(InnerRect, 0.12f, 0.4f, swings: 2);
        Sparks.Play();
        // Drops a report still waiting from an earlier celebration, so that it doesn't scroll the
        // list after this one.
        StopRoutines();
        StartRoutine(FollowUp(step, _track.Kind));
    }

    /// <summary>
    /// Takes the step and track as arguments because the element may be bound to another row during
    /// the wait.
    /// </summary>
    private static IEnumerator FollowUp(TableGlobalUpgradeData step, UPGRADE_TYPE kind)
    {
        yield return Wait.Seconds(1);
        if (step.TableUpgradeStatData?.addStat is UNIT_STAT.HP or UNIT_STAT.DAMAGE) UIStateManager.Send(EventMessageKeys.Update_Hero_Power, true);
        else PopoverManager.ShowInstantToastText(INSTANT_TOAST.UPGRADE, step.Key, 0);
        // Reaches the popup's SetScroll, which ignores it while an automatic run is on.
        UIStateManager.Send(EventMessageKeys.Update_Training_Scrolling, kind);
    }
}
