/*
 * Shows floor, gold, clock and boss health during a run, reading the running mode from
 * DungeonManager. ChangeDungeon picks what is visible for the mode, OnRenewal fills in floor and
 * gold, and OnStep keeps the gold current by polling. The clock and the boss bar stay hidden after
 * ChangeDungeon until something else switches them on.
 */
namespace Tovrin;

/// <summary>The head of the screen during a run: the room, the gold, the clock, and the way out.</summary>
public sealed partial class UIDungeonTop : UIBase
{
    private const string FLOOR_TEXT = "{0}<size=75%>F</size>";

    private SceneObject FloorObj = null!;
    private SceneObject GoldObj = null!;
    private Label FloorText = null!;
    private Picture GoldImg = null!;
    private Label GoldText = null!;
    private UIBossHpBar uiBossHpBar = null!;

    /// <summary>
    /// The number last written, so that the text is set only on a change. It starts at -1 so that a
    /// first tally of 0 is written, too.
    /// </summary>
    private int _shownGold = -1;

    public RunClock Timer { get; set; } = null!;

    public SceneObject TimerObj => Timer.Object;

    private static DungeonSystem? Mode => DungeonManager.CurrentSystem;

    public override void OnEnter()
    {
        KillTimerTextCo(true);
        OnRenewal();
    }

    public override void OnRenewal()
    {
        // Without a purse or a current map, floor and gold both keep their last text. The index
        // counts from zero: index 0 shows as floor 1.
        if (Mode is not { Purse: not null, CurrentMapData: { } map }) return;
        SetFloor(map.Index + 1);
        ShowGold();
    }

    public override void OnExit() => KillTimerTextCo(false);

    /// <summary>Shows what the running mode needs. The clock comes when it starts.</summary>
    public void ChangeDungeon()
    {
        TimerObj.SetActive(false);
        OnDeActiveBossHpBar();
        GoldObj.SetActive(Mode?.Purse is not null);
        GoldImg.Sprite = TableAccess.GetResourceItemSprite(Mode?.Purse ?? RESOURCE_TYPE.GOLD);
        FloorObj.SetActive(Mode is { ShowsFloor: true });
    }

    public void SetFloor(int floor) => FloorText.Text = string.Format(FLOOR_TEXT, floor);

    /// <param name="hpPerLine">See <see cref="UIBossHpBar.LineOf"/>.</param>
    public void OnActiveBossHpBar(UnitActor actor, long hpPerLine)
    {
        uiBossHpBar.Object.SetActive(true);
        uiBossHpBar.Init(actor, hpPerLine);
    }

    public void OnDeActiveBossHpBar()
    {
        uiBossHpBar.Object.SetActive(false);
        uiBossHpBar.OnExit();
    }

    public void OnClickPause() => UIStateManager.PauseGame();

    /// <summary>The tally tells nobody when it grows.</summary>
    protected override void OnStep() => ShowGold();

    private void ShowGold()
    {
        // A mode without a purse leaves the text alone.
        if (Mode?.Purse is not { } counted) return;
        var gold = HeroManager.Instance.GetDropResource(counted);
        if (gold != _shownGold) GoldText.Text = UtilDunmere.IntToHighstring(_shownGold = gold);
    }
}
