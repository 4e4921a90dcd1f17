/*
 * Runs the map on which a chapter is played. ReadyDungeon has to come first: it sets the chapter's
 * row and builds MapData, and nearly everything else here reads one or the other. SpawnActors and
 * StartDungeon then dress the map and open play, and EndDungeon stops the waves and drops the row.
 * In between, the story asks for people, buildings, monsters and resources through the public
 * methods, which hand the work to MapData and the actor pool. STORY_TRIGGER_RECEIVE goes out when
 * the start, a creation or a removal is done.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The map of a chapter, and what <see cref="StorySubState"/> asks to be put on it. It never ends by itself.</summary>
public sealed class StorySystem : DungeonSystem
{
    /// <summary>By category: what stands on a chapter's map from the start.</summary>
    private static readonly Dictionary<int, (string Template, Vector2 Place)> Landmarks = new()
    {
        [2] = ("Building_ChallengTower_1", new Vector2(1321.83f, -47.99f)),
        [7] = ("Building_Dimension", new Vector2(1512.94f, -3)),
    };

    /// <summary>The categories that play on the Rain Porch.</summary>
    private static readonly int[] Rainy = [4, 7];

    /// <summary>
    /// The single routine behind all waves. CorWaves walks the whole of SpawnDatas, so a second one
    /// beside it would advance each clock twice a frame.
    /// </summary>
    private Routine? _monsterSpawnHandle;

    /// <summary>
    /// Null until ReadyDungeon and again after EndDungeon. Key then falls back to an empty text,
    /// but SpawnActors relies on the row being there.
    /// </summary>
    public TableStoryDungeonData? tblStory { get; private set; }

    public override string Key => tblStory?.Key ?? "";

    public override string? Title => "LocalizeStoryPopup000005";

    /// <summary>The chapter brings its heroes along.</summary>
    public override string? PartyScreen => null;

    public override string? Door => null;

    /// <summary>A chapter ends in the list of them.</summary>
    public override string? Result => null;

    public override int LastRoom => 1;

    public override KillYield KillYield => KillYield.Loot;

    public override bool KnowsParty => true;

    public override bool KeepsCorpses => true;

    /// <summary>
    /// Holds only after ReadyDungeon has put its own kind of map data into CurrentMapData.
    /// </summary>
    public StoryDungeonMapData MapData => (StoryDungeonMapData)CurrentMapData!;

    private static SceneObject Ground => MapManager.Instance.Object;

    /// <summary>
    /// Reads the party from the chapter's row: seats count from 0 in the order of startHero, and
    /// each hero gets startLv. Three keys fill seats 0, 1 and 2; a StoryKey without a row gives an
    /// empty party.
    /// </summary>
    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => TableAccess.GetTableStoryDungeonData(deck.StoryKey) is { } story
        ? story.startHero.Select((key, seat) => new SeatedHero(key, seat, story.startLv))
        : [];

    public override float FirstWait(float full) => full * UtilDunmere.Define("Define_TOWER_COOLTIME");

    /// <summary>A chapter waits for kills.</summary>
    public override void CountFallen(DungeonMapData map)
    {
        // The loop's initializer takes the count once, then one message goes out for each kill:
        // three fallen send three, none sends nothing.
        for (var fallen = map.ForgetFallen(); fallen > 0; fallen--) GameStateManager.Send(EventMessageKeys.STORY_KILL_MONSTER);
    }

    public override void OnCleared()
    {
        // The chapter's sub state goes first, so that the list is asked for when no chapter is
        // running any more.
        GameStateManager.Instance.RemoveSubStateImmediately<StorySubState>();
        UIStateManager.Send(EventMessageKeys.OpenPopStory);
    }

    public override void Leave() => GameStateManager.Send(EventMessageKeys.STORY_EXIT);

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (tblStory, IsEnd) = (RowOf<TableStoryDungeonData>(tableData), false);
        CurrentMapData = new StoryDungeonMapData("Data/StoryDungeon/" + tblStory.mapData, 0, false);
        await Delay.Frames(2);
        // A category without an entry, or a template the pool can't give, leaves the map without a
        // landmark and the chapter still starts.
        if (Landmarks.TryGetValue(tblStory.category, out var landmark) && PoolManager.ActorPool.Spawn<BuildingActor>(landmark.Template, Ground, landmark.Place) is { } building)
            MapData.BuildingActors.Add(building);
    }

    public override Task SpawnActors()
    {
        if (Rainy.Contains(tblStory!.category)) MapManager.Instance.DungeonMap.AddMapEffect("Rain_01");
        return Task.CompletedTask;
    }

    public override Task StartDungeon()
    {
        // Has to come after ReadyDungeon, because LogOf writes Key as the play's id.
        LogManager.Send(LogOf("Log_STORY_TRY", "TRY"));
        // Not before: each change of field adds the player's bonuses up anew.
        UserDataManager.UserHero.ClearPassive();
        // Paired with the Off in EndDungeon; a way out of the chapter that skips EndDungeon would
        // leave it on.
        UserDataManager.UserHero.InstantInVincibilityOn();
        Receive();
        return Task.CompletedTask;
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        IsEnd = true;
        // Stopped before the waits below, so that no new wave arrives while a result is still on
        // the screen.
        _monsterSpawnHandle?.Stop();
        await Delay.NextFrame();
        // The row is kept until neither result popup is open, so Key still names the chapter
        // during that time.
        await Delay.Until(static () => !OpenPopups.Any(EventMessageKeys.OpenResultPopup, EventMessageKeys.OpenPopStoryResult));
        await Delay.Seconds(1);
        UserDataManager.UserHero.InstantInVincibilityOff();
        tblStory = null;
        return false;
    }

    /// <summary>The story goes on whether or not there is such a thing.</summary>
    /// <param name="pos">On the chapter's map.</param>
    public void CreateObject(PROCESS_TYPE type, string name, Vector2 pos, bool isEnable, bool isNav)
    {
        // A type other than these two creates nothing, yet still reaches Receive.
        if (type == PROCESS_TYPE.CREATE_NPC) CreateNPC(name, StorySubState.TransitionVector(pos), isNav);
        else if (type == PROCESS_TYPE.CREATE_BULDING) CreateBuilding(name, StorySubState.TransitionVector(pos), isEnable);
        Receive();
    }

    public void RemoveObject(PROCESS_TYPE type, string name)
    {
        if (type == PROCESS_TYPE.REMOVE_NPC) MapData.RemoveNPC(name);
        else if (type == PROCESS_TYPE.REMOVE_BULDING) MapData.RemoveBuilding(name);
        Receive();
    }

    public void OnEnableBuildingUI(string key, bool isEnable) => MapData.OnEnableBuildingUI(key, isEnable);

    public void SpawnMonster(string triggerKey)
    {
        // An unknown key adds no wave. No receive is sent from here either: the story hears of the
        // kills through CountFallen.
        if (TableAccess.GetTableStoryTriggerData(triggerKey) is not { } step) return;
        // The cast cuts the fraction off, so 3.9 becomes 3. INFI may stand anywhere in subKeys.
        MapData.SpawnDatas.Add(new MonsterSpawnData(step.detailKey, (int)step.dValue1, step.dValue2, step.subKeys.Contains(nameof(STORY_SUB_KEY.INFI), StringComparison.Ordinal), step.subKey2));
        // The pattern fits a handle that is null as well as one that has run out, so a wave added
        // later gets a new routine.
        if (_monsterSpawnHandle is not { IsRunning: true }) _monsterSpawnHandle = StartRoutine(CorWaves(MapData));
    }

    public void SpawnResource(string key)
    {
        // Matches a part of EventKey, not the whole: a key ending in 1 also finds the spawner
        // whose key goes on to 10.
        foreach (var spawner in MapData.Spawners.OfType<ResourceSpawner>().Where(spawner => spawner.EventKey.Contains(key, StringComparison.Ordinal))) spawner.OnSpawnStoryResource();
    }

    /// <summary>
    /// Heroes are looked up before monsters; if neither has the key, nothing is said.
    /// </summary>
    public void OnStorySmallTalk(string unitKey, string dialog) => (UnitManager.Instance.FindHero(unitKey) ?? MapData.GetMonsterActor(unitKey))?.StorySmallTalk(dialog);

    internal LogData LogOf(string log, string outcome) =>
        LogData.Create(log).Add(ParameterKey.PLAY_CAT, ParameterValue.STORY).Add(ParameterKey.PWIN, outcome).Add(ParameterKey.PLAY_ID, Key);

    private static void Receive() => GameStateManager.Send(EventMessageKeys.STORY_TRIGGER_RECEIVE);

    /// <summary>Their clocks stand while the player doesn't steer.</summary>
    private static IEnumerator CorWaves(StoryDungeonMapData map)
    {
        while (map.SpawnDatas.Count > 0)
        {
            while (!Party.Control) yield return null;
            // Reverse copies the list before the first step, so a wave added during the loop
            // doesn't break it and has its turn on the next frame. The newest waves come first.
            foreach (var waves in Enumerable.Reverse(map.SpawnDatas))
            {
                if (waves.IsSpawnable())
                {
                    foreach (var spawner in map.Spawners.OfType<MonsterSpawner>()) spawner.OnStartStorySpawn(waves.spawnerKey, waves.isInfi, waves.matKey);
                    waves.OnSpawn();
                }
                // Advanced after the check, so a new entry is tested once with its starting tick.
                waves.tick += Clock.Delta;
            }
            // Taken out only after the walk. Once the list is empty the routine ends by itself.
            map.SpawnDatas.RemoveAll(static waves => waves.IsSpawnEnd());
            yield return null;
        }
    }

    private void CreateNPC(string name, Vector2 place, bool isNav)
    {
        if (PoolManager.ActorPool.Spawn<NPCActor>(name, Ground, place) is not { } npc) return;
        npc.SetIdle();
        MapData.NpcActors.Add(npc);
        // An actor from the pool may already carry a Walker, so one is added only if none is
        // found.
        if (isNav) (npc.Get<Walker>() ?? npc.Object.Add<Walker>()).Warp(place);
    }

    private void CreateBuilding(string key, Vector2 place, bool isEnable)
    {
        // The table is asked first, so that an unknown key takes no actor from the pool.
        if (TableAccess.GetTableWorldBuildingData(key) is null || PoolManager.ActorPool.Spawn<BaseBuildingActor>(Ground, place) is not { } site) return;
        site.Initialize(key, 0);
        MapData.BaseBuildingActors.Add(site);
        OnEnableBuildingUI(key, isEnable);
    }
}
