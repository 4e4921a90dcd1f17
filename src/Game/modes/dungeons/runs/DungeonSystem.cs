namespace Tovrin;

/// <summary>
/// One content mode. There is one of each for the whole session, and <see cref="DungeonManager"/> drives it through a run in the order in
/// which its steps stand here.
/// </summary>
public abstract partial class DungeonSystem : Component
{
    private const int FramesToCollect = 120;

    private bool _isWon;
    private bool _isKept;

    public FIELD_TYPE FieldType { get; private set; }

    /// <summary>None before the first run.</summary>
    public DungeonMapData? CurrentMapData { get; protected set; }

    /// <summary>Of the row that is played.</summary>
    public virtual string Key => TableDungeonData?.Key ?? "";

    /// <summary>For the modes that play a row of table Dungeon.</summary>
    public TableDungeonData? TableDungeonData { get; protected set; }

    /// <summary>Nobody is left to fight, but the run's end has not begun yet.</summary>
    protected virtual bool HasBeatenLast => false;

    /// <summary>Of its monsters.</summary>
    public int Level { get; protected set; }

    public float HpRate { get; protected set; }

    public float DmgRate { get; protected set; }

    /// <summary>The last hero who dropped in to help.</summary>
    public string? SupportKey { get; protected set; }

    /// <summary>Heroes above the party size that the row is made for; each adds half of a monster's health.</summary>
    public int DiffCnt { get; protected set; }

    /// <summary>The season in which its score counts.</summary>
    public int RankSn { get; protected set; }

    /// <summary>Seconds; 0 for no limit.</summary>
    public float LimitTime { get; protected set; }

    /// <summary>Revivals left in this run.</summary>
    public int RsrtCnt { get; set; }

    /// <summary>The run's end has begun.</summary>
    public bool IsEnd { get; protected internal set; }

    /// <summary>It is won, and pays within seconds. Who closes the window meanwhile has won all the same.</summary>
    public bool OwesWin => !_isKept && Result is not null && (IsEnd ? _isWon : HasBeatenLast);

    /// <summary>Set by the modes whose rows bring music and colours of their own.</summary>
    public DungeonLook? Look { get; protected set; }

    protected static DungeonManager Manager => DungeonManager.Instance;

    protected static HeroManager Party => HeroManager.Instance;

    protected static UIWorldMainView Hud => UIManager.Instance.MainView;

    public virtual void InitDungeon(FIELD_TYPE fieldType) => FieldType = fieldType;

    internal void Begin() => (_isWon, _isKept) = (false, false);

    internal void Win() => _isWon = true;

    /// <summary>Takes the values of a row, and makes the records of its maps.</summary>
    /// <param name="create">The party comes from the world, not from another run.</param>
    public virtual Task ReadyDungeon(ITableData? tableData, bool create) => Task.CompletedTask;

    /// <summary>The layout of one of its maps.</summary>
    public virtual LevelDesignSave? GetLevelData(int index) => CurrentMapData?.LevelData;

    /// <summary>Fills the map that has just been built.</summary>
    public virtual Task SpawnActors() => Task.CompletedTask;

    /// <summary>The party has arrived, but cannot be steered yet.</summary>
    public virtual Task StartDungeon() => Task.CompletedTask;

    /// <summary>Timer and monsters run, and the player steers.</summary>
    public virtual void CompleteStart() { }

    /// <summary>Each frame in which the player steers.</summary>
    public virtual void CheckSystem() { }

    /// <summary>A monster has fallen.</summary>
    public virtual void CheckDeadCount() { }

    /// <summary>The health or the level of a boss whose bar stands at the top of the screen.</summary>
    public virtual void OnBossChanged(UnitActor boss) { }

    /// <summary>Hears every message of the game while it runs.</summary>
    public virtual void OnEvent(EventMessage msg) { }

    public virtual bool IsComplete() => false;

    /// <summary>The time is up.</summary>
    public virtual void CompleteTimer() => AskToEnd(false, ParameterValue.TIMEOVER);

    /// <summary>Pays, and shows the result.</summary>
    /// <returns>Whether another run has begun, so that the party stays.</returns>
    public virtual Task<bool> EndDungeon(bool success, string rsn) => Task.FromResult(false);

    /// <summary>The window is closed. A run that counts however it ends is over then, as if the player had left.</summary>
    public virtual Task Book() => Task.CompletedTask;

    /// <summary>Takes away all that the run has put on its maps.</summary>
    public virtual void ClearActors() => CurrentMapData?.ClearMap();

    /// <summary>For the analytics.</summary>
    public static string PartyList(IEnumerable<string> heroKeys) => string.Concat(heroKeys.Select(static key => key + " , "));

    protected T RowOf<T>(ITableData? tableData) where T : class => tableData as T ?? throw new InvalidDataException($"{FieldType} needs a row of the kind {typeof(T).Name}");

    /// <param name="define">Its two numbers are the factors on health and damage for each level.</param>
    protected void GrowMonsters(string define, int level) => (HpRate, DmgRate) = (MathF.Pow(UtilDunmere.Define(define), level), MathF.Pow(UtilDunmere.Define(define, 1), level));

    /// <summary>In the middle of the map's first spawner.</summary>
    protected UnitActor? SpawnBoss(string unitKey) => CurrentMapData is { Spawners: [var spawner, ..] } map && TableAccess.GetTableUnitData(unitKey)?.TableUnitStatData is { } stats
        ? DungeonManager.SpawnActor(stats, map, (int)ELITE_TYPE.BOSS, spawner, false)
        : null;

    protected static void AskToEnd(bool success, string rsn) => GameStateManager.Send(EventMessageKeys.END_DUNGEON, success, rsn);

    /// <summary>A run is over, and all that it has brought is the player's: it goes into the file at once, not when he has read the result.</summary>
    protected void KeepRun()
    {
        _isKept = true;
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    /// <returns>Whether the result has begun the next run.</returns>
    protected async Task<bool> ShowResult(bool success, string dungeonKey)
    {
        KeepRun();
        if (Result is not { } popup || OpenPopups.Any(popup)) return false;
        var result = UIBaseResultPopupParam.Create(FieldType, 0, success, false, dungeonKey);
        UIStateManager.Send(popup, result);
        await WaitUntilClosed(popup);
        return result.SetAutoReenter;
    }

    /// <summary>What still lies about flies to the winners; after a loss it is gone.</summary>
    protected static Task ClearFloor(bool success)
    {
        if (success) return Delay.Frames(MapManager.Instance.GetAllItem() > 0 ? FramesToCollect : 1);
        MapManager.Instance.ClearAllItem();
        return Task.CompletedTask;
    }

    protected static Task WaitUntilClosed(string popup) => Delay.Until(() => !OpenPopups.Any(popup));
}

/// <summary>Colours are six hex digits.</summary>
public sealed record DungeonLook(string Music, string RoadColor, string WaterColor);
