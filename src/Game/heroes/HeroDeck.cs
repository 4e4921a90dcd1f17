namespace Tovrin;

/// <summary>Whose party is meant. Every mode stores its own in another way, and hands it out as <see cref="SeatedHero"/>.</summary>
/// <param name="Attribute">The tower, or the page of a raid.</param>
public readonly record struct HeroDeck(FIELD_TYPE Field, UNIT_ATTRIBUTE Attribute, BOSSHUNT_ATTRIBUTE BossKind, EventBonfire? EventParty)
{
    /// <summary>The chapter, for a party that the story brings along.</summary>
    public string? StoryKey { get; init; }

    private DungeonSystem? Mode => DungeonManager.ModeOf(Field);

    private bool IsLineUp => Field == FIELD_TYPE.NORMAL || Field.HasFlag(FIELD_TYPE.WORLD);

    public string? HeroOn(int seat) => IsLineUp
        ? UserDataManager.UserHero.FindHero(seat)?.HeroKey
        : Mode?.PartyOf(this)?.FirstOrDefault(hero => hero.Seat == seat).Key;

    public bool Has(string key) => Field == FIELD_TYPE.NORMAL ? HeroRoster.ActorOf(key) is not null : Holds(Mode?.CompanyOf(this), key);

    /// <summary>The hero already goes with another page of the same party.</summary>
    public bool IsTakenElsewhere(string key) => Holds(Mode?.CompanyOf(this), key) && !Holds(Mode?.PartyOf(this), key);

    private static bool Holds(IEnumerable<SeatedHero>? party, string key) => party?.Any(hero => hero.Key == key) == true;
}
