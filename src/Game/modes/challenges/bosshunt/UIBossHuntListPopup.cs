/*
 * Lists the guests, one cell for each kind, and sorts them anew at every refresh. The state
 * refreshes the view when the number of tickets changes, as it does after a sweep in the guest's
 * own popup.
 */
namespace Tovrin;

/// <summary>The five guests, those of today first.</summary>
public class UIBossHuntListPopupParam : DoorParam<UIBossHuntListPopupParam>
{
    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIBossHuntListPopupModel : UIBasePopupModel<UIBossHuntListPopupParam>;

[OpenedBy(EventMessageKeys.OpenBossHuntListPopup)]
public class UIBossHuntListPopupState : UIBasePopupState<UIBossHuntListPopupModel, UIBossHuntListPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_BH_TICKET) View?.OnRefresh();
    }
}

public class UIBossHuntListPopupView : DoorView<UIBossHuntListPopupModel>
{
    private List<UIBossHuntListCell> Cells = [];

    public override void OnEnter(UIBossHuntListPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // False sorts before true, hence the negation to bring today's guests to the front; within
        // each group the order of the kinds decides. Each kind needs a row in the table, since
        // BossHunt.Of throws without one.
        var hunts = Enum.GetValues<BOSSHUNT_ATTRIBUTE>().Select(BossHunt.Of).OrderBy(static hunt => !hunt.IsOpenToday).ThenBy(static hunt => hunt.Kind);
        // Pairing ends with the shorter side, so a guest beyond the last cell is not shown.
        foreach (var (cell, hunt) in Cells.Zip(hunts)) cell.InitBossHuntData(hunt);
    }

    public override void OnExit()
    {
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.Update_Challenge_Note);
    }

    /// <summary>Other guests are in now.</summary>
    protected override void OnTimeOver()
    {
        CloseSelf();
        UIStateManager.Send(EventMessageKeys.OpenChallengePopup);
    }
}
