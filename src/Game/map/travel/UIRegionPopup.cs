/*
 * Shows one room and lets the player pick a level, claim its reward and set out. OnEnter looks up
 * the world row, fills in what stays the same for the room and picks the first level; OnRefresh
 * then draws all that depends on curLv, and runs again after each arrow step or claim.
 * OnClickEnter either travels through UIWorldMapPopupState or, when another run is under way, asks
 * first whether to leave it.
 */
namespace Tovrin;

public class UIRegionPopupParam : UIBasePopupParam<UIRegionPopupParam>
{
    public int World { get; set; }

    public static UIRegionPopupParam Create(int world)
    {
        var param = Create();
        param.World = world;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        World = content == SampleContent.Longest ? 901 : 900;
    }
}

public class UIRegionPopupModel : UIBasePopupModel<UIRegionPopupParam>;

[OpenedBy(EventMessageKeys.OpenRegionPopup)]
public class UIRegionPopupState : UIBasePopupState<UIRegionPopupModel, UIRegionPopupView>;

/// <summary>The door of a room: what is found there, the level to play, and the reward for having tidied it.</summary>
public class UIRegionPopupView : UIBasePopupView<UIRegionPopupModel>
{
    private const int FirstRoom = 900;

    private readonly List<UIInventoryCell> Cells = [];

    private DynamicGrid DynamicGrid = null!;
    private Picture MapImg = null!;
    private Picture CCImg = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private Label LevelText = null!;
    private Label MaxText = null!;
    private SceneObject DescFrame = null!;
    private SceneObject CurrentObj = null!;
    private TableWorldData _world = null!;

    public SceneObject LeftBtn { get; set; } = null!;

    public SceneObject RightBtn { get; set; } = null!;

    public SceneObject EnterBtn { get; set; } = null!;

    public UIInventoryCell InventoryCelll { get; set; } = null!;

    public SceneObject NoteObj { get; set; } = null!;

    /// <summary>The chosen level, counted from 0.</summary>
    public int curLv { get; private set; }

    private static User User => UserDataManager.User;

    private SceneObject ItemRoot => DynamicGrid.Object;

    private CC_TYPE ccByWorld => _world.CcType;

    /// <summary>
    /// Null when the table has no row for the room's type; the icon then falls back to ui_482 and
    /// OnClickDesc does nothing.
    /// </summary>
    private TableCCData? Condition => TableAccess.GetTableCCDictionary()?.Find(row => row.type == ccByWorld);

    /// <summary>How many levels are cleared, which is also the next to play; -1 in a room that was never entered.</summary>
    private int Cleared => User.GetWorldLv(ccByWorld);

    /// <summary>
    /// Compares with the run under way, while IsHere compares with the world where the party
    /// stands; the two can differ.
    /// </summary>
    private bool IsBeingPlayed => User.CurInfWorld == _world.world && User.CurInfLv == curLv;

    private bool IsHere => User.CurrentWorld == _world.world && User.CurInfLv == curLv;

    /// <summary>
    /// Levels count from 0, so with Cleared at 3 the levels 0, 1 and 2 can hold a reward, each
    /// until it is claimed.
    /// </summary>
    private bool HasReward => curLv < Cleared && !User.CheckInfinityReward(ccByWorld, curLv);

    public override void OnEnter(UIRegionPopupModel model)
    {
        base.OnEnter(model);
        _world = MapManager.FindWorld(model.Param.World) ?? throw new InvalidDataException($"Table World has no row for world {model.Param.World}");
        MapImg.Sprite = ResourceManager.GetSprite(_world.icon);
        CCImg.Sprite = ResourceManager.GetSprite(Condition?.icon) ?? ResourceManager.GetSprite("ui_482");
        NameText.Text = UtilDunmere.Localize(_world.name);
        DescText.Text = UtilDunmere.Localize(_world.desc);
        DescFrame.SetActive(ccByWorld != CC_TYPE.NONE);
        // limitLv is the last level counted from 0, so the player reads one more: 9 shows as 10.
        MaxText.Text = UtilDunmere.LocalizeFormat("LocalizeUIRegion000005", _world.limitLv + 1);
        // Cleared can pass the last level: with limitLv 9 and ten levels cleared and claimed, the
        // start would be 10, and is held to 9.
        curLv = Math.Min(StartingLevel(), _world.limitLv);
        ShowFinds();
        OnRefresh();
        UIStateManager.Send(EventMessageKeys.COMPLETE_POPUP);
    }

    public override void OnRefresh()
    {
        LeftBtn.SetActive(curLv > 0);
        RightBtn.SetActive(curLv < Cleared && curLv < _world.limitLv);
        LevelText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000036", curLv + 1);
        CurrentObj.SetActive(IsBeingPlayed);
        EnterBtn.Get<UIButtonBase>()!.IsIdle = IsHere;

        // The first level has the room's own reward, while later ones share an item and count from
        // the define table. If that row lacks either, the cell is not initialized again.
        if (curLv == 0) InventoryCelll.Initialize(_world.firstReward, 1);
        else if (TableAccess.GetTableDefineData("Define_INFINITY_CLEAR_REWARD") is { strVal: [var item, ..], value: [var count, ..] })
            InventoryCelll.Initialize(item, UtilDunmere.ToIntRound(count));
        InventoryCelll.SetCheck(User.CheckInfinityReward(ccByWorld, curLv));
        if (HasReward) InventoryCelll.onClick = OnClickReward;
        NoteObj.SetActive(HasReward);
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    public void OnClickArrow(int value)
    {
        // In a room never entered Cleared is -1 and curLv is 0, so no step gets through.
        if (curLv + value < 0 || curLv + value > Cleared) return;
        curLv += value;
        OnRefresh();
    }

    public void OnClickReward()
    {
        // Tested again at the click, so a level that is uncleared or already claimed adds nothing.
        if (!HasReward) return;
        User.AddInifinityReward(ccByWorld, curLv);
        OnRefresh();
    }

    /// <summary>What the beasts of this room do to the party.</summary>
    public void OnClickDesc()
    {
        if (Condition is not { } condition) return;
        var popover = PopoverManager.Instance.OpenPopover<UIDefaultPopover>(null);
        popover.SetText($"{UtilDunmere.Localize(condition.name)}\n{UtilDunmere.Localize(condition.desc)}");
        popover.PointAt(DescFrame);
    }

    public void OnClickEnter()
    {
        // The run under way must match in both room and level to go on without asking: with level
        // 2 of room 901 running, choosing its level 3 asks too. Without a run, entering starts a
        // new one.
        if (_world.world >= FirstRoom && User.CurInfWorld != 0 && !IsBeingPlayed) AskToLeave(MapManager.FindWorld(User.CurInfWorld));
        else if (IsHere) Toast.Show("LocalizeTravelHere");
        else Enter(isNewRun: User.CurInfWorld == 0);
    }

    /// <summary>A reward that still waits goes before the next level.</summary>
    private int StartingLevel()
    {
        if (Cleared < 0) return 0;
        if (User.CurInfWorld != 0) return User.CurInfWorld == _world.world ? User.CurInfLv : 0;
        // With Cleared at 3 and the reward of level 2 unclaimed, this gives 2; once it is claimed,
        // 3. A run under way has been dealt with above, giving its own level in this room and 0 in
        // another.
        return Cleared == 0 || User.CheckInfinityReward(ccByWorld, Cleared - 1) ? Cleared : Cleared - 1;
    }

    private void ShowFinds()
    {
        // Cells from an earlier showing go back to the pool before new ones are spawned.
        PoolManager.UIPool.DespawnEach(Cells);
        foreach (var key in _world.displayItems)
        {
            var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(ItemRoot)!;
            cell.Initialize(key);
            cell.SetMinMaxCount(null);
            Cells.Add(cell);
        }
        DynamicGrid.SetDynamicGridHeight(1, 1, 0);
    }

    private void AskToLeave(TableWorldData? running)
    {
        var question = UtilDunmere.LocalizeFormat("LocalizeUIRegion000001", UtilDunmere.Localize(running?.name ?? ""));
        Question.Ask("LocalizeUICommon000044", question, Leave);

        void Leave()
        {
            // The log and the saved remainder read CurInfWorld and CurInfLv of the run being left,
            // so both come before ClearInfinity. The remainder is the amount of the building's
            // first need, stored under the old room's type, not this one's.
            LogManager.Send(RunLog("Log_WORLD_END", "EXIT", running?.Key ?? "", User.CurInfLv).Add(ParameterKey.PLAY_DTL, bool.FalseString));
            if (UserDataManager.UserInfinityWorldBuilding.GetChangeBuilding() is { NeedDatas: [var need, ..] }) User.SetRemain(UtilDunmere.GetCCByWorld(User.CurInfWorld), need.Amount);
            MapManager.Instance.ClearInfinity();
            Enter(isNewRun: true);
        }
    }

    private void Enter(bool isNewRun)
    {
        // Only a new run logs a start; going back to the one under way just travels.
        if (isNewRun) LogManager.Send(RunLog("Log_WORLD_START", "TRY", _world.Key, curLv));
        UIWorldMapPopupState.Travel(_world.world, curLv);
    }

    private static LogData RunLog(string name, string outcome, string worldKey, int level) =>
        LogData.Create(name).Add(ParameterKey.PLAY_CAT, "WORLD").Add(ParameterKey.PWIN, outcome).Add(ParameterKey.PLAY_ID, worldKey).Add(ParameterKey.ACHIVE_LV, level);
}
