using System.Collections;

namespace Tovrin;

/// <summary>
/// Loot that falls out piece by piece. All of it belongs to the player once the first piece may fall: before a save that is the last
/// for a while, the rest falls out at once.
/// </summary>
public static class Spill
{
    private static readonly Held<List<IEnumerator>> Falling = new(() => []);

    /// <param name="pieces">Drops them, with waits in between.</param>
    public static void Start(IEnumerator pieces)
    {
        Falling.Value.Add(pieces);
        Routine.Start(Run(pieces));
    }

    internal static void Finish()
    {
        // What falls may bring more to fall.
        while (Falling.Value is [var pieces, ..])
        {
            Falling.Value.RemoveAt(0);
            while (pieces.MoveNext()) { }
        }
    }

    private static IEnumerator Run(IEnumerator pieces)
    {
        while (pieces.MoveNext()) yield return pieces.Current;
        Falling.Value.Remove(pieces);
    }
}
