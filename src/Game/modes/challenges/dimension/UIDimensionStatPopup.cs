/*
 * Lists the earned upgrades, one row for each entry of DimensionUpgrades.Earned, with the totals
 * and the number of redraw tickets above. OnEnter fills the list; each Update_DimensionStat then
 * refreshes only totals and tickets, as the redrawn cell shows its new upgrade itself.
 */
namespace Tovrin;

/// <summary>Every upgrade that the Keyholes have brought, by level.</summary>
public class UIDimensionStatPopupParam : UIBasePopupParam<UIDimensionStatPopupParam>
{
    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIDimensionStatPopupModel : UIBasePopupModel<UIDimensionStatPopupParam>;

[OpenedBy(EventMessageKeys.OpenDimensionStatPopup)]
public class UIDimensionStatPopupState : UIBasePopupState<UIDimensionStatPopupModel, UIDimensionStatPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_DimensionStat) View?.OnRefresh();
    }
}

public class UIDimensionStatPopupView : UIBasePopupView<UIDimensionStatPopupModel>
{
    private LongList Scroller = null!;
    private DimensionTotals Totals = null!;
    private Label txtCount = null!;
    private SceneObject EmptyObj = null!;

    public override void OnEnter(UIDimensionStatPopupModel model)
    {
        base.OnEnter(model);
        EmptyObj.SetActive(DimensionUpgrades.Earned.Count == 0);
        // The row's index is the level, since Earned is kept by level without gaps.
        Scroller.Show = static (row, level) => row.Get<UIDimensionStatCell>()!.Show(level);
        Scroller.Count = DimensionUpgrades.Earned.Count;
        OnRefresh();
    }

    public override void OnRefresh()
    {
        Totals.Show();
        txtCount.Text = $"{UserDataManager.UserInventory.GetInventoryItemCount(Keyholes.RedrawItem)}";
        // One redraw may have used the last ticket, so the buttons of the other rows in sight must
        // change too. Rows brought in later ask for themselves in Show.
        foreach (var cell in Scroller.Object.GetAllBelow<UIDimensionStatCell>(alsoInactive: false)) cell.ShowTickets();
    }
}
