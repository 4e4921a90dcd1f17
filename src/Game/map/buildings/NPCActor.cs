namespace Tovrin;

/// <summary>A figure that stands about and doesn't fight.</summary>
public sealed class NPCActor : Component
{
    public Animator Animator { get; set; } = null!;

    public SceneObject Center { get; set; } = null!;

    /// <summary>Whose clips it plays.</summary>
    public string Model { get; set; } = "";

    protected override void OnCreated()
    {
        Animator.UseModel(Model);
        Animator.SetClip("Active", Animator.ClipOf("Active") ?? Animator.ClipOf("Cast"));
    }

    protected override void OnSwitchedOn() => SetIdle();

    public void SetIdle() => Animator.Play(Animator.Idle);

    /// <summary>Its pictures look to the left.</summary>
    public void SetWalking(Vector2 goal)
    {
        Animator.Play(Animator.Move);
        Object.LocalScale = new Vector2(goal.X > Object.Position.X ? -1 : 1, 1);
    }

    public void SetActive() => Animator.Play("Active");
}
