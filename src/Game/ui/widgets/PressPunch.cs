namespace Tovrin;

/// <summary>The short giving way between a click and its effect.</summary>
internal sealed class PressPunch
{
    private const float Depth = -0.1f;
    public const float Seconds = 0.1f;

    private Tween? _tween;
    private Vector2 _restScale;

    private bool IsRunning => _tween is { IsRunning: true };

    /// <summary>Does nothing while one runs.</summary>
    public void Play(SceneObject target, Action then)
    {
        if (IsRunning) return;
        _restScale = target.LocalScale;
        _tween = Tween.Punch(target, Depth, Seconds, swings: 1).InRealTime().OnEnd(then);
    }

    /// <summary>What has left the screen meanwhile must not act any more.</summary>
    public void Cancel(SceneObject target)
    {
        if (!IsRunning) return;
        _tween!.Stop();
        target.LocalScale = _restScale;
    }
}
