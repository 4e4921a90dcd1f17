/*
 * Opens the travel map, either as the region's map or as the abyss panel, each with the worlds on
 * a second tab. OnEnter reads the season and the world once, then picks a layout. Both layouts
 * reach ShowTab, usually past the guard MayShow, and ShowTab switches panels, buttons, title and
 * icons. IsCloseLock is shared by the tabs, the closing and GoHome, so it has to be set and lifted
 * in the right order. Leaving for another world goes through Travel, while OnExit puts back what
 * OnEnter changed.
 */
namespace Tovrin;

public class UIWorldMapPopupParam : UIBasePopupParam<UIWorldMapPopupParam>
{
    /// <summary>Opened from the ship, which has a lesson to give.</summary>
    public bool Tutorial { get; set; }

    /// <summary>0 is the map of this world, 1 the house with all worlds.</summary>
    public int Tab { get; set; }

    /// <summary>
    /// True after Initialize, unlike the other flags. On entry the button also needs HasStory, so
    /// outside the Grounds this flag alone shows nothing.
    /// </summary>
    public bool isDisplayStoryBtn { get; set; }

    /// <summary>Opened on the worlds without a lesson, it can only be left by travelling.</summary>
    public bool forceCloseLock { get; set; }

    public static UIWorldMapPopupParam Create(bool tutorial, int tab, bool storyBtn, bool forceCloseLock)
    {
        var param = Create();
        (param.Tutorial, param.Tab, param.isDisplayStoryBtn, param.forceCloseLock) = (tutorial, tab, storyBtn, forceCloseLock);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Tutorial, Tab, isDisplayStoryBtn, forceCloseLock) = (false, 0, true, false);
    }

    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UIWorldMapPopupModel : UIBasePopupModel<UIWorldMapPopupParam>;

[OpenedBy(EventMessageKeys.OpenWorldMapPopup)]
public class UIWorldMapPopupState : UIBasePopupState<UIWorldMapPopupModel, UIWorldMapPopupView>
{
    /// <summary>Sets out for a world. The map closes behind the party, and so does whatever led to it: none of that is true elsewhere.</summary>
    public static void Travel(int world, int level = 0)
    {
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        MapManager.Instance.ChangeMap(world, level, false);
    }
}

/// <summary>The map of the world that the party is in, and on a second tab the house with all worlds. In the abyss a plain panel stands for the map.</summary>
public partial class UIWorldMapPopupView : UIBasePopupView<UIWorldMapPopupModel>
{
    /// <summary>
    /// The home world's number: OnClickWorld sends it to GoHome, and HasStory holds only there.
    /// </summary>
    private const int Grounds = 1;
    /// <summary>
    /// Both layouts share these indices: 0 shows RegionObj on the map and AbyssObj in the abyss,
    /// while 1 shows WorldObj in either.
    /// </summary>
    private const int RegionTab = 0;
    private const int WorldsTab = 1;

    private SceneObject AbyssObj = null!;
    private SceneObject WorldLockObj = null!;
    private SceneObject AbyssLockObj = null!;
    private SceneObject goModeBtns = null!;
    private SceneObject goAbyssModeBtns = null!;
    private SceneObject goTextTouch = null!;
    private SceneObject objStoryBtn = null!;
    private SceneObject imgStoryRedDot = null!;
    private SceneObject WorldUserRect = null!;
    private Picture AbyssMode_AbyssImg = null!;
    private Picture AbyssMode_WorldImg = null!;
    private Label TitleText = null!;
    private UIWorldAbyssIcon obj_regAbyssBtn = null!;
    private UIWorldAbyssIcon obj_worldFrameAbyssIcon = null!;
    private UIWorldAbyssIcon obj_AbsFrameAbyssIcon = null!;
    private AbyssScheduleData? _season;
    /// <summary>
    /// Row of the live map, or of the user's world when no map is live. The two can differ, which
    /// GoHome relies on.
    /// </summary>
    private TableWorldData? _world;
    private bool _hadTopBar;

    public SceneObject RegionObj { get; set; } = null!;

    public SceneObject WorldObj { get; set; } = null!;

    public Picture RegionImg { get; set; } = null!;

    public Picture WorldImg { get; set; } = null!;

    public List<UIWorldIcon> UIWorldIcons { get; set; } = [];

    /// <summary>Lets the grounds be built anew while the party is there.</summary>
    public bool clearMap { get; set; }

    private static User User => UserDataManager.User;

    private static bool HasShip => UserDataManager.UserMainWorldBuilding.GetBuildingData(BuildingKeys.Ship) is not null;

    private static bool IsCamping => LiveField.Party is { IsCamp: true };

    public static bool HasStory => User.CurrentWorld == Grounds;

    public override void OnEnter(UIWorldMapPopupModel model)
    {
        // Lets go of the stick as if the finger had lifted, since the map now takes the screen.
        LiveField.Party?.Joystick.OnPointerUp();
        // Over another window the bar would lie on the title.
        (_hadTopBar, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, false);
        base.OnEnter(model);
        SoundManager.OnPlay("SOUND_BTN_0002");
        // Season and world must be set before a layout is entered, because ShowTab takes the title
        // and the icons' season from them.
        _season = UserDataManager.UserAbyss.abyssSchedule.GetRecentEventData();
        _world = LiveField.Map?.TableWorldData ?? MapManager.FindWorld(User.CurrentWorld);

        var isInAbyss = UserDataManager.GetCurWorldType() == WORLD_TYPE.ABYSS;
        goModeBtns.SetActive(!isInAbyss);
        goAbyssModeBtns.SetActive(isInAbyss);
        WorldLockObj.SetActive(!HasShip);
        AbyssLockObj.SetActive(!HasShip);
        if (isInAbyss) EnterAbyssLayout();
        else EnterMapLayout(model.Param);
    }

    public override void OnRefresh() => imgStoryRedDot.SetActive(User.HasReceivableStoryReward());

    public override void OnCloseClick()
    {
        // Only the toast is decided here. The base call runs either way, so holding the window
        // open is left to it.
        if (IsCloseLock) Toast.Show("LocalizeUICommon000028");
        base.OnCloseClick();
    }

    public override void OnExit()
    {
        UserDataManager.UserHero.InstantInVincibilityOff();
        // A lock left on would make MayShow refuse the first tab at the next entry, since
        // EnterMapLayout opens that tab before it sets the lock anew.
        IsCloseLock = false;
        // Restores the earlier value instead of plain true, because the bar may already have been
        // hidden when the map opened.
        WorldBehind.IsTopBarShown = _hadTopBar;
        SoundManager.OnPlay("SOUND_BTN_0003");
        base.OnExit();
    }

    public void OnClickTab(int index)
    {
        if (!MayShow(index)) return;
        ShowTab(index, RegionObj, RegionImg, WorldImg);
        // This icon belongs to the first tab, and ShowTab gives the one in the worlds' frame the
        // opposite condition. Passing null hides an icon.
        obj_regAbyssBtn.SetAbyssSchedule(index != WorldsTab && Logic_Abyss.IsEnterAbyss() ? _season : null);
    }

    public void OnClickAbyssTab(int index)
    {
        if (MayShow(index)) ShowTab(index, AbyssObj, AbyssMode_AbyssImg, AbyssMode_WorldImg);
    }

    public void OnClickWorld(int world)
    {
        if (HeroManager.IsHeldByCamp()) return;
        // Home is settled first, as it needs no row. An unknown world is ignored, and one that is
        // Available opens its region. Of the rest, a row with available true and a PrevWorld names
        // that world and the level it must reach; the others get a toast without a name.
        if (world == Grounds) GoHome();
        else if (MapManager.FindWorld(world) is not { } row) return;
        else if (row.Available) UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(world));
        else if (row is { available: true, PrevWorld: { } before }) Toast.Show("LocalizeUIWorldMap000005", UtilDunmere.Localize(before.name), before.nextWorldLv);
        else Toast.Show("LocalizeUIWorldMap000003");
    }

    public void OnClickAbyss()
    {
        if (!HeroManager.IsHeldByCamp() && Logic_Abyss.IsEnterAbyssFull()) UIWorldMapPopupState.Travel(Logic_Abyss.World);
    }

    public void OnBtnAbyss() => OnClickAbyss();

    public void OnBtnStory()
    {
        UIStateManager.Send(EventMessageKeys.OpenPopStory);
        CloseSelf();
    }

    /// <summary>After a run the player counts as home while the room still stands, and the locked map has no other way out.</summary>
    private void GoHome()
    {
        // All three must hold for a mere close. If the user counts as being in world 1 while
        // _world is still a run's room, or clearMap is set, the party travels instead. The lock is
        // lifted before either way out.
        var isHome = User.CurrentWorld == Grounds && _world?.world == Grounds && !clearMap;
        IsCloseLock = false;
        if (isHome) CloseSelf();
        else UIWorldMapPopupState.Travel(Grounds);
    }

    private void EnterAbyssLayout()
    {
        // No picture is unfolded and no markers are placed here, as the abyss has only its panel.
        OnClickAbyssTab(RegionTab);
        obj_AbsFrameAbyssIcon.SetAbyssSchedule(_season);
    }

    private void EnterMapLayout(UIWorldMapPopupParam param)
    {
        var lessons = UserDataManager.UserTutorial;
        // The picture, zoom and markers are built before the tab that shows them.
        Unfold();
        // The region is shown first as a footing. If the wanted tab is then refused for want of a
        // ship, or a lesson is playing, this one stays.
        OnClickTab(RegionTab);
        if (param.Tutorial)
        {
            lessons.CheckTutorial(TUTORIAL_CONDITION.NEW_WORLD);
            LogManager.Send(LogData.Create("Log_ET_BUILD_SHIP"));
        }
        if (!lessons.IsPlaying()) OnClickTab(param.Tab);
        // Locked on any other tab, or during a camp, it could never be left.
        IsCloseLock = param is { Tutorial: false, Tab: WorldsTab, forceCloseLock: true } && !IsCamping;
        // ShowTab is called directly, since MayShow refuses every tab once the lock is on. This
        // matters when the worlds were held back above by a missing ship or a lesson; without it
        // the player would be locked on the region.
        if (IsCloseLock && !WorldObj.IsSwitchedOn) ShowTab(WorldsTab, RegionObj, RegionImg, WorldImg);
        if (lessons.IsPlaying()) UIStateManager.Send(EventMessageKeys.COMPLETE_POPUP);
        objStoryBtn.SetActive(param.isDisplayStoryBtn && HasStory);
        OnRefresh();
    }

    private bool MayShow(int tab)
    {
        // A locked map refuses silently. Only the worlds tab needs the ship, and only that refusal
        // is told.
        if (IsCloseLock) return false;
        if (tab != WorldsTab || HasShip) return true;
        Toast.Show("LocalizeUIWorldMap000004");
        return false;
    }

    /// <param name="here">The panel of the first tab.</param>
    private void ShowTab(int tab, SceneObject here, Picture hereButton, Picture worldsButton)
    {
        var showsWorlds = tab == WorldsTab;
        // Both panels are visited, so the one that isn't part of this layout is switched off as
        // well.
        foreach (var panel in (SceneObject[])[RegionObj, AbyssObj]) panel.SetActive(panel == here && !showsWorlds);
        WorldObj.SetActive(showsWorlds);
        // Read after the loop, because it follows the region panel's new state; in the abyss
        // layout it is off.
        goTextTouch.SetActive(RegionObj.IsSwitchedOn);
        hereButton.Sprite = ResourceManager.GetSprite(showsWorlds ? "button-brown" : "button-yellow");
        worldsButton.Sprite = ResourceManager.GetSprite(showsWorlds ? "button-yellow" : HasShip ? "button-brown" : "button-grey");
        TitleText.Text = UtilDunmere.Localize(showsWorlds ? "LocalizeTravelHouse" : _world?.name ?? "");
        objStoryBtn.SetActive(HasStory && !showsWorlds);
        obj_worldFrameAbyssIcon.SetAbyssSchedule(showsWorlds && Logic_Abyss.IsEnterAbyss() ? _season : null);
        if (showsWorlds) ShowWorlds();
    }

    private void ShowWorlds()
    {
        UIStateManager.Send(EventMessageKeys.WAIT_WORLD_ANIM);
        // Each icon reads its row here, and the search below depends on that. Repeating it at each
        // showing also brings locks and stages up to date.
        foreach (var icon in UIWorldIcons) icon.Initialize();
        var current = UIWorldIcons.Find(icon => icon.tableWorldData?.world == User.CurrentWorld);
        // When no icon stands for the user's world, the marker is hidden rather than left on the
        // icon it last hung from.
        WorldUserRect.SetActive(current is not null);
        if (current is not null) WorldUserRect.SetParent(current.Object);
    }
}
