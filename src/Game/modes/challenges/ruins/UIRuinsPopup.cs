/*
 * Lets the player choose a rate from 1 to 10, shows what it costs in dust and starts the climb.
 * The rate lives in the user's charm data, not in the view, so it outlasts the popup. OnEnter
 * draws what stays fixed; OnRefresh draws all that hangs on the rate or the balances, and runs
 * after a click on the rate as well as on resource messages. Entering passes a version check, then
 * a look at the balance, then Attic.Enter, which takes the dust.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Below the Attic's hatch: how much dust to spend, and what may be found for it.</summary>
public class UIRuinsPopupParam : DoorParam<UIRuinsPopupParam>
{
    public override void Sample(SampleContent content)
    {
        base.Sample(content);
        var charm = UserDataManager.UserCharm;
        // Seven climbs lie past the first runs, so the samples show the arrow and the ordinary
        // room; the rate is 3, or 10 in the samples other than the usual one.
        if (content != SampleContent.Empty) (charm.RuinsCnt, charm.GoldCnt, charm.RuinsRate) = (7, 4, content == SampleContent.Usual ? 3 : Attic.HighestRate);
    }
}

public class UIRuinsPopupModel : UIBasePopupModel<UIRuinsPopupParam>;

[OpenedBy(OpenRuinsPopup)]
public class UIRuinsPopupState : UIBasePopupState<UIRuinsPopupModel, UIRuinsPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is UpdateCR or Update_Resource) View?.OnRefresh();
    }
}

public class UIRuinsPopupView : DoorView<UIRuinsPopupModel>
{
    private List<UIInventoryCell> UIInventoryCells = [];
    private Label CntText = null!;
    private Label RewardRateText = null!;
    private Label CostText = null!;
    private Label RateText = null!;
    private Label RuinsText = null!;
    private Label CharmText = null!;
    private SceneObject ArrowObj = null!;
    private SceneObject LeftObj = null!;
    private SceneObject RightObj = null!;
    private SceneObject BonusObj = null!;
    private SceneObject BonusRObj = null!;
    private ModeOffer ProductObj = null!;

    private static UserCharm Charm => UserDataManager.UserCharm;

    private static int Rate => Charm.RuinsRate;

    public override void OnEnter(UIRuinsPopupModel model)
    {
        // OnExit must undo this, or the bar would stay hidden behind the closed popup.
        WorldBehind.IsTopBarShown = false;
        base.OnEnter(model);
        CntText.Text = UtilDunmere.LocalizeFormat("LocalizeUIRuins000005", Charm.GoldCnt);
        // Appears from the third finished count on: at 0 and 1 Attic.NextRow gives the first room,
        // at 2 the sure one, and from 3 the ordinary one.
        ArrowObj.SetActive(Charm.RuinsCnt > Attic.FirstRuns);
        // Zip stops at the shorter side: surplus items are not shown, and surplus cells are left
        // as they are.
        foreach (var (cell, key) in UIInventoryCells.Zip(Attic.NextRow.displayItems))
        {
            cell.Initialize(key);
            cell.SetCount(-1);
        }
        OnRefresh();
        ProductObj.Look();
    }

    public override void OnRefresh()
    {
        RuinsText.Text = UtilDunmere.IntToCommaString(User.GetResource(RESOURCE_TYPE.RUINS));
        CharmText.Text = UtilDunmere.IntToCommaString(User.GetResource(RESOURCE_TYPE.CHARM));
        UIInventoryCells.ForEach(static cell => cell.SetBonus(Rate > 1));
        BonusObj.SetActive(Rate > 1);
        BonusRObj.SetActive(Rate > 1);
        RewardRateText.Text = RateText.Text = $"×{Rate}";
        CostText.ShowPrice(Attic.CostOf(Rate), User.CheckResource(RESOURCE_TYPE.RUINS, Attic.CostOf(Rate)));
        // Each arrow disappears at its end of the range, where OnClickRate could only clamp.
        LeftObj.SetActive(Rate > 1);
        RightObj.SetActive(Rate < Attic.HighestRate);
    }

    public override void OnExit()
    {
        base.OnExit();
        WorldBehind.IsTopBarShown = true;
    }

    public void OnClickRate(int value)
    {
        if (IsCloseLock) return;
        // The value is a step, not a new rate: at 9 a step of 5 gives 10, and at 1 a step of -1
        // stays at 1.
        Charm.RuinsRate = Math.Clamp(Rate + value, 1, Attic.HighestRate);
        OnRefresh();
    }

    public void OnClickShop() => Open(OpenPubPopup, static () => UIPubPopupParam.Create(PubState.CHARM, RSN_KEY.RUINS));

    /// <summary>The check of the version may never answer, so nothing is locked before it has.</summary>
    public void OnClickEnter()
    {
        if (!IsCloseLock) APIManager.Instance.ImmediateCheckVersion(EnterRuins);
    }

    /// <summary>The new day only brings dust.</summary>
    protected override void OnTimeOver() => Ends = Deadline.Day;

    /// <summary>
    /// Called back by the version check, perhaps long after the click. So the popup may be gone,
    /// and the rate and the dust are read now rather than when the button was pressed.
    /// </summary>
    private void EnterRuins()
    {
        if (!IsDestroyed && User.CheckResource(RESOURCE_TYPE.RUINS, Attic.CostOf(Rate), true)) WhileBusy(static () => Attic.Enter(Rate));
    }
}
