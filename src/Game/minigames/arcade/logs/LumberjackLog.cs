namespace Tovrin;

/// <summary>A piece of the coat stand, in its place or flying off.</summary>
public sealed class LumberjackLog : Component
{
    private const float FlightSeconds = 0.5f;

    private SpriteRenderer logSprite = null!;
    private SceneObject objTop = null!;
    private SceneObject LeftTreebranch = null!;
    private SceneObject RightTreebranch = null!;

    public List<Sprite> logSprites { get; set; } = [];

    /// <param name="number">Counted from the first log of the run; it keeps its grain as it comes down.</param>
    public void Show(int number, int branch, bool isTop)
    {
        logSprite.Sprite = logSprites[number * number / 2 % logSprites.Count];
        LeftTreebranch.SetActive(branch == LogRun.Left);
        RightTreebranch.SetActive(branch == LogRun.Right);
        objTop.SetActive(isTop);
    }

    /// <summary>Spins off, away from the side of the blow.</summary>
    public void MoveAndRotate(int side)
    {
        var away = side == LogRun.Right ? -1 : 1;
        Tween.StopAll(Object);
        (Object.LocalPosition, Object.LocalRotation) = (Vector2.Zero, 0);
        Object.SetActive(true);
        Tween.Rotate(Object, -720 * away, FlightSeconds).With(Ease.Linear);
        Tween.Move(Object, new Vector2(7 * away, Chance.Range(-2f, 2f)), FlightSeconds).OnEnd(() => Object.SetActive(false));
    }
}
