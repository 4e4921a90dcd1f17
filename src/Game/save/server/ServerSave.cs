namespace Tovrin;

/// <summary>Changes that the server may refuse. ARCHITECTURE.md says when one of the two other ways is right.</summary>
public static class ServerSave
{
    private static readonly Held<Func<bool>?> Fare = new(() => null);

    /// <summary>
    /// Makes a change and brings it to the server, then into the file. If the server refuses, all goods that the change gave or took are put back.
    /// During a tutorial the change is made at once, and saved with the tutorial's end.
    /// </summary>
    /// <param name="trigger">The name of what caused the save; the server notes it.</param>
    /// <param name="check">Asked at the save's turn, when earlier saves may have spent what this one needs.</param>
    /// <param name="apply">Makes the change, in memory only. It may run frames later: take keys and amounts before, and never read widgets in it.</param>
    /// <param name="undo">Restores only what the journal doesn't know, such as flags and counters.</param>
    /// <returns>Whether the change stands.</returns>
    public static async Task<bool> Run(string trigger, Func<bool>? check, Action apply, Action? undo = null, bool showLoading = true)
    {
        if (Fare.Value is { } pay)
        {
            Fare.Value = null;
            var bought = apply;
            apply = () =>
            {
                if (pay()) bought?.Invoke();
            };
        }
        var stands = await UserDataAPIManager.Instance.SavePatchAsync(trigger, null, showLoading, check, apply, undo, SavePatchResultType.BlockedTutorial);
        if (stands) UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        return stands;
    }

    /// <summary>
    /// For a price that is taken elsewhere than the goods are given, such as a ticket for an advertisement. The first change that
    /// <paramref name="buy"/> asks for pays it in its own save, and a refusal gives both back; if there is none, it is paid at once.
    /// </summary>
    /// <param name="pay">False when it is no longer there.</param>
    public static void PayWith(Func<bool> pay, Action buy) => UserDataManager.Instance.AsOneStep(() =>
    {
        Fare.Value = pay;
        try
        {
            buy();
        }
        finally
        {
            var unpaid = Fare.Value;
            Fare.Value = null;
            unpaid?.Invoke();
        }
    });

    /// <summary>Brings the game as it is to the server, with one try. Nothing is taken back when that fails: the next save carries it.</summary>
    public static Task<bool> Upload(string trigger, bool showLoading = true) =>
        UserDataAPIManager.Instance.SavePatchAsync(trigger, null, showLoading, null, null, null, SavePatchResultType.BlockedTutorial);
}
