namespace Tovrin;

/// <summary>Owns the content modes and runs one at a time. Here stand the modes, and what the rest of the game asks of the running one.</summary>
public partial class DungeonManager : MonoSingletonWithCreateDontDestory<DungeonManager>
{
    private static readonly Held<DungeonSystem?> Running = new(() => null);

    /// <summary>The modes that can be played. When several are due, they open in this order.</summary>
    private static readonly Dictionary<FIELD_TYPE, Func<DungeonSystem>> Makers = new()
    {
        [FIELD_TYPE.NORMAL] = static () => new NormalSystem(),
        [FIELD_TYPE.TOWER] = static () => new TowerSystem(),
        [FIELD_TYPE.DIMENSION] = static () => new DimensionSystem(),
        [FIELD_TYPE.GOLD] = static () => new GoldSystem(),
        [FIELD_TYPE.DEFENCE] = static () => new DefenceSystem(),
        [FIELD_TYPE.RAID] = static () => new RaidSystem(),
        [FIELD_TYPE.RUINS] = static () => new RuinsSystem(),
        [FIELD_TYPE.BOSSHUNT] = static () => new BossHuntSystem(),
        [FIELD_TYPE.RUNE] = static () => new RuneSystem(),
        [FIELD_TYPE.FIELD] = static () => new FieldSystem(),
        [FIELD_TYPE.EVENT] = static () => new EventDSystem(),
        [FIELD_TYPE.EVENT_TOWER] = static () => new EventTowerSystem(),
        [FIELD_TYPE.DPS] = static () => new DPSSystem(),
        [FIELD_TYPE.STORY] = static () => new StorySystem(),
        [FIELD_TYPE.ABYSS] = static () => new AbyssSystem(),
    };

    private readonly Dictionary<FIELD_TYPE, DungeonSystem> _dungeonDic = [];

    internal static IEnumerable<FIELD_TYPE> Modes => Makers.Keys;

    /// <summary>The popups in which a run is started.</summary>
    internal static IEnumerable<PopupRoute> Entrances =>
        Modes.Select(static mode => ModeOf(mode)?.Door).OfType<string>().Append(EventMessageKeys.OpenBonfirePopup).Distinct().Select(PopupRoutes.Find).OfType<PopupRoute>();

    /// <summary>None in the world.</summary>
    public static DungeonSystem? CurrentSystem { get => Running.Value; internal set => Running.Value = value; }

    public static DefenceSystem? DefenceSystem => CurrentSystem as DefenceSystem;

    public static RaidSystem? RaidSystem => CurrentSystem as RaidSystem;

    public static RuinsSystem? RuinsSystem => CurrentSystem as RuinsSystem;

    public static AbyssSystem? AbyssSystem => CurrentSystem as AbyssSystem;

    public static FIELD_TYPE FieldType => CurrentSystem?.FieldType ?? FIELD_TYPE.NONE;

    public static bool IsEnd => CurrentSystem?.IsEnd ?? true;

    /// <summary>The party is in a mode whose run has not begun yet.</summary>
    public static bool IsEntering => CurrentSystem is { IsEnd: false } && !Instance.isCompleteLoading && !Maps.IsWorld;

    /// <summary>The number of the run's last map.</summary>
    public static int EndDist => CurrentSystem?.LastRoom ?? 0;

    /// <summary>Where the party left the world.</summary>
    public Vector2 ReturnPos { get; set; }

    public bool isCompleteLoading { get; private set; }

    public DungeonMapData? CurrentMapData => CurrentSystem?.CurrentMapData;

    /// <summary>The companion that follows the party through the abyss.</summary>
    public UnitActor? Pet => AbyssSystem?.pet;

    public bool HasGlobalCondiSkillSystem => Pet is not null;

    private static HeroManager Party => HeroManager.Instance;

    private static UnitManager Units => UnitManager.Instance;

    private static MapManager Maps => MapManager.Instance;

    private static UIWorldMainView Hud => UIManager.Instance.MainView;

    public void Initialize()
    {
        foreach (var fieldType in Modes) GetDungeonSystem(fieldType);
    }

    internal void Register(DungeonSystem system) => _dungeonDic[system.FieldType] = system;

    public DungeonSystem? GetDungeonSystem(FIELD_TYPE fieldType)
    {
        if (_dungeonDic.TryGetValue(fieldType, out var known)) return known;
        if (!Makers.TryGetValue(fieldType, out var make)) return null;
        var (holder, system) = (new SceneObject($"{fieldType}_System"), make());
        holder.SetParent(Object);
        holder.Add(system);
        system.InitDungeon(fieldType);
        Register(system);
        return system;
    }

    /// <summary>What is played in a kind of field; none in the world.</summary>
    public static DungeonSystem? ModeOf(FIELD_TYPE fieldType) => Makers.ContainsKey(fieldType) ? Instance.GetDungeonSystem(fieldType) : null;

    public static LevelDesignSave GetLevelData(int index) => CurrentSystem?.GetLevelData(index) ?? throw new InvalidDataException($"The run has no map {index}");

    /// <summary>False where only a won run pays.</summary>
    public static bool IsInstantGet() => CurrentSystem is not { PaysAtOnce: false };

    /// <summary>The mode counts kills that follow each other quickly.</summary>
    public static bool IsConsecutiveKill() => CurrentSystem is { CountsStreaks: true };

    /// <summary>The party is beamed there from the world.</summary>
    public static bool TeleportAnim() => CurrentSystem is { BeamsIn: true };

    /// <summary>Whether a boss waits on this map of the run.</summary>
    public static bool IsBoss(int current) => CurrentSystem?.HasBossIn(current) ?? current == 0;

    public void OnEvent(EventMessage msg)
    {
        if (msg.Msg == EventMessageKeys.OnActiveGlobalCondiSkill) OnActiveCondiSkill();
        else if (msg.Msg == EventMessageKeys.OnRefreshGlobalCondiSkill) OnRefreshCondiSkill();
        else CurrentSystem?.OnEvent(msg);
    }

    /// <summary>Presses one of the skill buttons that the run has collected.</summary>
    public void UseRandomSkillItem() => Hud.UIGlobalSkill.SkillItems.Random()?.OnClickItem();

    public void OnActiveCondiSkill()
    {
        if (HasGlobalCondiSkillSystem) AbyssSystem?.OnActiveGlobalCondiSkill();
    }

    public void OnRefreshCondiSkill()
    {
        if (HasGlobalCondiSkillSystem) AbyssSystem?.OnRefreshUICondiSkill();
    }

    public static void AddCondiValue(CONDITION_TYPE type, ELITE_TYPE eType) => AbyssSystem?.globalCondiSKill?.AddCondiValue(type, eType == ELITE_TYPE.BOSS);

    public static void AddCondiValue(CC_TYPE type, ELITE_TYPE eType) => AbyssSystem?.globalCondiSKill?.AddCondiValue(type, eType == ELITE_TYPE.BOSS);
}
