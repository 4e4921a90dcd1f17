namespace Tovrin;

/// <summary>What is seen of the stairs: the treads, which glide after the rules, and the house behind them, which sinks more slowly.</summary>
public sealed class StairsField : Component
{
    public const string PrefabPath = "Prefab/World/Arcade/StairsField";

    private const float GlideSeconds = 0.06f;
    private const int FirstCloud = 2;
    private const float CloudGone = 15;

    private SceneObject Flight = null!;
    private SceneObject Floor = null!;
    private SceneObject Background = null!;
    private List<SpriteRenderer> stairs = [];
    private List<InfinityCloud> _clouds = [];
    private Vector2 _floorHome, _backgroundHome;
    private int CloudCount;

    public InfinityStairsPlayer player { get; set; } = null!;

    public SceneObject Elevator { get; set; } = null!;

    public List<Sprite> StairsSprites { get; set; } = [];

    protected override void OnCreated() => (_floorHome, _backgroundHome) = (Floor.LocalPosition, Background.LocalPosition);

    public void Restart(Staircase staircase)
    {
        Tween.StopAll(Background);
        (Floor.LocalPosition, Background.LocalPosition, CloudCount) = (_floorHome, _backgroundHome, 0);
        foreach (var stair in stairs) stair.Sprite = StairsSprites.Random();
        foreach (var cloud in _clouds) cloud.Appear(FirstCloud + CloudCount++);
        player.Restart();
        Follow(staircase, Vector2.Zero);
    }

    /// <param name="shift">How far the stairs have just moved.</param>
    public void Follow(Staircase staircase, Vector2 shift)
    {
        foreach (var (stair, place) in stairs.Zip(staircase.Places)) stair.Object.LocalPosition = place;
        Floor.LocalPosition += shift;
        Tween.StopAll(Flight);
        Flight.LocalPosition -= shift;
        Tween.Move(Flight, Vector2.Zero, GlideSeconds);
    }

    /// <summary>The tread gives way under his weight.</summary>
    public void Dip(int stair) => Tween.Value(-0.22f, 0, 0.2f, lift => stairs[stair].Lift = lift, this).With(Ease.OutBack);

    /// <summary>Does nothing while the house still sinks from the last time.</summary>
    public void LowerYPosition(float by = 1, float seconds = 0.5f)
    {
        if (!Tween.IsMoving(Background)) Tween.Move(Background, Background.LocalPosition - new Vector2(0, by), seconds).With(Ease.Linear).OnEnd(MakeCloud);
    }

    private void MakeCloud()
    {
        var lowest = _clouds[0];
        if (lowest.Object.Position.Y >= Object.Position.Y - CloudGone) return;
        _clouds.RemoveAt(0);
        _clouds.Add(lowest);
        lowest.Appear(FirstCloud + CloudCount++);
    }
}
