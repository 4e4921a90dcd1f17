namespace Tovrin;

/// <summary>What the way into a run costs. Until the run has begun nothing is lost: whoever closes the window on the way, or is turned back, has it again.</summary>
public static class RunFare
{
    private static readonly Held<Action?> Paid = new(static () => null);

    /// <summary>It is paid, and the run has not begun yet.</summary>
    public static bool IsHeld => Paid.Value is not null;

    /// <summary>Pays, and brings that to the server.</summary>
    /// <param name="undo">Restores what the journal doesn't know.</param>
    /// <returns>Whether the player may go in: not when he has closed the window meanwhile.</returns>
    /// <inheritdoc cref="ServerSave.Run"/>
    public static async Task<bool> Pay(string trigger, Func<bool>? check, Action apply, Action? undo = null)
    {
        var goods = new SaveJournal();
        var stands = await ServerSave.Run(trigger, check, () =>
        {
            // Already while the server is asked: it may answer too late for whoever shuts his computer down.
            Paid.Value = () => goods.TakeBack(undo);
            goods.Run(apply);
        }, GiveBack);
        if (HostApplication.IsLeaving) GiveBack();
        return stands && IsHeld;
    }

    /// <summary>The run has begun.</summary>
    public static void Keep() => Paid.Value = null;

    public static void GiveBack()
    {
        var giveBack = Paid.Value;
        Paid.Value = null;
        giveBack?.Invoke();
    }
}
