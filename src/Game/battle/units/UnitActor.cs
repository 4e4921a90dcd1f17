namespace Tovrin;

/// <summary>A fighting unit: a hero of the party, a monster, a boss, or a figure in a preview. One file for each concern.</summary>
public partial class UnitActor : Actor
{
    /// <summary>The base block: tables, levels, the player's progress.</summary>
    public UnitData UnitData;

    /// <summary>The additive block: timed buffs, shields, crowd control.</summary>
    public UnitData AddUnitData;

    protected UNIT_STATE _currentState;
    private ActorSkill? _currentSkill;
    private long _evasionFrame = -1;
    protected Vector2 _basePosition;
    protected readonly List<ActorSkill> _skills = [];
    protected TableUnitStatData? _tableUnitStatData;
    protected TableUnitSkillData? _tableUnitSkillData;
    protected TableSkillGroupData? _tableSkillGroupData;
    protected readonly Dictionary<UNIT_STAT, LevelStatData> _passiveStatDatas = [];
    protected readonly List<CCData> _ccDatas = [];
    protected readonly Dictionary<CC_TYPE, EffectActor> _ccEffectActors = [];

    /// <summary>The row of its key; there from <see cref="Actor.Initialize"/> on.</summary>
    public TableUnitData TableUnitData { get; protected set; } = null!;

    public GroundShadow? Shadow { get; set; }

    public UnitBody? UnitBody { get; protected set; }

    /// <summary>What the unit is about to use or is using. Letting go of it takes its marks off the ground.</summary>
    public ActorSkill? CurrentSkill
    {
        get => _currentSkill;
        set
        {
            if (value is null) _currentSkill?.DespawnRange();
            _currentSkill = value;
        }
    }

    public float IdleTimer { get; set; }

    public float WaitRunTimer { get; set; }

    public bool IsFirstWait { get; set; }

    public bool IsRun { get; set; }

    public Vector2 RandomMoveDir { get; set; }

    /// <summary>Hits miss; that lasts for the rest of the frame.</summary>
    public bool Evasion
    {
        get => _evasionFrame == Clock.Frame;
        set => _evasionFrame = value ? Clock.Frame : -1;
    }

    public UnitData TotalStat => UnitData + AddUnitData;
}
