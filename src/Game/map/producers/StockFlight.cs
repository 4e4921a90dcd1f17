using System.Collections;

namespace Tovrin;

/// <summary>Only the show of a collected stock.</summary>
public static class StockFlight
{
    /// <summary>Pieces fly to the counter one by one, faster and faster, then the rest at once.</summary>
    /// <param name="from">On the canvas.</param>
    /// <param name="flown">Hears after each piece how much is still to fly.</param>
    public static IEnumerator Fly(RESOURCE_TYPE resource, int left, Func<Vector2> from, Action<int>? flown = null)
    {
        for (var gap = 16; ; gap -= 2)
        {
            var part = gap < 0 ? left : 1;
            left -= part;
            if (UtilDunmere.GetRectTransform(resource) is { } counter)
                UIStateManager.Send(EventMessageKeys.ShowSequence, new SequenceData(resource.ToString(), part, part, from(), counter), SEQUENCE_TYPE.STRAIGHT, (Action<int>)(_ => { }));
            flown?.Invoke(left);
            if (left == 0) yield break;
            if (gap > 0) yield return Wait.Frames(gap);
        }
    }
}
