/*
 * Lets the player choose between a stage of a given level and the endless one, then leads to the
 * party choice or sweeps a level already won. The arrows write straight to User.dfLv, the value
 * that the run, the prizes and the sweep read later. _isEndless decides what OnRefresh shows and
 * which way OnClickEnter goes; UpdateInfo fills in the player's own rank whenever Update_Rank
 * arrives.
 */
using Tovrin.Protocol;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Before Full House: an evening of a chosen level for a sign, or the endless one for the ranking.</summary>
public class UIDefencePopupParam : DoorParam<UIDefencePopupParam>
{
    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIDefencePopupModel : UIBasePopupModel<UIDefencePopupParam>;

[OpenedBy(OpenDefencePopup)]
public class UIDefencePopupState : UIBasePopupState<UIDefencePopupModel, UIDefencePopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == Update_Rank) View?.UpdateInfo();
    }
}

public class UIDefencePopupView : RankedDoorView<UIDefencePopupModel>
{
    private Choice Tabs = null!;
    private Label LevelText = null!;
    private Label TicketText = null!;
    private Label DescText = null!;
    private Label TimeText = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private SceneObject RankObj = null!;
    private SceneObject NormalObj = null!;
    private SceneObject InfinityObj = null!;
    private SceneObject TicketObj = null!;
    private SceneObject SweepBtn = null!;
    private RewardRow Rewards = null!;
    private bool _isEndless;

    protected override RankingEntry Mine => Api.MyDefRanking;

    public override void OnRefresh()
    {
        Tabs.Chosen = _isEndless ? 1 : 0;
        NormalObj.SetActive(!_isEndless);
        TicketObj.SetActive(!_isEndless);
        InfinityObj.SetActive(_isEndless);
        // Levels count from 0 and are shown from 1. The right arrow ends at dfMaxLv, the highest
        // level open, which is not yet won and so cannot be swept.
        LeftBtn.SetActive(!_isEndless && User.dfLv > 0);
        RightBtn.SetActive(!_isEndless && User.dfLv < User.dfMaxLv);
        SweepBtn.SetActive(!_isEndless && FullHouse.IsSkippable);
        LevelText.Text = _isEndless ? UtilDunmere.Localize("LocalizeUIDefence000005") : Rankings.LevelText(User.dfLv + 1);
        DescText.Key = _isEndless ? "LocalizeUIDefence000008" : "LocalizeUIDefence000001";
        Rewards.Preview(FullHouse.Stage?.displayItems ?? []);
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        RankObj.SetActive(IsRanked);
        TimeText.Text = Rankings.TimeText(Mine.Score);
    }

    public override void OnClear() => Rewards.Clear();

    public void OnClickMode(int tab)
    {
        if (!IsCloseLock) _isEndless = tab == 1;
        // Runs even when the change was refused, which sets the tabs back to the mode still in
        // force.
        OnRefresh();
    }

    public void OnClickArrow(int value)
    {
        if (IsCloseLock) return;
        // With dfMaxLv at 4, a step up from 4 stays at 4, and a step down from 0 stays at 0.
        User.dfLv = Math.Clamp(User.dfLv + value, 0, User.dfMaxLv);
        OnRefresh();
    }

    public void OnClickRanking() => Open(OpenDimensionRankPopup, () => UIDimensionRankPopupParam.Create(FIELD_TYPE.DEFENCE, Mine, Api.DefenceRankingView, null));

    public void OnClickEnter()
    {
        // The endless stage costs no ticket, so a fixed 1 stands where the ticket count is
        // otherwise checked.
        if (User.dfLv > User.dfMaxLv || !MayGo(_isEndless ? 1 : FullHouse.Tickets)) return;
        if (_isEndless) Rankings.WithLinkedAccount(static () => ChooseParty(FullHouse.EndlessChoice));
        else ChooseParty(UNIT_ATTRIBUTE.NONE);
    }

    /// <summary>
    /// Refuses the endless stage, a level not yet won and a missing ticket before it looks at the
    /// bag. Skip itself runs only from the version check's callback.
    /// </summary>
    public void OnClickSweep()
    {
        if (_isEndless || !FullHouse.IsSkippable || !MayGo(FullHouse.Tickets)) return;
        if (Logic_InventoryCheck.IsFull(FIELD_TYPE.DEFENCE)) Toast.Show("LocalizeUICommon000060");
        else Api.ImmediateCheckVersion(() => WhileBusy(Skip));
    }

    protected override Task Settle() => Awaited(UserDataManager.Instance.SeasonDefenceReward);

    protected override void ShowTimes() => TicketText.Text = Deadline.Tickets(FullHouse.Tickets, UtilDunmere.DefineInt("Define_DEFENCE_TICKET"));

    private static void ChooseParty(UNIT_ATTRIBUTE stage) => Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.DEFENCE, () =>
    {
        // Must precede the popup, which takes its seats from defenceHeroes; a newcomer would find
        // them empty. The attribute sent along is no element here: UIBonfirePopupView_Defence
        // compares it with EndlessChoice to select the stage.
        FullHouse.LendParty();
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.DEFENCE, stage));
    });

    private static async Task Skip()
    {
        // Tested again because this runs from a callback, after the check made at the click.
        if (FullHouse.Tickets == 0) return;
        // FullHouse.Skip is evaluated as an argument, so the ticket is spent and the prizes are in
        // the bag before the sweep is shown.
        await ShowSweep("DEFENCE_SKIP", FIELD_TYPE.DEFENCE, "", FullHouse.Skip());
        // No run was played, so time and last wave are logged as -1.
        LogManager.Send(FullHouse.LogOf("Log_DEFENCE_END", "SWEEP", User.dfLv).Add(ParameterKey.PTM, -1).Add(ParameterKey.LAST_FLOOR, -1));
    }
}
