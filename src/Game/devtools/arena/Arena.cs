using System.Collections;

namespace Tovrin;

/// <summary>
/// A fight set up by hand: on an empty floor without map or screen. It runs its monsters' behaviour itself, as a spawner would.
/// </summary>
public sealed class Arena : Component
{
    private static readonly Wait Tick = Wait.Seconds(UnitManager.BT_TIME);

    /// <summary>Those that stand or lie in it.</summary>
    public List<UnitActor> Monsters { get; } = [];

    public static List<UnitActor> Heroes => UnitManager.Instance.HeroUnits;

    public bool IsDecided => Heroes.TrueForAll(static hero => hero.IsDead()) || Monsters.TrueForAll(static monster => monster.IsDead());

    /// <summary>Begins a new player's game that has nothing but a floor. The caller resets the holders before, and the source of chance after.</summary>
    public static Arena Open(int seed)
    {
        WorldScene.Prepare();
        Chance.Source = new Random(seed);
        SampleGame.NewPlayer();
        // Not at the origin: an order to walk there means stop.
        Assets.Load<Prefab>("Prefab/World/" + ConstValue.HERO_MANAGER)!.Create().Position = new Vector2(50, 50);
        new SceneObject(nameof(MapManager)).Add<MapManager>();
        new SceneObject(nameof(UnitManager)).Add<UnitManager>().Initialize();
        SkillSystem.Instance.Initialize();
        HeroManager.Instance.Control = true;
        var arena = new SceneObject(nameof(Arena)) { LocalPosition = HeroManager.Instance.Object.Position }.Add<Arena>();
        arena.StartRoutine(arena.CorThink());
        return arena;
    }

    /// <param name="place">From the middle of the arena.</param>
    public UnitActor AddHero(string key, int level, Vector2 place)
    {
        var hero = UnitManager.Instance.CreateHero(RowOf(key).Key, level: level)!;
        hero.WarpPosition(Object.Position + place);
        HeroManager.Instance.AddHero(hero);
        UnitManager.Instance.LeaderHero = Heroes[0];
        return hero;
    }

    public UnitActor AddMonster(string key, int level, Vector2 place)
    {
        var row = RowOf(key);
        var monster = UnitActor.Spawn(row, Object, Object.Position + place, TEAM.ENEMY, level)!;
        monster.SetElite(row.TableUnitStatData?.eliteType ?? ELITE_TYPE.NORMAL);
        if (!Monsters.Contains(monster)) Monsters.Add(monster);
        return monster;
    }

    /// <summary>The party below, the monsters above, all awake to each other.</summary>
    public void Muster(MatchUp match)
    {
        for (var i = 0; i < match.Heroes.Count; i++) AddHero(match.Heroes[i], match.HeroLevel, new Vector2(-1, -2) + Spiral(i));
        var middle = new Vector2(1, 2 + (0.5f * MathF.Sqrt(match.Monsters.Count)));
        for (var i = 0; i < match.Monsters.Count; i++)
            AddMonster(match.Monsters[i], match.MonsterLevel, middle + Spiral(i)).AddUnitData.SetStat(UNIT_STAT.DETECT_UNIT_RANGE, 30);
    }

    /// <summary>Places with room between them, from the middle outwards.</summary>
    public static Vector2 Spiral(int index) => new Vector2(0.9f * MathF.Sqrt(index), 0).Turned(index * 137.5f);

    /// <summary>By its key, or by the name of its figure: "Wick", "GreyLint".</summary>
    private static TableUnitData RowOf(string name) => TableAccess.GetTableUnitData(name)
        ?? TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).FirstOrDefault(row => row.prefab.EndsWith("_" + name, StringComparison.Ordinal))
        ?? throw new InvalidDataException($"Table Unit has no row or figure {name}");

    private IEnumerator CorThink()
    {
        while (true)
        {
            for (var i = 0; i < Monsters.Count && HeroManager.Instance.Control; i++)
                if (Monsters[i].IsActive) Monsters[i].Think();
            yield return Tick;
        }
    }
}
