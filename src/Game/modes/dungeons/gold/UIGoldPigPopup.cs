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


    private static int Tickets => UserDataManager.UserInventory.GetInventoryItemCount(GoldSystem.Ticket);

    /// <summary>Only a level that was won.</summary>
    public static bool IsSweepable() => User.gLv < User.gMaxLv;

    /// <summary>All that the box of the chosen level holds.</summary>
    public static int GetGoldCount() =>
        TableAccess.GetTableUnitStatData("UnitStat624000") is { } box ? UtilDunmere.ToIntRound(box.hp + (box.growthHp * User.gLv)) : 0;

    public override void OnEnter(UIGoldPigPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        LeftBtn.SetActive(User.gLv > 0);
        RightBtn.SetActive(User.gLv < Math.Min(User.gMaxLv, GoldSystem.HighestLevel));
        SweepBtn.IsEnabled = IsSweepable();
        LevelText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000036", User.gLv + 1);
        Cell.Initialize(RESOURCE_TYPE.GOLD);
        Cell.SetCount(GetGoldCount());
        ShowTimes();
    }

    public void OnClickArrow(int step)
    {
        if (IsCloseLock) return;
        User.gLv = Math.Clamp(User.gLv + step, 0, Math.Min(User.gMaxLv, GoldSystem.HighestLevel));
        OnRefresh();
    }

    public void OnClickEnter()
    {
        if (!MayGo(Tickets)) return;
        var heroes = UserDataManager.UserHero;
        if (User.gMaxLv == 0 && heroes.goldHeroes.Count == 0)
            foreach (var hero in heroes.GetCurrentHero()) heroes.goldHeroes[hero.HeroKey] = hero.Index;
        UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.GOLD, UNIT_ATTRIBUTE.NONE));
    }

    public void OnClickSweep()
    {
        if (IsSweepable() && MayGo(Tickets)) WhileBusy(Sweep);
    }

    protected override void ShowTimes() => TicketText.Text = Deadline.Tickets(Tickets, UtilDunmere.DefineInt("Define_GOLD_PIG_TICKET"));

    private static async Task Sweep()
    {
        var gold = GetGoldCount();
        var stands = await ServerSave.Run("GOLD_PIG_SKIP", static () => Tickets > 0, () =>
        {
            Bag.UseInventoryItem(GoldSystem.Ticket, 0, 1, RSN_KEY.GOLD_PIG);
            User.AddResource(RESOURCE_TYPE.GOLD, gold, RSN_KEY.GOLD_PIG);
        });
        if (!stands) return;
        UIDungeonResultPopupView.LogSweep(GoldSystem.DungeonKey, gold, User.gLv);
        ShowAsResult(FIELD_TYPE.GOLD, "", party => party.AddDropResource(RESOURCE_TYPE.GOLD, gold, force: true));
    }
}
