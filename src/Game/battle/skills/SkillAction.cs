namespace Tovrin;

/// <summary>One action of a skill: where it happens, whom it reaches, how strong it is, and the effect that it hands this to.</summary>
public sealed partial class SkillAction
{
    public List<Actor> TargetActors { get; } = [];

    public Vector2 Origin { get; private set; }
}
