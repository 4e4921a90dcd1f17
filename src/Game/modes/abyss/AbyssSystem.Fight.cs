namespace Tovrin;

/// <summary>What fights read of a run through the abyss, and tell it.</summary>
public partial class AbyssSystem : DungeonSystem
{
    public ABYSS_TYPE AbyssType { get; protected set; }

    public TableAbyssDungeonInfoData? AbyssDungeonInfoData { get; protected set; }

    public int DiffLevel { get; protected set; }

    /// <summary>The companion that follows the party.</summary>
    public UnitActor? pet { get; protected set; }

    /// <summary>The party did something that fills the season's gauge, to a monster of some grade.</summary>
    public event Action<CONDITION_TYPE, ELITE_TYPE>? Counted;

    public void Count(CONDITION_TYPE type, ELITE_TYPE elite) => Counted?.Invoke(type, elite);

    /// <summary>The pet is to use its skill.</summary>
    public virtual void OnActiveGlobalCondiSkill() { }

    public virtual void OnRefreshUICondiSkill() { }
}
