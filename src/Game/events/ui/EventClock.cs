using System.Collections;

namespace Tovrin;

/// <summary>The time that is left of an event or a pass. It asks anew every second, so a clock that jumps does it no harm.</summary>
public sealed class EventClock : Component
{
    private Label Text = null!;
    private Routine? _ticking;

    /// <summary>It says what it counts; otherwise an hourglass does.</summary>
    public bool IsSentence { get; set; }

    /// <summary>After each second's text.</summary>
    [ByCode] public Action? Ticked { get; set; }

    /// <summary>It hides for an event without an end.</summary>
    public void Follow(TableEventInfoData row)
    {
        Object.SetActive(!row.isInf);
        if (row.isInf) Stop();
        else Run(row.GetLeftSeasonTime);
    }

    /// <param name="left">In seconds.</param>
    /// <param name="onEnd">Once, a second after none are left; never inside this call.</param>
    public void Run(Func<long> left, Action? onEnd = null)
    {
        Stop();
        _ticking = StartRoutine(CorTick(left, onEnd), runsWhileOff: true);
    }

    public void Stop() => _ticking?.Stop();

    private IEnumerator CorTick(Func<long> left, Action? onEnd)
    {
        long seconds;
        do
        {
            seconds = Math.Max(0, left());
            Text.Text = IsSentence ? OfferTime.Left(UtilDunmere.GetTimeDHMSTextLocalizeSplit(seconds)) : UtilDunmere.GetTimeDHMSTextLocalizeSplit(seconds);
            Ticked?.Invoke();
            yield return Wait.RealSeconds(1);
        }
        while (seconds > 0);
        onEnd?.Invoke();
    }
}
