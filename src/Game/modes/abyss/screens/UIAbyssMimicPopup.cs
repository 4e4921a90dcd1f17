/*
 * Leads the player through the meeting with the chest as a small state machine. OnEnter draws a
 * row of the mimic table and begins in NONE, IDLE or REWARD; an attack that is saved runs CorOpen,
 * which passes through OPEN to WAIT or REWARD. Leaving or taking closes the popup once it is
 * saved. The saves go through Answer, which lets one run at a time, and OnRefresh draws the state
 * that holds.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The chest that has been practising. It must be answered: left alone, or opened and its offer taken.</summary>
public class UIAbyssMimicPopupParam : UIBasePopupParam<UIAbyssMimicPopupParam>
{
    /// <summary>The run's tab; -1 where only a waiting reward is to be shown.</summary>
    public int type { get; set; } = -1;

    /// <summary>The season's number.</summary>
    public int category { get; set; }

    public static UIAbyssMimicPopupParam Create(int type, int category)
    {
        var param = Create();
        (param.type, param.category) = (type, category);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (type, category) = (-1, 0);
    }

    public override void Sample(SampleContent content)
    {
        AbyssExhibits.Load(content);
        (type, category) = (content == SampleContent.Longest ? 1 : 0, Logic_PubAbyss.season);
        if (content == SampleContent.Longest) UserDataManager.UserAbyss.mimicData.SetReward(5);
    }
}

public class UIAbyssMimicPopupModel : UIBasePopupModel<UIAbyssMimicPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssMimicPopup)]
public class UIAbyssMimicPopupState : UIBasePopupState<UIAbyssMimicPopupModel, UIAbyssMimicPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateAbyssMimicAvoid) View?.OnAvoid();
        else if (msg.Msg == EventMessageKeys.Update_Resource) View?.OnRefresh();
    }
}

public class UIAbyssMimicPopupView : UIBasePopupView<UIAbyssMimicPopupModel>
{
    private Label txtCost = null!;
    private Label txtTitle = null!;
    private Label txtDesc = null!;
    private Label txtBtn1Desc = null!;
    private Label txtBtn2Desc = null!;
    private Picture btn1 = null!;
    private SceneObject btn2 = null!;
    private Picture imgIcon = null!;
    private UIInventoryCell itemCell = null!;
    private Particles Sparks = null!;
    private Label GoldText = null!;
    private MimicEncounter? _mimic;

    /// <summary>A reward from an earlier day has stood in the way to the themes.</summary>
    private bool _leadsToThemes;

    /// <summary>A button's work is under way.</summary>
    private bool isClick;

    /// <summary>
    /// NONE has no open season and can only be closed. IDLE is the closed chest, OPEN its
    /// animation. In WAIT the offer can be taken or btn2 used again; in REWARD btn2 is hidden and
    /// the offer can only be taken.
    /// </summary>
    public enum STATE
    {
        NONE = -1,
        IDLE = 0,
        OPEN = 1,
        WAIT = 2,
        REWARD = 3,
    }

    public STATE state { get; private set; }

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    public override void OnEnter(UIAbyssMimicPopupModel model)
    {
        base.OnEnter(model);
        // Read before the reward may be cleared below, so that OnExit still leads to the themes
        // after an unknown reward is thrown away.
        _leadsToThemes = Abyss.mimicData.HasReward() && LiveField.IsWorld;
        _mimic = TableAccess.GetTableAbyssMimicData(Abyss.mimicData.GetRandAbyssMimicCategory(model.Param.type, model.Param.category)) is { } row ? new(row) : null;
        if (_mimic is null || (Abyss.mimicData.HasReward() && _mimic.Drawn is null))
        {
            // A reward that the tables no longer know must not bar the themes for ever.
            Abyss.mimicData.Clear();
            Object.SetActive(false);
            // The popup is hidden at once but closes a frame later, when OnEnter has returned.
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        // A closed season outranks a waiting reward: the state is then NONE, and the next line
        // also drops the way to the themes.
        state = !Abyss.HasOpenAbyssSeason() ? STATE.NONE : Abyss.mimicData.HasReward() ? STATE.REWARD : STATE.IDLE;
        _leadsToThemes &= state == STATE.REWARD;
        // Except in NONE the popup can't be dismissed without an answer.
        IsCloseLock = state != STATE.NONE;
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // A change of resources can arrive during the animation. OPEN has no texts of its own and
        // would fall back to those of IDLE, so drawing waits until CorOpen has set the next state.
        if (_mimic is not { } mimic || state == STATE.OPEN) return;
        var (isOpen, gold) = (state is STATE.WAIT or STATE.REWARD, UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD));
        (txtTitle.Key, txtDesc.Key, txtBtn1Desc.Key, txtBtn2Desc.Key) = state switch
        {
            STATE.WAIT => ("LocalizeAbyssMimic000002", "LocalizeAbyssMimic000004", "LocalizeAbyss_TakeIt", "LocalizeAbyssMimic000005"),
            STATE.REWARD => ("LocalizeAbyssMimic000002", "LocalizeAbyss_LastOffer", "LocalizeAbyss_TakeIt", "LocalizeAbyssMimic000005"),
            _ => ("LocalizeAbyssMimic000000", "LocalizeAbyssMimic000001", "LocalizeAbyssMimic000006", "LocalizeAbyssMimic000003"),
        };
        (imgIcon.Sprite, btn1.Sprite) = (ResourceManager.GetSprite(mimic.Row.imgIcon + (isOpen ? "-open" : "")), ResourceManager.GetSprite(isOpen ? "button-green" : "button-brown"));
        GoldText.Text = UtilDunmere.IntToCommaString(gold);
        txtCost.ShowPrice(mimic.Cost, gold >= mimic.Cost);
        btn2.SetActive(state is STATE.IDLE or STATE.WAIT);
        itemCell.Object.SetActive(isOpen);
        if (isOpen && mimic.Drawn is { } drawn) itemCell.Initialize(new RewardData(drawn.Key, drawn.Count));
    }

    /// <summary>
    /// The same button closes in NONE, leaves the chest in IDLE, and takes the offer in WAIT and
    /// REWARD.
    /// </summary>
    public void OnAvoidOrReceive()
    {
        if (state == STATE.NONE) CloseSelf();
        else if (state == STATE.IDLE) OnAvoid();
        else Answer(_mimic!.TakeAsync, CloseSelf).Forget();
    }

    /// <summary>
    /// Also reached by UpdateAbyssMimicAvoid, whatever the state; Answer ignores it while a save or
    /// the opening is under way.
    /// </summary>
    public void OnAvoid() => Answer(MimicEncounter.LeaveAsync, CloseSelf).Forget();

    public void OnBtnAttack()
    {
        if (isClick || _mimic is not { } mimic) return;
        // If gold is short, AttackAfterBuying starts this method over after a purchase, so the
        // price is checked again before the attack is saved.
        if (UserDataManager.User.CheckResource(RESOURCE_TYPE.GOLD, mimic.Cost, true, AttackAfterBuying, ShowAutoEnter)) Answer(mimic.AttackAsync, () => StartRoutine(CorOpen(mimic))).Forget();
    }

    public void OnBtnRate() => UIStateManager.Send(EventMessageKeys.OpenRatePopup, UIRatePopupParam.Create(RATE_TYPE.MIMIC, _mimic?.Row.dropItemKey));

    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
        // The themes open only when the reward is really gone.
        if (_leadsToThemes && !Abyss.mimicData.HasReward()) UIStateManager.Send(EventMessageKeys.OpenAbyssSelectDungeonPopup);
    }

    private static void ShowAutoEnter(bool show)
    {
        if (show) UIManager.Instance.ActiveAutoPopup();
        else UIManager.Instance.DeActiveAutoPopup();
    }

    private void AttackAfterBuying(bool isBought)
    {
        // The popup may have been closed while the purchase was open.
        if (isBought && this.Exists()) OnBtnAttack();
    }

    /// <summary>
    /// Runs then only if save returns true; otherwise a toast appears and the state stays, so the
    /// player can try again. The popup may vanish during the wait, hence the check before its
    /// fields are touched.
    /// </summary>
    private async Task Answer(Func<Task<bool>> save, Action then)
    {
        if (isClick) return;
        isClick = true;
        var stands = await save();
        if (!this.Exists()) return;
        // Freed before then runs, because CorOpen sets the flag again for its own time.
        isClick = false;
        if (stands) then();
        else Toast.Show("LocalizeUIToast000013");
    }

    /// <summary>
    /// Holds isClick through both tweens, so that no button can take the offer or attack again
    /// before the item has been shown.
    /// </summary>
    private IEnumerator CorOpen(MimicEncounter mimic)
    {
        (state, isClick, imgIcon.Sprite) = (STATE.OPEN, true, ResourceManager.GetSprite(mimic.Row.imgIcon));
        itemCell.Object.SetActive(false);
        SoundManager.OnPlay("SFX_0020");
        yield return Tween.Punch(imgIcon.Object, 0.2f, 0.6f, swings: 4).Ended;
        // The rarest item ends the attempts: REWARD hides btn2. The state must change before
        // OnRefresh, which does nothing in OPEN.
        state = mimic.HasDrawnRarest ? STATE.REWARD : STATE.WAIT;
        OnRefresh();
        Sparks.Play();
        yield return Tween.Punch(itemCell.Object, 0.3f, 0.3f, swings: 1).Ended;
        isClick = false;
    }
}
