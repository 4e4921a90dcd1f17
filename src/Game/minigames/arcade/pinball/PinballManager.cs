/*
 * Counts the hits on the bumpers and walls of one ball and passes on what matters to its
 * listeners. Init wires the pockets, bumpers and ball to the handlers here and ends in ResetGame,
 * which has to run again before each further ball to clear the count. _bounceCount and the ball's
 * IsRolling decide whether a contact still counts.
 */
namespace Tovrin;

/// <summary>The table. It turns what the ball touches into three events: a hit that scores, the bonus at the limit, and the goal.</summary>
public sealed class PinballManager : MonoSingletonWithCreate<PinballManager>
{
    public const string PrefabPath = "Prefab/World/Arcade/PinballGround";
    public const int MaxBounce = 10;

    /// <summary>Contacts that come closer together than this are one hit.</summary>
    private const double BurstSeconds = 0.05;

    private List<SceneObject> LightObjects = [];
    private SceneObject LockObj = null!;
    private List<BallBounce> ballBounces = [];
    private List<BallBounce> BouncesWall = [];
    private int _bounceCount;
    /// <summary>
    /// Negative infinity after a reset, so the first hit passes the burst test whatever the clock
    /// says.
    /// </summary>
    private double _lastHit;

    public event Action<Vector2>? OnGetScoreHandler;

    public event Action<Vector2>? OnGetBonusHandler;

    /// <summary>The pocket's multiplier, its place and its number. Once for each ball.</summary>
    public event Action<int, Vector2, int>? OnGetGoalHandler;

    public WorldCamera Camera { get; set; } = null!;

    public PinballBall ball { get; set; } = null!;

    public List<PinballGoal> goals { get; set; } = [];

    public IReadOnlyList<BallBounce> Bumpers => ballBounces;

    /// <summary>
    /// Meant for one call for each table: a second would subscribe the handlers twice.
    /// </summary>
    public void Init()
    {
        foreach (var (i, goal) in goals.Index())
        {
            goal.SetWeight(UtilDunmere.DefineInt("Define_PINBALL_GOAL_WEIGHT_VALUE", i), i);
            goal.OnEnterEventHandler += OnEnterBall;
        }
        foreach (var bumper in ballBounces.Concat(BouncesWall)) bumper.OnEnterBounceHandler += OnEnterBounce;
        ball.Init(Object);
        ball.OnGetBonusHandler += OnBallEnter;
        ResetGame();
    }

    public void ResetGame()
    {
        (_bounceCount, _lastHit) = (0, double.NegativeInfinity);
        LockObj.SetActive(false);
        LightObjects.ForEach(static light => light.SetActive(false));
        ballBounces.ForEach(static bumper => bumper.ResetObject());
        ball.ResetBall();
    }

    public void StartBall() => LightObjects.ForEach(static light => light.SetActive(true));

    /// <summary>
    /// BallBounce asks this before it raises its event, so the tenth hit still bulges and later
    /// ones do not.
    /// </summary>
    public bool IsMaxBounce() => _bounceCount >= MaxBounce;

    public void OnEnterBounce(Vector2 pos)
    {
        // Only a counted hit moves _lastHit. After a hit at 1.00 s, a contact at 1.03 s is dropped
        // and one at 1.06 s counts.
        if (Clock.Time - _lastHit < BurstSeconds || IsMaxBounce()) return;
        _lastHit = Clock.Time;
        _bounceCount++;
        LockObj.SetActive(true);
        OnGetScoreHandler?.Invoke(pos);
        ballBounces.ForEach(bumper => bumper.SetPrograss(_bounceCount));
        // The tenth hit has already scored above and now brings the bonus too, in that order.
        if (!IsMaxBounce()) return;
        ballBounces.ForEach(static bumper => bumper.SetLock());
        OnGetBonusHandler?.Invoke(pos);
    }

    public void OnEnterBall(int index, Vector2 pos, int Goalindex)
    {
        // Sink clears IsRolling, so a second touch of a pocket by the same ball ends here. The
        // index parameter is the multiplier; Goalindex is the place in goals.
        if (!ball.IsRolling) return;
        ball.Sink(goals[Goalindex].Object.LocalPosition);
        goals[Goalindex].Stretch();
        LockObj.SetActive(false);
        OnGetGoalHandler?.Invoke(index, pos, Goalindex);
    }

    /// <summary>
    /// The lock comes on at the gate or with the first counted hit, and goes off at the goal or a
    /// reset.
    /// </summary>
    private void OnBallEnter() => LockObj.SetActive(true);
}
