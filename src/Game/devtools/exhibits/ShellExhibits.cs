/*
 * Shows parts of the shell on the popup and popover canvases without starting the running game.
 * Popups are added to the current UI state through Open, while toasts and cells come from the pool
 * and gauges from prefabs. Exhibits that read player data call SampleGame.Load first. Small local
 * functions hold what the pieces of one exhibit share, such as parent and position.
 */
namespace Tovrin;

/// <summary>The shell's covers, toasts and cells.</summary>
internal static class ShellExhibits
{
    private static SceneObject Canvas => UIManager.Instance.PopupCanvas;

    [Exhibit]
    private static void TitleChoice()
    {
        var title = UIManager.Instance.ShowTitle();
        // The title is moved to the popup canvas before its login check starts, which isn't
        // awaited.
        title.Object.SetParent(Canvas);
        title.CheckLogin().Forget();
    }

    [Exhibit]
    private static Task BetweenFields()
    {
        Open<UIFadeSoftMaskPopupState>(null);
        return Delay.Seconds(1);
    }

    /// <summary>
    /// The confirming callback does nothing, so the popup can be answered without a hero changing
    /// hands.
    /// </summary>
    [Exhibit]
    private static void HandOverKeepsake() =>
        Open<UIOkCancelPopupState>(EventParam.Create(UIOkCancelPopupParam.CreateAncientParam("Unit000002", "Unit000004", null, () => { })));

    [Exhibit]
    private static void AccountPanel()
    {
        SampleGame.Load();
        Open<UIOptionPopupState>(null).View!.OnActiveLogin(true);
    }

    [Exhibit]
    private static void Gauges()
    {
        SampleGame.Load();
        var now = APIManager.GetNowUnixTime();
        var column = Util.LoadInstantiate("Prefab/Common/OptionGroup", Canvas)!;
        column.Layout!.Width = 400;
        (column.Get<Stack>()!.Gap, column.Get<Stack>()!.Padding) = (20, new Margins(24));
        // The span runs from 5000 seconds ago to 3700 ahead, 8700 in all, so a good half has
        // passed and a little over an hour is left.
        Add<UIRemainTimeText>("Countdown").InitializeWithFill(now - 5000, now + 3700, null);
        Add<UIResourceBar>("StockBar").OnRefresh(RESOURCE_TYPE.TREE);
        Add<UIResourceBar>("StockBar").OnRefreshHero("Unit000001");
        Add<UIResourcePart>("Cost").Init(RESOURCE_TYPE.GOLD, 1200, 5000);
        // The two costs cover both orders of the amounts: the first has the smaller number in
        // front, this one the larger, with nine digits to test the width.
        Add<UIResourcePart>("Cost").Init(RESOURCE_TYPE.DIA, 123456789, 5);

        // The parts become children of the column, whose Stack sets them out in the order of the
        // calls.
        T Add<T>(string name) where T : Component => Util.LoadInstantiate<T>("Prefab/Common/" + name, column)!;
    }

    [Exhibit]
    private static void Covers()
    {
        UIManager.Instance.ShowLoading();
        UIManager.Instance.ShowAsyncLoading();
    }

    [Exhibit]
    private static void Toasts()
    {
        // The heights fall from 0.92 to 0.26 so that the toasts, all alive at once, don't cover
        // each other.
        Show("LocalizeUIToast000036", 0.92f, ToastSkinType.Basic);
        Show("LocalizeUIToast000014", 0.82f, ToastSkinType.Basic);
        Show("LocalizeAbyssUI000018", 0.68f, ToastSkinType.Rhombus);
        Show("LocalizeUIShell000004", 0.48f, ToastSkinType.Building);
        Show("LocalizeUIRuins000000", 0.26f, ToastSkinType.DungeonRarity2);

        static void Show(string key, float posY, ToastSkinType skin) =>
            PoolManager.UIPool.Spawn<UIToastPopup>(UIToastPopup.PrefabOf(skin), UIManager.Instance.PopoverCanvas)!.OnEnter(Phrases.Of(key), Color.Black, Color.White, posY, skin, 5);
    }

    [Exhibit]
    private static void Announcements()
    {
        var support = Spawn<UISupportHeroToastPopup>(y: 280);
        support.OnEnter(TableAccess.GetTableUnitData("Unit000003")!);
        Spawn<UIBossWarnToastPopup>(y: -160);
        Spawn<UIProgressPopup>(y: 40).Initialize(Phrases.Of("LocalizeDungeonUI000003"), 4);
        Spawn<UIReturnToastPopup>(y: 200).OnEnter(null);

        // The callers' heights, from 280 down to -160, keep the announcements apart on the shared
        // canvas.
        static T Spawn<T>(float y) where T : Component => PoolManager.UIPool.Spawn<T>(Canvas, new Vector2(0, y))!;
    }

    [Exhibit]
    private static void Gains()
    {
        SampleGame.Load();
        // The method returns at once and the gains follow 0.8 seconds later, so an exhibit that
        // ends too early would show none.
        UtilDunmere.WaitSecond(() =>
        {
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, nameof(RESOURCE_TYPE.TREE), 120);
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.EXP, "", 123456789);
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.HERO, "Unit000002", 3);
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, ItemKeys.Gleams, 3);
            // The counter exists only to give the sequence an object on the canvas; it has no
            // picture or text of its own.
            var counter = new SceneObject("Counter", Canvas).Add<Layout>();
            counter.Place(600, 20, 40, 40);
            UIManager.Instance.ShowSequence(new SequenceData("GOLD", 20, 100, new Vector2(400, 500), counter.Object), SEQUENCE_TYPE.SPREAD);
        }, 0.8f);
    }

    [Exhibit]
    private static void ItemCells()
    {
        SampleGame.Load();
        var panel = new SceneObject("Panel", Canvas).Add<Picture>();
        panel.Sprite = ResourceManager.GetSprite("panel");
        panel.Layout.Place(24, 420, 672, 580);
        var grid = panel.Object.Add<Grid>();
        (grid.Padding, grid.Gap) = (new Margins(24), new Vector2(9));

        // A mark belongs to the cell with the same position, so the order here decides which cell
        // shows what. The marks run after Initialize, and one of them reads the key it has set.
        Action<UIInventoryCell>[] marks =
        [
            cell => cell.SetCheck(true), cell => cell.SetBonus(true), cell => cell.SetDisable(true), cell => cell.SetNote(true),
            cell => cell.SetLimitEffect(true), cell => cell.SpawnPubAbyssParticle("Fx_PubAbyss", 2.5f), cell => cell.InitializeHero("Unit000001"),
            cell => cell.Initialize(cell.Key, 123456789), cell => cell.SetMinMaxCount("10~25"), cell => cell.Initialize(""),
        ];
        var items = TableAccess.GetTableItemDictionary()!.Values.ToList();
        for (var i = 0; i < 28; i++)
        {
            var cell = PoolManager.UIPool.Spawn<UIInventoryCell>(panel.Object)!;
            // The picks are spread over the whole table: with 140 items every fifth is taken, up
            // to number 135. Fewer than 28 items repeat some, and an empty table fails. The counts
            // grow from 1 to 5104, which covers one to four digits.
            cell.Initialize(items[i * items.Count / 28].Key, (i * i * 7) + 1);
            // There are ten marks for 28 cells; from the eleventh cell on the lookup gives null,
            // and the cell stays plain.
            marks.ElementAtOrDefault(i)?.Invoke(cell);
        }
        PoolManager.UIPool.Spawn<UIItemCell>(panel.Object)!.Init(items[0].Key, 3, 5);
        var chosen = PoolManager.UIPool.Spawn<UIItemCell>(panel.Object)!;
        chosen.Init(items[1].Key, 40);
        chosen.SetCheck(true);
        // The first child is the first cell spawned, so the click falls on an inventory cell and
        // not on the two item cells added last.
        panel.Object.Children[0].Get<UIInventoryCell>()!.OnClickItem();
    }

    /// <summary>
    /// Adds the popup to the current state directly, without a message, so there has to be a
    /// current state.
    /// </summary>
    private static T Open<T>(IEventParam? param) where T : BaseUISubState => (T)UIStateManager.Instance.GetCurState()!.AddPopup(typeof(T), param)!;
}
