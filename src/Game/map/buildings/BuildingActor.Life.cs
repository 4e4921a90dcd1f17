namespace Tovrin;

// From the pool and back. A building knows its row at once; while a map loads, its looks and labels may follow some frames later.
public partial class BuildingActor
{
    /// <summary>Counts the buildings that waited, so that each takes another frame.</summary>
    private static readonly Held<int> Waiting = new(() => 0);

    private CancellationTokenSource _life = new();

    /// <summary>Its looks and labels are set up.</summary>
    public bool Init { get; private set; }

    /// <summary>Ends when it goes back to the pool.</summary>
    protected CancellationToken Life => _life.Token;

    /// <summary>It grows from the scale that it was given.</summary>
    public sealed override void Initialize(string key, int level) => WhileAlive(InitializeAsync(key, level));

    public async Task InitializeAsync(string key, int level)
    {
        Forget();
        ActorType = ACTOR_TYPE.BUILDING;
        base.Initialize(key, level);
        if (string.IsNullOrEmpty(key) || TableAccess.GetTableWorldBuildingData(key) is not { } row)
        {
            Grow();
            return;
        }
        TableWorldBuildingData = row;
        BuildingData = new BuildingData(row);
        OnRowKnown();
        if (MapManager.IsValid() && MapManager.Instance is { Loading: true } map && !map.PreloadBuildingKeys.Contains(key))
        {
            Object.LocalScale = Vector2.Zero;
            await WaitForTurn(map, Life);
        }
        Grow();
        SetUp();
        Init = true;
        if (Activate) SetActive(true);
    }

    /// <summary>Back to the pool, with its labels and its figure.</summary>
    public void Release()
    {
        Forget();
        Activate = false;
        IncludeTiles = [];
        OnReleased();
        PoolManager.ActorPool.Despawn(this);
    }

    /// <summary>The place for a kind's own data.</summary>
    protected virtual void OnRowKnown() { }

    /// <summary>The place for a kind's own looks.</summary>
    protected virtual void SetUp()
    {
        if (BuildingType == BUILDING_TYPE.NPC) SpawnFigure()?.SetActive();
        Body?.SetBody(Key);
        if (BuildingType == BUILDING_TYPE.OBJECT) SetState(IsCompletedObject ? BUILDING_STATE.ACTION : BUILDING_STATE.IDLE);
        UI?.Initialize(this);
    }

    protected virtual void OnReleased() { }

    protected override void OnSwitchedOff() => BuildingUI?.Hide();

    protected NPCActor? SpawnFigure() => NpcActor = PoolManager.ActorPool.Spawn<NPCActor>(TableWorldBuildingData.heroKey, Object);

    /// <summary>Lets work go on by itself that simply ends with <see cref="Life"/>.</summary>
    protected static void WhileAlive(Task work)
    {
        Quietly().Forget();

        async Task Quietly()
        {
            try
            {
                await work;
            }
            catch (OperationCanceledException) { }
        }
    }

    private void Forget()
    {
        _life.Cancel();
        _life = new CancellationTokenSource();
        StopRoutines();
        Tween.StopAll(Object);
        (Init, BuildingState) = (false, BUILDING_STATE.NONE);
        NoteObj?.SetActive(false);
        UI?.ClearUI();
        PoolManager.ActorPool.Despawn(NpcActor);
        NpcActor = null;
    }

    private void Grow()
    {
        if (BuildingType == BUILDING_TYPE.NPC || Object.LocalScale == Vector2.One) Object.LocalScale = Vector2.One;
        else Tween.Scale(Object, 1, 0.1f).OnEnd(() => Tween.Punch(Object, 0.1f, 0.6f, 8));
    }

    /// <summary>A new player's first minute is not disturbed by what stands far away.</summary>
    private async Task WaitForTurn(MapManager map, CancellationToken life)
    {
        var user = UserDataManager.User;
        if (user.CurrentWorld != 1 || !map.Init)
        {
            await Delay.Until(() => map.Init, life);
            await Delay.Frames(user.CurrentWorld != 1 ? Waiting.Value++ % 5 : 5 + (Waiting.Value++ % 115), life);
        }
        else if (user.Exp != 0) await Delay.Frames(Waiting.Value++ % 60, life);
        else if (Key is not (BuildingKeys.Crock or BuildingKeys.Ship)) await Delay.Frames(80 + (Waiting.Value++ % 220), life);
    }
}
