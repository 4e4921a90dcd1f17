namespace Tovrin;

/// <summary>A pocket, which multiplies the points of the ball that falls into it.</summary>
public sealed class PinballGoal : Component
{
    private SceneObject Sock = null!;
    private int _index;

    /// <summary>The multiplier, the pocket's place and its number.</summary>
    public event Action<int, Vector2, int>? OnEnterEventHandler;

    public int Weight { get; private set; } = 1;

    protected override void OnCreated() => Get<BallShape>()!.Touched = () => OnEnterEventHandler?.Invoke(Weight, Object.Position, _index);

    public void SetWeight(int weight, int GoalIndex) => (Weight, _index) = (weight, GoalIndex);

    public void Stretch()
    {
        Tween.StopAll(Sock, finish: true);
        Tween.Scale(Sock, Sock.LocalScale * new Vector2(0.9f, 1.25f), 0.14f).Repeat(4, backAndForth: true);
    }
}
