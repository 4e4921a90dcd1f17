namespace Tovrin;

/// <summary>
/// Everything that keeps the game out of its file. Whoever played on behind one of these would lose what he earns. So each is over
/// within the call or after a short show, or nothing can be earned meanwhile. A new one is declared here, with the reason that it may
/// last; the tests ask for its proof.
/// </summary>
public enum SaveHold
{
    None,

    /// <summary>No game is loaded yet, or it is just being set up: nobody plays.</summary>
    Start,

    /// <summary>This game is no longer the player's, or its file can't be written over. He can only leave, and the field stands still.</summary>
    Over,

    /// <summary>It begins anew at each start. What is found in it is taken away at its end.</summary>
    Prologue,

    /// <summary>A half-played lesson isn't kept: it begins with a save, and the field stands still until its end (<see cref="LiveField.IsStill"/>).</summary>
    Lesson,

    /// <summary>A change of several parts is being made. It is over within the call.</summary>
    Change,

    /// <summary>The second half of a change waits for the end of a show. A save that would wait too long completes it.</summary>
    Show,

    /// <summary>The first map isn't built yet: there is no field to earn anything in.</summary>
    Map,
}
