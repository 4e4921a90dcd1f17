/*
 * Shows a window of up to seven floors of one tower and starts the climb from it. The param says
 * which tower it is and where closing leads; the view builds pooled floor cells in OnRefresh, and
 * the state has it recheck their locks when a hero slot changes. A click on a floor goes through
 * the inventory check to the party popup, which starts the next floor.
 */
namespace Tovrin;

/// <summary>The stairs of one tower around the player's floor.</summary>
public class UITowerPopupParam : UIBasePopupParam<UITowerPopupParam>
{
    public UNIT_ATTRIBUTE Attribute { get; set; }

    /// <summary>False when it was opened from the doorstep.</summary>
    public bool _isNormal { get; set; }

    /// <summary>It leads back to the popup from which it was opened.</summary>
    public bool isTriggerOpen { get; set; }

    public static UITowerPopupParam Create(UNIT_ATTRIBUTE attribute, bool isNoraml, bool isTriggerOpen)
    {
        var param = Create();
        (param.Attribute, param._isNormal, param.isTriggerOpen) = (attribute, isNoraml, isTriggerOpen);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Attribute, _isNormal, isTriggerOpen) = (UNIT_ATTRIBUTE.NONE, true, true);
    }

    public override void Sample(SampleContent content)
    {
        ModeExhibits.Sample(content);
        if (content == SampleContent.Longest) Attribute = UNIT_ATTRIBUTE.DEX;
    }
}

public class UITowerPopupModel : UIBasePopupModel<UITowerPopupParam>;

[OpenedBy(EventMessageKeys.OpenTowerPopup)]
public class UITowerPopupState : UIBasePopupState<UITowerPopupModel, UITowerPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Rechecks the locks in place; the cells are not built again and the scroll position
        // stays.
        if (msg.Msg == EventMessageKeys.Update_Hero_Slot) View?.CheckLocks();
    }
}

public class UITowerPopupView : UIBasePopupView<UITowerPopupModel>
{
    private const int FloorsShown = 7;

    private readonly List<UITowerFloorCell> _cells = [];

    private Label TitleText = null!;
    private ScrollView Stairs = null!;

    /// <summary>From the top down.</summary>
    public IReadOnlyList<UITowerFloorCell> Cells => _cells;

    private UNIT_ATTRIBUTE Tower => Model.Param.Attribute;

    private int Cleared => UserDataManager.User.GetTowerLv(Tower);

    public override void OnEnter(UITowerPopupModel model)
    {
        base.OnEnter(model);
        Towers.NoteVisit();
        TitleText.Key = Towers.NameKey(Tower);
        var heroes = UserDataManager.UserHero;
        // On a first visit to the tall tower, with nothing cleared and no tower party yet, the
        // current heroes are copied in with their seats, so the player does not begin with an
        // empty party.
        if (Tower == UNIT_ATTRIBUTE.NONE && Cleared == 0 && heroes.TowerHeroes.Count == 0)
            foreach (var hero in heroes.GetCurrentHero()) heroes.AddTowerHero(Tower, hero.HeroKey, hero.Level, hero.Index);
        OnRefresh();
    }

    /// <summary>Two cleared floors and those above them; at the ends of the tower, as many from there.</summary>
    public override void OnRefresh()
    {
        OnClear();
        var floors = Towers.Floors(Tower).ToList();
        // With 20 floors and 10 cleared, 8 are skipped and 9 to 15 show. With 19 cleared the
        // second bound holds, 13 are skipped and 14 to 20 show. A negative number, as with nothing
        // cleared or a tower of fewer than 7 floors, skips none.
        foreach (var row in floors.Skip(Math.Min(Cleared - 2, floors.Count - FloorsShown)).Take(FloorsShown).Reverse())
        {
            var cell = PoolManager.UIPool.Spawn<UITowerFloorCell>(Stairs.Content.Object)!;
            cell.Initialize(row.Key);
            // The handler does not ask which cell was clicked: the start is for the tower's next
            // floor, and only that cell shows its button.
            cell.onClick = OnClickStart;
            _cells.Add(cell);
        }
        Layouts.Refresh();
        // The offset changes sides near the top: with 20 floors, from 18 cleared on.
        Stairs.Offset = Cleared + 2 >= floors.Count ? Vector2.Zero : Stairs.Most;
    }

    public override void OnClear()
    {
        // The cells hand back their own pooled faces before they go to the pool themselves.
        _cells.ForEach(static cell => cell.ClearCell());
        PoolManager.UIPool.DespawnEach(_cells);
    }

    public void CheckLocks() => _cells.ForEach(static cell => cell.CheckLock());

    public override void OnCloseClick()
    {
        // Read before CloseSelf, since the way back is chosen after the popup is closed.
        var (leadsBack, isNormal) = (Model.Param.isTriggerOpen, Model.Param._isNormal);
        CloseSelf();
        if (!leadsBack) return;
        // From the doorstep it leads back to the idle reward; otherwise to the choice of towers,
        // or to the list of challenges while the small towers are not unlocked.
        UIStateManager.Send(!isNormal ? EventMessageKeys.OpenIdleRewardPopup
            : UserDataManager.User.atBtn ? EventMessageKeys.OpenTowerSelectPopup : EventMessageKeys.OpenChallengePopup);
    }

    private void OnClickStart()
    {
        // Copied out of the model, because the check below may call back after this popup has
        // changed or closed.
        var tower = Tower;
        Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.TOWER, () =>
        {
            if (Towers.NextFloor(tower) is null) Toast.Show("LocalizeUITower000012");
            else UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.TOWER, tower));
        });
    }
}
