/*
 * Draws the state of a LogRun with a fixed stack of logs, a figure beside it and a pool of flying
 * pieces. Show copies the run's present state and can be called each frame. Chop plays one blow
 * and expects the run to have taken it already, with the hook of the removed log passed in
 * separately. _chops ties the two together: it numbers the logs, so each keeps its look while it
 * moves down a place.
 */
namespace Tovrin;

/// <summary>What is seen of a <see cref="LogRun"/>: the coat stand, and Wick at its foot.</summary>
public sealed class LogField : Component
{
    public const string PrefabPath = "Prefab/World/Arcade/LogField";

    private const float LogHeight = 2.5f;

    private SceneObject Trunk = null!;
    private List<LumberjackLog> _lumberjackLogs = [];
    private List<LumberjackLog> _lumberjackEffect = [];
    private SpriteRenderer Figure = null!;
    private SceneObject FeverEffect = null!;
    private int _chops;

    public SceneObject Player { get; set; } = null!;

    private Animator anim => Figure.Get<Animator>()!;

    protected override void OnCreated()
    {
        anim.UseModel("Arcade_Wick");
        foreach (var (i, log) in _lumberjackLogs.Index()) log.Object.LocalPosition = new Vector2(0, i * LogHeight);
    }

    public void Show(LogRun run)
    {
        foreach (var (i, log) in _lumberjackLogs.Index())
        {
            log.Object.SetActive(i < run.Standing);
            // After a blow _chops is one higher, so the log at place 2 gets the number that place
            // 3 had before. The cap shows only once fewer logs stand than a full stack; with 4
            // standing it sits on the one at 3.
            log.Show(_chops + i, run.Branches[i], isTop: run.Standing < LogRun.LogCount && i == run.Standing - 1);
        }
        var isLeft = run.Side == LogRun.Left;
        // Only the sign of X changes, so the figure keeps its distance from the trunk on both
        // sides.
        Player.LocalPosition = Player.LocalPosition with { X = MathF.Abs(Player.LocalPosition.X) * (isLeft ? -1 : 1) };
        Figure.Mirrored = isLeft;
        FeverEffect.SetActive(run.IsFlaring && !run.IsOver);
        // Plays only when life and animation disagree. Calling it each frame therefore doesn't cut
        // off a blow, and a revived figure gets up from Die to Idle.
        if (run.IsDead != (anim.State == Animator.Die)) anim.Play(run.IsDead ? Animator.Die : Animator.Idle);
    }

    /// <param name="branch">The hook of the log that was cut out.</param>
    public void Chop(LogRun run, int branch)
    {
        // Pieces are reused in turn: with 4 of them, the fifth blow takes the first again, even if
        // it is still flying.
        var piece = _lumberjackEffect[_chops % _lumberjackEffect.Count];
        piece.Show(_chops++, branch, isTop: run.IsCleared);
        piece.MoveAndRotate(run.Side);
        anim.Play(Animator.Attack);
        Show(run);
        Tween.StopAll(Trunk);
        // The logs have already moved down a place in Show, so the trunk is lifted by one log's
        // height and slides down to zero; without this the stack would jump. The earlier slide is
        // stopped first so that the two don't pull against each other.
        Trunk.LocalPosition = new Vector2(0, LogHeight);
        Tween.Move(Trunk, Vector2.Zero, 0.1f).With(Ease.Linear);
        SoundManager.OnPlay("SOUND_EVENT_RUMBERJACK_0000");
        EffectActor.PlayAt("Fx_Gather", Object.Position + new Vector2(Player.LocalPosition.X * 0.3f, -0.3f), 1.4f);
        WorldCamera.Main?.Shake(run.IsDead ? 0.25f : 0.06f, run.IsDead ? 0.4f : 0.12f);
    }
}
