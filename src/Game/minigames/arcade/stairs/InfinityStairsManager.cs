/*
 * Drives a run. Initialize puts up the field and starts it; BtnDown passes a press to the player,
 * whose Climb calls back into StairMove, where the step is checked against Stairs, shown on the
 * field and scored. A wrong step or an empty gauge starts GameOver, which offers one revival per
 * run and otherwise goes on to EndGame. isGameOver and IsStartElevator decide whether a press
 * counts. A gold run begins with a stretch that climbs by itself.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A run on the stairs, from the first step to the fall. It lives in the game's view.</summary>
public sealed partial class InfinityStairsManager : MonoSingletonWithCreate<InfinityStairsManager>
{
    public const float CameraMagin = -1000;

    /// <summary>
    /// Steps the lift takes in a gold run. It is more than the ring's 30 stairs, so the player's
    /// index wraps round on the way.
    /// </summary>
    private const int elevatorCount = 40;
    private const float increaseRate = 1.2e-4f;

    private TimeGaugeBar gauge = null!;
    private Label txtScore = null!;
    private Label txtBest = null!;
    private SceneObject Tutorial = null!;
    private ArcadePause Pause = null!;
    private StairsField? _field;
    private EventData _eventData = null!;
    private StairsType _stairsType;
    /// <summary>
    /// IsResurrection is true while the run's one revival is unused. IsLeft keeps the side of the
    /// last step, so that a wrong one can be taken back.
    /// </summary>
    private bool IsResurrection, IsStartElevator, IsLeft;

    /// <summary>A right click on the field works it, too.</summary>
    public PressButton changeDirButton { get; set; } = null!;

    public Staircase Stairs { get; private set; } = null!;

    public TimeGauge Gauge { get; } = NewGauge();

    public int score { get; private set; }

    public int BestScore { get; private set; }

    public bool isGameOver { get; private set; } = true;

    public InfinityStairsPlayer player => Field.player;

    /// <summary>A press would count.</summary>
    public bool IsClimbing => !isGameOver && !IsStartElevator;

    private StairsField Field => _field!;

    /// <summary>
    /// Reads the best score from the record once; after that CorEnd keeps it up to date. The field
    /// must exist before the restart, which lays the stairs out on it.
    /// </summary>
    public void Initialize(EventData data, int type)
    {
        (_eventData, _stairsType, BestScore) = (data, (StairsType)type, (int)data.ERank.Score);
        _field = Util.LoadInstantiate<StairsField>(StairsField.PrefabPath, null);
        Field.Object.Position = new Vector2(CameraMagin);
        Pause.IsInPlay = () => IsClimbing;
        CorRestartGame();
    }

    public static TimeGauge NewGauge() => new(increaseRate, Clock.StepSeconds);

    /// <param name="isChange">He turns before he steps.</param>
    public void BtnDown(bool isChange)
    {
        if (!IsClimbing || Pause.IsOn) return;
        // The first press sets the gauge running, in a new run as after a revival.
        Gauge.IsRunning = true;
        SoundManager.OnPlay("SOUND_EVENT_JUMP_0000");
        player.Climb(isChange);
    }

    /// <returns>False when the step was not taken, or went into the air.</returns>
    public bool StairMove(int stairIndex, bool isChange, bool isleft)
    {
        if (isGameOver) return false;
        Tutorial.SetActive(false);
        IsLeft = isleft;
        // Step shifts the stairs even when the step is wrong. The field therefore follows before
        // isGood is looked at, and SetResurrection has to undo both.
        var isGood = Stairs.Step(stairIndex, isChange, isleft);
        Field.Follow(Stairs, Staircase.ShiftOf(isleft));
        // During the lift the house already sinks in one long move, started by StartElevator.
        if (!IsStartElevator) Field.LowerYPosition();
        if (!isGood)
        {
            StartRoutine(GameOver(isClick: true));
            return false;
        }
        Field.Dip(stairIndex);
        Gauge.Add();
        gauge.Blink();
        // Steps in the lift fill the gauge but don't score; StartElevator sets the score at the
        // end.
        if (IsStartElevator) return true;
        txtScore.Text = $"{++score}";
        // Sounds on the one step that passes the old best: with a best of 120, at 121. A first
        // run, with a best of 0, stays silent.
        if (BestScore > 0 && score == BestScore + 1) SoundManager.OnPlay("SOUND_ETC_0002");
        return true;
    }

    protected override void OnStep()
    {
        // A pause stops the drain, while the gauge is still drawn below.
        if (!Pause.IsOn) Gauge.Drain(Clock.Delta + Clock.Missed, score);
        gauge.Show(Gauge);
        if (Gauge.IsEmpty) StartRoutine(GameOver(isClick: false));
    }

    protected override void OnDestroyed()
    {
        // The field was made by Initialize and goes with the run. It is null if Initialize never
        // ran.
        _field.OrNull()?.Object.Destroy();
        base.OnDestroyed();
    }

    private void CorRestartGame()
    {
        RunFare.Keep();
        (Stairs, score, IsResurrection) = (new Staircase(), 0, true);
        Field.Restart(Stairs);
        GameOverPopup.SetActive(false);
        Resume();
        // Comes after Resume, because StairMove refuses every step while isGameOver is set.
        if (_stairsType == StairsType.GOLD) StartRoutine(StartElevator());
    }

    /// <summary>
    /// Shared by a new run and a revival. It leaves the score alone, so a revived run goes on from
    /// where he fell.
    /// </summary>
    private void Resume()
    {
        isGameOver = false;
        Gauge.Reset();
        Tutorial.SetActive(true);
        RefreshUI();
    }

    private IEnumerator StartElevator()
    {
        IsStartElevator = true;
        Field.Elevator.SetActive(true);
        // The house sinks by 40 in 0.24 seconds, as far as 40 ordinary steps could lower it one at
        // a time.
        Field.LowerYPosition(elevatorCount, elevatorCount * 0.006f);
        for (var i = 0; i < elevatorCount; i++)
        {
            // Takes the turn the next stair asks for, so each of these steps is good.
            player.Climb(Stairs.IsChangeDir[player.stairIndex]);
            yield return Wait.Seconds(0.02);
        }
        Field.Elevator.SetActive(false);
        IsStartElevator = false;
        // Half the old best, but at least 100: a best of 350 gives 175, a best of 120 gives 100.
        score = Logic_Infinity.ElevatorScore(BestScore);
        RefreshUI();
    }

    /// <param name="isClick">By a wrong step; otherwise the time is up.</param>
    private IEnumerator GameOver(bool isClick)
    {
        Fall();
        player.DeathAnimation();
        yield return Wait.Seconds(0.5);
        player.PlayerdeathMove();
        yield return Wait.Seconds(1);
        // If he has left during the waits, neither the offer nor the result may open.
        if (isExit) yield break;
        if (!IsResurrection) EndGame();
        else UIStateManager.Send(EventMessageKeys.OpenResurrectionInfinityPopup, UIResurrectionInfinityPopupParam.Create(FIELD_TYPE.EVENT_INFINITY, BestScore, score, revives =>
        {
            if (revives) SetResurrection(isClick);
            else EndGame();
        }));
    }

    /// <summary>
    /// The payment is forgotten along with the old run. Otherwise a successful one from last time
    /// would make Book take this run as paid.
    /// </summary>
    private void Fall() => (Gauge.IsRunning, isGameOver, _isOwed, _payment) = (false, true, true, null);

    private void SetResurrection(bool isClick)
    {
        // The revival is used up, and nothing is owed until he falls again.
        IsResurrection = _isOwed = false;
        // Only a wrong step has left the stairs shifted under him. When the time ran out he was
        // still on a good stair, and there is nothing to take back.
        if (isClick)
        {
            Stairs.TakeBack(IsLeft);
            Field.Follow(Stairs, -Staircase.ShiftOf(IsLeft));
        }
        player.PlayIdle(isRotate: false);
        Resume();
    }
}
