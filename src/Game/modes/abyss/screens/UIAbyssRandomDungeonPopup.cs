/*
 * Offers the next stages of one theme and enters the chosen one. OnEnter finds the theme's row and
 * InitDatas picks the tab; ShowTab stores it and calls OnRefresh, which fetches the offer and
 * fills the cells, the stack and the buffs. The choice comes by hand or through events of the
 * automatic entry. In the world Enter starts the stage itself; between two stages it hands the
 * choice to the callback of the param.
 */
namespace Tovrin;

/// <summary>The choice between two stages of one theme.</summary>
public class UIAbyssRandomDungeonPopupParam : UIBasePopupParam<UIAbyssRandomDungeonPopupParam>
{
    /// <summary>The theme's row of table AbyssDungeon.</summary>
    public string DungeonKey { get; set; } = "";

    /// <summary>The player has come from another theme: this one's way begins anew, unless <see cref="IsDungeon"/> is set.</summary>
    public bool IsGiveUp { get; set; }

    public bool IsDungeon { get; set; }

    public string BeforeKey { get; set; } = "";

    /// <summary>Between two stages it hears the choice; no stage means the way out.</summary>
    public Action<TableAbyssDungeonInfoData?, RESULT_CALLBACK>? callback { get; set; }

    public static UIAbyssRandomDungeonPopupParam Create(string key, bool isGiveup, bool isDungeon, string beforeKey, Action<TableAbyssDungeonInfoData?, RESULT_CALLBACK>? callBack)
    {
        var param = Create();
        (param.DungeonKey, param.IsGiveUp, param.IsDungeon, param.BeforeKey, param.callback) = (key, isGiveup, isDungeon, beforeKey, callBack);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (DungeonKey, IsGiveUp, IsDungeon, BeforeKey, callback) = ("", false, false, "", null);
    }

    public override void Sample(SampleContent content) => DungeonKey = AbyssExhibits.Load(content);
}

public class UIAbyssRandomDungeonPopupModel : UIBasePopupModel<UIAbyssRandomDungeonPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssRandomDungeonPopup)]
public class UIAbyssRandomDungeonPopupState : UIBasePopupState<UIAbyssRandomDungeonPopupModel, UIAbyssRandomDungeonPopupView>
{
    /// <summary>
    /// The automatic entry works in two steps: one event chooses a way, the other enters it.
    /// UpdateAbyssRandomDungeon builds the whole popup anew.
    /// </summary>
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateAbyssRandomDungeon) View?.InitDatas();
        else if (msg.Msg == EventMessageKeys.UpdateAbyssRandomDungeonSelect) View?.OnClick_AutoSelect();
        else if (msg.Msg == EventMessageKeys.UpdateAbyssRndDgnSelectForce) View?.OnClickEnterDungeon();
    }
}

public class UIAbyssRandomDungeonPopupView : UIBasePopupView<UIAbyssRandomDungeonPopupModel>
{
    /// <summary>Beyond this stack the next boss is the true one.</summary>
    private const int LastBossStack = 15;

    private readonly List<UIAbyssRandomBuffListCell> Cells = [];
    private List<UIAbyssDungeonSelectCell> SelectCell = [];
    private List<Picture> StackList = [];
    private Label TitleText = null!;
    private Label DungeonDiff = null!;
    private Bar DungeonStackSlider = null!;
    private Picture img_corrosion = null!;
    private Picture img_bottomBG = null!;
    private Picture img_bossBG = null!;
    private Choice Tabs = null!;
    private SceneObject CorrosionTab = null!;
    private SceneObject goLock = null!;
    private SceneObject RootBuff = null!;
    private SceneObject RootEmpty = null!;
    private Button btnEnter = null!;
    private TableAbyssDungeonData dungeonData = null!;
    /// <summary>
    /// The offer for the current tab; SelectIndex points into it, and so do the cells by their
    /// place.
    /// </summary>
    private List<(TableAbyssDungeonInfoData Stage, AbyssDungeonBuffs? Buff)> _ways = [];
    private ABYSS_TYPE defaultTab;

    /// <summary>A way was chosen, by hand or by the automatic entry.</summary>
    private bool RandomSelectCheck;

    public int SelectIndex { get; private set; }

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    public override void OnEnter(UIAbyssRandomDungeonPopupModel model)
    {
        base.OnEnter(model);
        // A key without a row is an error in the data, and the popup can't be drawn without it.
        dungeonData = TableAccess.GetTableAbyssDungeonData(model.Param.DungeonKey) ?? throw new InvalidDataException($"Table AbyssDungeon has no row {model.Param.DungeonKey}");
        Abyss.SetAbyssCategory(dungeonData.category);
        InitDatas();
    }

    public void InitDatas()
    {
        // The old way must be given up before the tab and the offer are read, or they would still
        // show it.
        if (Model.Param is { IsGiveUp: true, IsDungeon: false }) AbyssWays.GiveUp(dungeonData.category);
        SelectIndex = 0;
        ShowTab(AbyssWays.DefaultTab(dungeonData.category));
    }

    public override void OnRefresh()
    {
        // Depends on defaultTab, so the tab must be set first; ShowTab sees to that.
        _ways = AbyssWays.OfferOf(dungeonData, defaultTab);
        foreach (var (i, cell) in SelectCell.Index())
        {
            // Cells beyond the offer are hidden: with one way, only the first cell shows.
            cell.Object.SetActive(i < _ways.Count);
            if (i < _ways.Count) cell.SetInfo(_ways[i].Stage, _ways[i].Buff);
        }
        (TitleText.Key, DungeonDiff.Text) = (dungeonData.name, AbyssWays.LevelText(Abyss.GetAbyssProgressLevel(dungeonData.category, defaultTab) + 1));
        (img_corrosion.Sprite, img_bottomBG.Sprite) = (UIAbyssTop.Emblem(defaultTab), ResourceManager.GetSprite(defaultTab == ABYSS_TYPE.Corrosion ? "UI_Abyss_38" : "UI_Abyss_37"));
        // Category 0 has no tab for Corrosion; elsewhere goLock covers it until it may be entered.
        CorrosionTab.SetActive(dungeonData.category != 0);
        goLock.SetActive(!Abyss.CanEnterCorrosion(dungeonData.category));
        ShowStack(Abyss.GetAbyssDungeonStack(dungeonData.category, defaultTab));
        UpdateCell();
    }

    /// <summary>
    /// A refused tab puts the mark of Tabs back on the current one, since the control may already
    /// show the tab that was clicked.
    /// </summary>
    public void OnClick_Tab(int index)
    {
        var tab = (ABYSS_TYPE)index;
        if (tab == defaultTab) return;
        var isClosed = tab == ABYSS_TYPE.Corrosion && !Abyss.CanEnterCorrosion(dungeonData.category);
        if (isClosed) Toast.Refuse("LocalizeAbyssUI000026");
        // While an entry is being saved, its tab must stay.
        if (isClosed || IsCloseLock) Tabs.Chosen = (int)defaultTab;
        else ShowTab(tab);
    }

    public void OnClickCell(int index)
    {
        (SelectIndex, RandomSelectCheck) = (index, true);
        UpdateCell();
    }

    /// <summary>The automatic entry keeps off the steep ways where it can.</summary>
    public void OnClick_AutoSelect()
    {
        // Takes the first way without a buff that raises the difficulty; if FindIndex gives -1,
        // any of the ways by chance. A choice that has already been made is left as it is.
        if (!RandomSelectCheck) OnClickCell(_ways.FindIndex(static way => !AbyssWays.IsDiffUpBuff(way.Buff)) is >= 0 and var plain ? plain : Chance.Range(0, _ways.Count));
    }

    public void OnClickEnterDungeon()
    {
        // An empty offer ends here, as SelectIndex 0 is then already out of range.
        if (!btnEnter.IsEnabled || SelectIndex >= _ways.Count || !APIManager.IsInternetConnected(true)) return;
        // Disabled before the inventory check, so a second click can't start a second entry; a
        // check that isn't passed enables it again and stops the automatic entry.
        btnEnter.IsEnabled = false;
        Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.ABYSS, () => Enter(_ways[SelectIndex].Stage).Forget(), () =>
        {
            btnEnter.IsEnabled = true;
            PrivilegeManager.Instance.StopReenter();
        });
    }

    public void OnClick_WorldRanking() => UIAbyssRankPopupParam.OpenCurrent();

    public override void OnCloseClick()
    {
        if (IsCloseLock) return;
        // Taken out before closing, so that the call below doesn't depend on the param of a closed
        // popup.
        var callback = Model.Param.callback;
        CloseSelf();
        // In the world the way back leads to the themes; during a run the callback hears EXIT with
        // no stage.
        if (LiveField.IsWorld) UIStateManager.Send(EventMessageKeys.OpenAbyssSelectDungeonPopup);
        else callback?.Invoke(null, RESULT_CALLBACK.EXIT);
    }

    /// <summary>
    /// The rows of buffs go back to the pool; UpdateCell also calls this before it fills the list,
    /// or the old rows would stay.
    /// </summary>
    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    public override void OnExit()
    {
        UIManager.Instance.DeActiveAutoPopup();
        PrivilegeManager.Instance.StopReenterByScene();
        base.OnExit();
    }

    /// <summary>
    /// During a run the callback takes over and the button stays disabled. In the world the popup
    /// is locked while the entry is saved, and only a refusal unlocks it and enables the button
    /// again.
    /// </summary>
    private async Task Enter(TableAbyssDungeonInfoData stage)
    {
        UIManager.Instance.DeActiveAutoPopup();
        if (!LiveField.IsWorld)
        {
            Model.Param.callback?.Invoke(stage, RESULT_CALLBACK.NEXT);
            return;
        }
        IsCloseLock = true;
        if (await Logic_Abyss.EnterAbyssDungeon(stage.dungeonCategory, defaultTab, stage, true)) return;
        Toast.Show("LocalizeUIToast000013");
        (IsCloseLock, btnEnter.IsEnabled) = (false, true);
    }

    private void ShowTab(ABYSS_TYPE tab)
    {
        (defaultTab, Tabs.Chosen) = (tab, (int)tab);
        // The party is told of the tab as soon as it is shown, before any entry.
        LiveField.Party?.InstantAbyssType = tab;
        OnRefresh();
    }

    /// <summary>Marks the chosen way, and lists its buff before those that are running.</summary>
    private void UpdateCell()
    {
        foreach (var (i, cell) in SelectCell.Index()) cell.UpdateUI(i == SelectIndex);
        OnClear();
        // An index outside the offer yields a default tuple with no buff, so only the running
        // buffs are listed.
        if (_ways.ElementAtOrDefault(SelectIndex).Buff is { upgradeStatKey: { } chosen } buff) AddBuff(chosen, buff.showReminTurn, true);
        foreach (var (key, turns) in Abyss.GetAbyssCurrentBuffs(dungeonData.category, defaultTab) ?? []) AddBuff(key, turns, false);
        RootEmpty.SetActive(Cells.Count == 0);
    }

    private void AddBuff(string key, int turns, bool isChosen)
    {
        // A key that the table doesn't know gets no row.
        if (TableAccess.GetTableUpgradeStatData(key) is not { } stat) return;
        Cells.Add(PoolManager.UIPool.Spawn<UIAbyssRandomBuffListCell>(RootBuff)!);
        Cells[^1].SetBuffListCell(stat, turns, isChosen);
    }

    /// <summary>
    /// A full stretch is shown as full, not as empty. If Stretch were 5, a stack of 10 would be a
    /// boss with 5 passed, 12 would show 2, and 0 is no boss and shows 0.
    /// </summary>
    private void ShowStack(int stack)
    {
        var isBoss = stack > 0 && stack % AbyssWays.Stretch == 0;
        var passed = isBoss ? AbyssWays.Stretch : stack % AbyssWays.Stretch;
        // The whole maximum is split into four parts, and the bar covers one of them: a maximum of
        // 20 gives 5, so 2 passed fill 0.4.
        DungeonStackSlider.Value = (float)passed / (UtilDunmere.DefineInt("Define_ABYSS_STACK_MAX") / 4);
        foreach (var (i, pip) in StackList.SkipLast(1).Index()) pip.Sprite = ResourceManager.GetSprite(i < passed ? "UI_Abyss_50" : "UI_Abyss_46");
        // The last pip stands for the boss and changes only beyond 15: a stack of 15 still has the
        // ordinary boss icon, 16 the other set.
        StackList[^1].Sprite = ResourceManager.GetSprite(stack > LastBossStack ? (isBoss ? "UI_Abyss_43" : "UI_Abyss_42") : (isBoss ? "UI_Abyss_41" : "UI_Abyss_40"));
        img_bossBG.Sprite = ResourceManager.GetSprite(isBoss ? "UI_Abyss_51" : "UI_Abyss_47");
    }
}
