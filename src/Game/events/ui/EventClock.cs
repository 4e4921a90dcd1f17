using System.Collections;

namespace Tovrin;

/// <summary>The time that is left of an event or a pass. It asks anew every second, so a clock that jumps does it no harm.</summary>
public sealed class EventClock : Component
{
    public enum Form
    {
        /// <summary>Days, and in the last two hours and minutes.</summary>
        Minutes,

        /// <summary>Days, and in the last two hours, minutes and seconds.</summary>
        Seconds,

        /// <summary>The two largest units.</summary>
        Words,
    }

    private Label Text = null!;
    private Routine? _ticking;

    public Form Format { get; set; }

    /// <summary>The text around the time. Whole days stand alone.</summary>
    public string Around { get; set; } = "LocalizeUISeasonPass000001";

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
            Text.Text = TextOf(seconds);
            Ticked?.Invoke();
            yield return Wait.RealSeconds(1);
        }
        while (seconds > 0);
        onEnd?.Invoke();
    }

    private string TextOf(long left) =>
        Format == Form.Words ? UtilDunmere.LocalizeFormat(Around, UtilDunmere.GetDHSOrHMStextSplitTwoDays(left))
        : left > OfferTime.TwoDays ? UtilDunmere.GetTimeDHMSTextLocalize(left)
        : UtilDunmere.LocalizeFormat(Around, Format == Form.Seconds ? UtilDunmere.GetTimeHMMText(left) : UtilDunmere.GetTimeHMTextLocalize(left));
}
