namespace Tovrin;

/// <summary>
/// Leads the party over the field. Its object is the anchor: the heroes walk to it, the camera rests on it, and targets are
/// sought around it. One file for each concern.
/// </summary>
public partial class HeroManager : MonoSingletonDontDestory<HeroManager>
{
    private bool _control;
    private bool _isReturnArmed = true;

    /// <summary>Whether the player steers. Taking it away stops every hero first.</summary>
    public bool Control
    {
        get => _control;
        set
        {
            if (_control && !value) StopHeroes();
            _control = value;
        }
    }

    /// <summary>Heroes and beasts act: the player steers, and no lesson asks for his attention.</summary>
    public bool IsAtWork => _control && !LiveField.IsStill;

    /// <summary>An arcade game is on the screen: the party stands still.</summary>
    public bool IsEnableEventGame { get; set; }

    // What other flows leave here for each other.

    /// <summary>The mode whose entry opens again when the way back to the world has faded in.</summary>
    public FIELD_TYPE InstantDungeonPopup { get; set; } = FIELD_TYPE.NONE;

    /// <summary>Heroes who joined inside a mode and are still to be introduced.</summary>
    public List<string> InstantNewHeroPop { get; } = [];

    /// <summary>An offer waits until the current screen has closed.</summary>
    public bool InstantPackagePop { get; set; }

    public ABYSS_TYPE InstantAbyssType { get; set; }

    public int InstantAbyssCategory { get; set; }

    public bool IsReadyDungeon { get; set; }

    private static UIWorldMainView Hud => UIManager.Instance.MainView;

    /// <summary>Everybody stops where he is.</summary>
    public void StopHeroes()
    {
        foreach (var hero in HeroUnits) hero.Body?.Move(Vector2.Zero, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Joystick = PartyJoystick.Create(this);
        MakeGlobalUnit();
    }

    protected override void OnStep()
    {
        var now = APIManager.GetNowUnixTime();
        TickProcessors(now);
        if (!MapManager.Instance.Init) return;
        APIManager.Instance.LoopCheckVersion();
        WatchCalendar(now);
        Logic_SleepMode.HasInputAnyKey();
        if (Control && !IsEnableEventGame) PinchZoomInOut();
        if (!IsAtWork || IsCamp || IsEnableEventGame)
        {
            StandStill();
            if (!Control || IsCamp || IsEnableEventGame) return;
            // Behind a lesson the view settles, and the beasts around it come up.
            FollowWithCamera(GetHeroCenterPos());
            if (MapManager.Instance.IsWorld) WakeSurroundings();
            return;
        }
        Steer();
        SiteKeys.Listen();
        if (MapManager.Instance.IsWorld) WatchWorld();
    }

    /// <summary>Foot switches feel the heroes, not the anchor, which may be most of a screen ahead of them.</summary>
    protected override void OnPhysicsStep() => Get<Collider>()!.Offset = GetHeroCenterPos() - Object.Position;

    private static void WakeSurroundings()
    {
        if (UnitManager.Instance.LeaderHero.OrNull() is { } leader) MapManager.Instance.SetCurrentMapActive(leader.Object.Position);
    }

    private void WatchWorld()
    {
        WakeSurroundings();
        if (GetHeroCount() == 1 && DeadHeroesCount() > 0 && _isReturnArmed) OfferWayHome();
        if (!IsCamp && GetHeroCount() == 0) DefeatStart();
    }

    /// <summary>The last hero standing gets a portal home, as if the player had asked for it.</summary>
    private void OfferWayHome()
    {
        _isReturnArmed = false;
        Hud.UIBottomTab.OnClickReturn();
        UtilDunmere.WaitSecond(() => _isReturnArmed = true, UtilDunmere.DefineInt("Define_START_PORTALCOLLDOWN_ON_SINGLEUNITLEFT_TIME"));
    }
}
