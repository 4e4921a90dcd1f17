namespace Tovrin;

/// <summary>A content mode while it runs, as far as the fight needs to know it.</summary>
public abstract partial class DungeonSystem : Component
{
    public bool IsEnd { get; protected set; }

    public TableDungeonData? TableDungeonData { get; protected set; }

    /// <summary>Which of its maps the party is on, from 0.</summary>
    public int MapIndex { get; protected set; }

    /// <summary>Where the party enters that map.</summary>
    public Vector2 StartPosition { get; protected set; }

    /// <summary>The monsters on that map.</summary>
    public List<UnitActor> UnitActors { get; } = [];

    public virtual void AddCheckDeadCount() { }

    public virtual void OnHeroFallen(UnitActor hero) { }

    /// <summary>The health or the level of a boss whose bar stands at the top of the screen.</summary>
    public virtual void OnBossChanged(UnitActor boss) { }
}
