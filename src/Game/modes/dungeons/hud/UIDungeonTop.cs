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

    private int _shownGold = -1;

    public RunClock Timer { get; set; } = null!;

    public SceneObject TimerObj => Timer.Object;

    /// <summary>What the mode's purse counts.</summary>
    private static RESOURCE_TYPE Counted => DungeonManager.FieldType == FIELD_TYPE.DIMENSION ? RESOURCE_TYPE.DIMENSIONAL_STONE : RESOURCE_TYPE.GOLD;

    private static bool HasRooms => DungeonManager.FieldType is FIELD_TYPE.NORMAL or FIELD_TYPE.RUNE or FIELD_TYPE.FIELD or FIELD_TYPE.DIMENSION;

    public override void OnEnter()
    {
        KillTimerTextCo(true);
        OnRenewal();
    }

    public override void OnRenewal()
    {
        if (!HasRooms || DungeonManager.Instance.CurrentMapData is not { } map) return;
        SetFloor(map.Index + 1);
        ShowGold();
    }

    public override void OnExit() => KillTimerTextCo(false);

    /// <summary>Shows what the running mode needs. The clock comes when it starts.</summary>
    public void ChangeDungeon()
    {
        TimerObj.SetActive(false);
        OnDeActiveBossHpBar();
        GoldObj.SetActive(HasRooms);
        GoldImg.Sprite = TableAccess.GetResourceItemSprite(Counted);
        FloorObj.SetActive(HasRooms || DungeonManager.FieldType is FIELD_TYPE.TOWER or FIELD_TYPE.EVENT_TOWER);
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
    protected override void OnStep()
    {
        if (HasRooms) ShowGold();
    }

    private void ShowGold()
    {
        var gold = HeroManager.Instance.GetDropResource(Counted);
        if (gold != _shownGold) GoldText.Text = UtilDunmere.IntToHighstring(_shownGold = gold);
    }
}
