namespace Tovrin;

/// <summary>What fights read of a run through the abyss, and tell it.</summary>
public partial class AbyssSystem : DungeonSystem
{
    public ABYSS_TYPE AbyssType { get; protected set; }

    public int Level { get; protected set; }

    public float HpRate { get; protected set; }

    public float DmgRate { get; protected set; }

    /// <summary>The party did something that fills the season's gauge, to a monster of some grade.</summary>
    public event Action<CONDITION_TYPE, ELITE_TYPE>? Counted;

    public void Count(CONDITION_TYPE type, ELITE_TYPE elite) => Counted?.Invoke(type, elite);
}
