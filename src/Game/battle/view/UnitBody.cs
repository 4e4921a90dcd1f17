namespace Tovrin;

/// <summary>The body of a fighting unit: it walks, turns, flashes when hit, and shows grades, frost and tools.</summary>
public abstract partial class UnitBody : ActorBody
{
    public Action<float>? OnEvent { get; set; }

    public Action? OnEndEvent { get; set; }

    public Action? OnDeadEvent { get; set; }

    /// <summary>The attack animation now applied: 0 default skill, 1 gathering, 2 skill A, 3 skill B; -1 after a change by name.</summary>
    public int currentIndex { get; protected set; } = -1;

    public SceneObject? GatherGo { get; set; }

    public SpriteRenderer? GatherToolImg { get; set; }

    public Walker? NavAgent { get; set; }

    /// <summary>The sign of the object's x scale gives the side it faces; art faces left.</summary>
    public float Scale { get; set; } = 1;

    public bool ConstDir { get; set; }

    public string SkinKey { get; protected set; } = "";

    public string AnimKey { get; set; } = "";

    public Vector2 MoveDir { get; protected set; }

    public float MoveDist { get; protected set; }
}
