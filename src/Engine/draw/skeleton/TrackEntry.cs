namespace Tovrin.Engine;

/// <summary>One playing of an animation on a track of a <see cref="Skeleton"/>.</summary>
public sealed class TrackEntry(SkeletonAnimation animation, bool loops, float delay)
{
    private int _nextEvent;

    public event Action<SkeletonEvent>? Fired;

    public SkeletonAnimation Animation => animation;

    public float Time { get; private set; }

    /// <summary>Seconds since it began, over all its rounds.</summary>
    internal float Age { get; private set; }

    /// <summary>When queued: seconds after the end of the one before.</summary>
    internal float Delay => delay;

    internal TrackEntry? Next { get; set; }

    /// <param name="isPlaying">Asked after each event: it may have begun something else.</param>
    internal void Advance(float seconds, Func<TrackEntry, bool> isPlaying)
    {
        Age += seconds;
        Time += seconds;
        while (true)
        {
            while (_nextEvent < animation.Events.Count && animation.Events[_nextEvent].Time <= Time)
            {
                Fired?.Invoke(animation.Events[_nextEvent]);
                _nextEvent++;
                if (!isPlaying(this)) return;
            }
            if (!loops || animation.Duration <= 0 || Time < animation.Duration) return;
            (Time, _nextEvent) = (Time - animation.Duration, 0);
        }
    }
}
