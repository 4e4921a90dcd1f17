namespace Tovrin;

/// <summary>The health of an actor, shown for a while after a hit, and as long as there is little left. Its owner returns it to the pool.</summary>
public class WorldUIHPBar : Component
{
    private const float Least = 0.001f;
    private Actor? _actor;
    private float _showTimer;
    private float _remainRate;
    private bool _isRunning;

    /// <summary>All that is seen of it.</summary>
    public SceneObject Gauge { get; set; } = null!;

    public Bar BarImg { get; set; } = null!;

    /// <summary>Lags behind the bar: what the last hits took.</summary>
    public Bar Loss { get; set; } = null!;

    /// <summary>Lies behind the bar and reaches beyond it by the shield.</summary>
    public Bar Shield { get; set; } = null!;

    public bool IsShown => Gauge.IsSwitchedOn;

    /// <summary>A change of field takes all bars back to the pool, and doesn't tell their owners.</summary>
    public bool BelongsTo(Actor? actor) => _actor is not null && _actor == actor;

    public virtual void SetTransform(Actor act)
    {
        _actor = act;
        // Who can't tell green from red sees the light frame.
        (BarImg.Color, Loss.Back) = act.Team == TEAM.PLAYER
            ? (ColorSet.HP_GREEN, ResourceManager.GetSprite("bar-back"))
            : (ColorSet.HP_RED, ResourceManager.GetSprite("bar-back-foe"));
        Get<WorldMark>()!.Target = act.UI?.Object ?? act.Object;
        Loss.Value = 1;
    }

    /// <param name="showConst">It stays, a little higher: buildings under attack.</param>
    public void SetValue(bool showConst)
    {
        if (_actor is null) return;
        Fill(_actor);
        Get<WorldMark>()!.Above = showConst ? Vector2.UnitY : Vector2.Zero;
        Gauge.SetActive(true);
        if (showConst || _isRunning) return;
        _showTimer = UtilDunmere.Define("Define_HP_BAR_REMAIN_TIME");
        _remainRate = UtilDunmere.Define("Define_HP_BAR_REMAIN_RATE");
        _isRunning = true;
    }

    private void Fill(Actor actor)
    {
        BarImg.Value = actor.GetHPRate();
        Shield.Value = actor.GetShieldRate() is > Least and var shield ? BarImg.Value + shield : 0;
        Loss.Value = MathF.Max(BarImg.Value, Loss.Value - (0.6f * Clock.Delta));
    }

    protected override void OnStep()
    {
        if (!_isRunning) return;
        if (!_actor.Exists() || _actor.IsDead() || BarImg.Value < Least || (BarImg.Value >= _remainRate && _showTimer <= 0))
        {
            EndRun();
            return;
        }
        Fill(_actor);
        _showTimer -= Clock.Delta;
        // Its unit may sleep with its chunk, or be on its way through the air.
        Gauge.SetActive(_actor.Body?.IsActive != false);
    }

    protected override void OnSwitchedOff()
    {
        EndRun();
        if (!Object.IsSwitchedOn) _actor = null;
    }

    private void EndRun()
    {
        (_isRunning, _showTimer) = (false, 0);
        Gauge.SetActive(false);
    }
}
