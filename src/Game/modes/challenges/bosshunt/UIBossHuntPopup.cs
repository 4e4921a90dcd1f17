/*
 * Lets the player pick a level for one guest, then enter with a party or sweep. OnEnter settles
 * which guest it is and paints what stays the same, while OnRefresh paints what hangs on the level
 * and runs again after each arrow. Entering goes on to the bonfire popup, where the party is
 * chosen; sweeping spends the ticket and shows the drops here, then tells the guest list to
 * refresh.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>Before one guest: his level, what he leaves behind, and going in or sweeping.</summary>
public class UIBossHuntPopupParam : UIBasePopupParam<UIBossHuntPopupParam>
{
    /// <summary>Without one, the guest of the day.</summary>
    public TableBossHuntDungeonData? dungeonData { get; private set; }

    public static UIBossHuntPopupParam Create(TableBossHuntDungeonData row)
    {
        var param = Create();
        param.dungeonData = row;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        dungeonData = null;
    }

    public override void Sample(SampleContent content)
    {
        RankingSamples.Load(content);
        if (content != SampleContent.Usual) dungeonData = BossHunt.Of(content == SampleContent.Empty ? BOSSHUNT_ATTRIBUTE.NONE : BOSSHUNT_ATTRIBUTE.BURN).Row;
    }
}

public class UIBossHuntPopupModel : UIBasePopupModel<UIBossHuntPopupParam>;

[OpenedBy(OpenBossHuntPopup)]
public class UIBossHuntPopupState : UIBasePopupState<UIBossHuntPopupModel, UIBossHuntPopupView>;

public class UIBossHuntPopupView : DoorView<UIBossHuntPopupModel>
{
    private GuestPicture Portrait = null!;
    private Label TicketText = null!;
    private Label NameText = null!;
    private Label LevelText = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private SceneObject SweepBtn = null!;
    private SceneObject DescObj = null!;
    private Picture DescImage = null!;
    private Picture EnterImg = null!;
    private List<UIInventoryCell> Cells = [];

    /// <summary>
    /// It holds only the table row. Its level and cleared count are read from the user's data at
    /// each call, so a level chosen by the arrows shows at once without a new hunt.
    /// </summary>
    public BossHunt Hunt { get; private set; }

    public override void OnEnter(UIBossHuntPopupModel model)
    {
        base.OnEnter(model);
        // The row given by the opener comes first, then the guest of the day, and the kind NONE
        // when there is neither.
        Hunt = (model.Param.dungeonData ?? UtilDunmere.NextDaysDungeonKey()) is { } row ? new BossHunt(row) : BossHunt.Of(BOSSHUNT_ATTRIBUTE.NONE);
        Portrait.Show(Hunt.Row);
        NameText.Key = TableAccess.GetTableDungeonData(Hunt.Row.dungeonKey)?.name ?? Hunt.Row.name;
        DescObj.SetActive(Hunt.Row.dungeonAttriImage.Length > 0);
        DescImage.Sprite = ResourceManager.GetSprite(Hunt.Row.dungeonAttriImage);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        LevelText.Text = Rankings.LevelText(Hunt.Level + 1);
        LeftBtn.SetActive(Hunt.Level > 0);
        RightBtn.SetActive(Hunt.Level < BossHunt.HighestLevel);
        SweepBtn.SetActive(Hunt.IsSweepable);
        // Levels count from 0, so the cleared count is also the first level not yet won, and may
        // be entered: with 3 cleared, levels 0 to 3 are green and level 4 is grey.
        EnterImg.Sprite = ResourceManager.GetSprite(Hunt.Level <= Hunt.Cleared ? "button-green" : "button-grey");
        // The three lists go side by side: the first cell takes the first item and the first
        // range. The shortest of them sets how many cells are filled.
        foreach (var (cell, key, range) in Cells.Zip(Hunt.Row.displayItems, UtilDunmere.GetMinMaxBossHuntReward(Hunt.Row)))
        {
            cell.Initialize(key);
            cell.SetMinMaxCount(range);
        }
    }

    public void OnClickArrow(int step)
    {
        if (IsCloseLock) return;
        // The step is added as it comes, and Choose keeps the sum between 0 and the highest level.
        Hunt.Choose(Hunt.Level + step);
        OnRefresh();
    }

    public void OnClickDesc()
    {
        var popover = PopoverManager.Instance.OpenPopover<UIDefaultPopover>(null);
        popover.SetText(UtilDunmere.Localize(Hunt.Row.dungeonAttriDesc));
        popover.PointAt(DescObj);
    }

    public void OnClickEnter()
    {
        if (Hunt.Level > Hunt.Cleared) Toast.Show("LocalizeUIBossHunt000014");
        // The level is tested again because the toast alone does not stop the method. MayGo is
        // asked only when the level is allowed.
        if (Hunt.Level > Hunt.Cleared || !MayGo(BossHunt.Tickets)) return;
        // This has to come before the bonfire opens, so that a newcomer finds his party there. It
        // does nothing above level 0 or when the guest already has a deck.
        Hunt.LendParty();
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.BOSSHUNT, Hunt.Kind));
    }

    public void OnClickSweep()
    {
        if (Hunt.IsSweepable && MayGo(BossHunt.Tickets)) APIManager.Instance.ImmediateCheckVersion(() => WhileBusy(Sweep));
    }

    protected override void ShowTimes() => TicketText.Text = Deadline.Tickets(BossHunt.Tickets, UtilDunmere.DefineInt("Define_BOSSHUNT_TICKET_MAX"), "LocalizeUIBossHunt000007");

    protected override void OnTimeOver() => WorldBehind.CloseIfOpen(OpenBonfirePopup, OpenBossHuntPopup);

    private async Task Sweep()
    {
        // The version check lies between the press and this point, so the tickets are counted once
        // more.
        if (BossHunt.Tickets == 0) return;
        // Hunt.Sweep runs before ShowSweep is called, being its argument: the ticket is spent and
        // the drops are in the bag before anything is shown.
        await ShowSweep("BOSSHUNT_SKIP", FIELD_TYPE.BOSSHUNT, Hunt.Row.dungeonKey, Hunt.Sweep());
        UIDungeonResultPopupView.LogSweep(Hunt.Row.dungeonKey, 0, Hunt.Level);
        UIStateManager.Send(Update_BH_TICKET);
    }
}
