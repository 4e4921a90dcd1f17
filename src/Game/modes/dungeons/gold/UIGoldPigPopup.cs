/*
 * Runs the popup in front of the gold dungeon, where a level is chosen and then entered or swept.
 * The rules and the spending of tickets lie in HonestyBox; this view reads User.gLv and redraws
 * after a change of level. Entering leads on to the party popup, whereas a sweep is settled here
 * and shown as a result.
 */
namespace Tovrin;

/// <summary>Before the Honesty Box: its level, the day's tickets, and going in or sweeping.</summary>
public class UIGoldPigPopupParam : DoorParam<UIGoldPigPopupParam>;

public class UIGoldPigPopupModel : UIBasePopupModel<UIGoldPigPopupParam>;

[OpenedBy(EventMessageKeys.OpenGoldPigPopup)]
public class UIGoldPigPopupState : UIBasePopupState<UIGoldPigPopupModel, UIGoldPigPopupView>;

public class UIGoldPigPopupView : DoorView<UIGoldPigPopupModel>
{
    private Label LevelText = null!;
    private Label TicketText = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private Button SweepBtn = null!;
    private UIInventoryCell Cell = null!;

    public static bool IsSweepable() => HonestyBox.IsSweepable;

    public override void OnEnter(UIGoldPigPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        LeftBtn.SetActive(User.gLv > 0);
        // HighestOpen is the best open level, capped by the game's highest, so the arrow also
        // vanishes at the very top.
        RightBtn.SetActive(User.gLv < HonestyBox.HighestOpen);
        SweepBtn.IsEnabled = IsSweepable();
        // Levels count from 0, so gLv 0 is shown as 1.
        LevelText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000036", User.gLv + 1);
        Cell.Initialize(RESOURCE_TYPE.GOLD);
        Cell.SetCount(-1);
        ShowTimes();
    }

    public void OnClickArrow(int step)
    {
        if (IsCloseLock) return;
        // Choose clamps the sum, so a step past either end stays on the last valid level.
        HonestyBox.Choose(User.gLv + step);
        OnRefresh();
    }

    public void OnClickEnter()
    {
        if (!MayGo(HonestyBox.Tickets)) return;
        // Has to come before the party popup opens, since that popup takes its seats from
        // goldHeroes, which this may fill.
        HonestyBox.SeatFirstParty();
        UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.GOLD, UNIT_ATTRIBUTE.NONE));
    }

    public void OnClickSweep()
    {
        if (IsSweepable() && MayGo(HonestyBox.Tickets)) WhileBusy(Sweep);
    }

    protected override void ShowTimes() => TicketText.Text = Deadline.Tickets(HonestyBox.Tickets, UtilDunmere.DefineInt("Define_GOLD_PIG_TICKET"));

    private static async Task Sweep()
    {
        // Null means that the sweep did not go through: nothing is logged and no result is shown.
        if (await HonestyBox.Sweep() is not { } gold) return;
        UIDungeonResultPopupView.LogSweep(GoldSystem.DungeonKey, gold, User.gLv);
        // HonestyBox.Sweep has already given the user the gold; here the same amount is entered as
        // a drop for the result to show.
        ShowAsResult(FIELD_TYPE.GOLD, "", party => party.AddDropResource(RESOURCE_TYPE.GOLD, gold, force: true));
    }
}
