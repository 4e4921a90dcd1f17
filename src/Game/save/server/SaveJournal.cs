namespace Tovrin;

/// <summary>
/// What the apply action of one server save really did to the player's goods. Every grant and every spending notes it here, so that
/// a refused save can be taken back without code of its own. Play goes on meanwhile: goods are taken back by their difference.
/// </summary>
public sealed class SaveJournal
{
    private static readonly Held<SaveJournal?> Open = new(() => null);

    private readonly OrderedDictionary<object, (long Change, Action<long> Adjust)> _goods = [];

    /// <summary>Does nothing outside an apply action.</summary>
    /// <param name="good">Equal for the same good: a resource type, an item's key, or a record itself, with a change of 1 or -1.</param>
    /// <param name="change">What was really added, after all limits.</param>
    /// <param name="adjust">Changes the good by so much: never below 0, above a maximum if need be, without prompt or toast.</param>
    public static void Note(object good, long change, Action<long> adjust)
    {
        SaveWitness.Changed(good, change);
        if (Open.Value?._goods is { } goods) goods[good] = (goods.GetValueOrDefault(good).Change + change, adjust);
    }

    internal void Run(Action? action)
    {
        var outer = Open.Value;
        Open.Value = this;
        try
        {
            action?.Invoke();
        }
        finally
        {
            Open.Value = outer;
        }
    }

    /// <summary>
    /// The caller's own undo may return goods, too: the journal goes on noting, and evens out only what is left
    /// of the goods that the change touched, the last one first.
    /// </summary>
    internal void TakeBack(Action? undo)
    {
        var applied = _goods.Count;
        try
        {
            Run(undo);
        }
        catch (Exception error)
        {
            Log.Error($"The undo of a refused save failed: {error}");
        }
        foreach (var (change, adjust) in _goods.Values.Take(applied).Where(good => good.Change != 0).Reverse().ToArray()) adjust(-change);
        _goods.Clear();
    }
}
