namespace Tovrin;

/// <summary>A place in the party of a mode.</summary>
/// <param name="Level">None for who is no longer the player's, and stays at home.</param>
public readonly record struct SeatedHero(string Key, int Seat, int? Level)
{
    /// <summary>Of a party that keeps the levels of the day on which it was chosen.</summary>
    public static IEnumerable<SeatedHero> From(Dictionary<string, UserHeroData> copies) => copies.Values.Select(static copy => new SeatedHero(copy.HeroKey, copy.Index, copy.Level));

    /// <summary>Of a party that only names its heroes, who come as they are now.</summary>
    public static IEnumerable<SeatedHero> From(IEnumerable<KeyValuePair<string, int>> seats) =>
        seats.Select(static seat => new SeatedHero(seat.Key, seat.Value, UserDataManager.UserHero.FindHero(seat.Key)?.Level));
}
