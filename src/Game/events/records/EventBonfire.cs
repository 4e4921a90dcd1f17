/*
 * Maps hero keys to places, starting from the main party's; the numbers are copied, so later
 * changes here leave each hero's own Index alone.
 */
namespace Tovrin;

/// <summary>The party of an event.</summary>
public sealed partial class EventBonfire
{
    /// <summary>The place of each hero.</summary>
    public SerializeDictionaryString<int> heros { get; set; } = [];

    public static EventBonfire FromMainParty()
    {
        var party = new EventBonfire();
        // A hero with a negative Index is left out.
        foreach (var (key, hero) in UserDataManager.UserHero.HeroDatas)
            if (hero.Index >= 0) party.AddHero(key, hero.Index);
        return party;
    }

    /// <summary>One who has a place keeps it.</summary>
    public void AddHero(string heroKey, int index) => heros.TryAdd(heroKey, index);

    public void RemoveHero(int index) => RemoveFirst(key => heros[key] == index);

    public void RemoveHero(string heroKey) => RemoveFirst(key => key.Contains(heroKey, StringComparison.Ordinal));

    public void Clear() => heros.Clear();

    private void RemoveFirst(Func<string, bool> match)
    {
        // The search is over before Remove runs, so the dictionary never changes under its own
        // loop; without a match nothing happens.
        if (heros.Keys.FirstOrDefault(match) is { } key) heros.Remove(key);
    }
}
