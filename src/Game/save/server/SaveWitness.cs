namespace Tovrin;

/// <summary>
/// For trials: hears in their order what the player gains and spends, and each text of his game that the next start may find.
/// A price and its goods with such a text between them are the two halves of a torn exchange.
/// </summary>
internal static class SaveWitness
{
    private static readonly Held<Action<object?, long>?> Ear = new(() => null);

    /// <param name="ear">Gets a good and its change; for a save, null.</param>
    public static void Listen(Action<object?, long> ear) => Ear.Value = ear;

    public static void Changed(object good, long change)
    {
        if (change != 0) Ear.Value?.Invoke(good, change);
    }

    public static void Saved() => Ear.Value?.Invoke(null, 0);
}
