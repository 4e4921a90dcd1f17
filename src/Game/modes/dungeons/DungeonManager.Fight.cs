namespace Tovrin;

/// <summary>What fights ask of the running content mode. In the world none runs.</summary>
public partial class DungeonManager
{
    private static readonly Held<DungeonSystem?> Running = new(() => null);

    public static DungeonSystem? CurrentSystem { get => Running.Value; set => Running.Value = value; }

    public static RaidSystem? RaidSystem => CurrentSystem as RaidSystem;

    public static RuinsSystem? RuinsSystem => CurrentSystem as RuinsSystem;

    public static AbyssSystem? AbyssSystem => CurrentSystem as AbyssSystem;

    public static bool IsEnd => CurrentSystem?.IsEnd ?? true;

    /// <summary>The mode counts kills that follow each other quickly.</summary>
    public static bool IsConsecutiveKill() => CurrentSystem is not null && MapManager.Instance.CurrentField is FIELD_TYPE.NORMAL or FIELD_TYPE.RUNE or FIELD_TYPE.FIELD;

    /// <summary>False where only a won run pays.</summary>
    public static bool IsInstantGet() => CurrentSystem is null || MapManager.Instance.CurrentField is not (FIELD_TYPE.GOLD or FIELD_TYPE.FIELD);

    public static void AddCheckDeadCount() => CurrentSystem?.AddCheckDeadCount();

    public static void AddCondiValue(CONDITION_TYPE type, ELITE_TYPE elite) => AbyssSystem?.Count(type, elite);

    public static void AddCondiValue(CC_TYPE type, ELITE_TYPE elite)
    {
        CONDITION_TYPE? counted = type switch
        {
            CC_TYPE.BURN => CONDITION_TYPE.ADD_BURN,
            CC_TYPE.POISON => CONDITION_TYPE.ADD_POISON,
            CC_TYPE.FROSTBITE => CONDITION_TYPE.ADD_FROSTBITE,
            CC_TYPE.BLEEDING => CONDITION_TYPE.ADD_BLEEDING,
            _ => null,
        };
        if (counted is { } kind) AddCondiValue(kind, elite);
    }

    /// <summary>Monsters of one pack help each other: the nearest of those whom the others fight.</summary>
    public static Actor? GetNearTarget(UnitActor unit) => unit.Spawner?.ActorList
        .Where(other => !other.IsDead()).Select(other => other.Target).Where(target => target?.IsDead() == false)
        .MinBy(target => Vector2.DistanceSquared(target!.Object.Position, unit.Object.Position));
}
