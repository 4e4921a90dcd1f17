namespace Tovrin;

/// <summary>The party of one mode. Every mode stores its own in another way; this reads them all alike.</summary>
public readonly record struct HeroDeck(FIELD_TYPE Field, UNIT_ATTRIBUTE Attribute, BOSSHUNT_ATTRIBUTE BossKind, EventBonfire? EventParty)
{
    /// <summary>A raid's deck stores attribute × 100 + seat.</summary>
    private const int RaidPage = 100;

    /// <summary>No ring has more.</summary>
    private const int MostSeats = 16;

    public string? HeroOn(int seat)
    {
        var heroes = UserDataManager.UserHero;
        return Field switch
        {
            _ when Field == FIELD_TYPE.NORMAL || Field.HasFlag(FIELD_TYPE.WORLD) => heroes.FindHero(seat)?.HeroKey,
            FIELD_TYPE.DIMENSION => heroes.dimensionHeroes.Values.FirstOrDefault(hero => hero.Index == seat)?.HeroKey,
            FIELD_TYPE.TOWER => heroes.GetTowerHero(Attribute, seat)?.HeroKey,
            FIELD_TYPE.GOLD => On(heroes.goldHeroes, seat),
            FIELD_TYPE.DEFENCE => On(heroes.defenceHeroes, seat),
            FIELD_TYPE.RAID => On(UserDataManager.UserRaid.RaidHeroes, ((int)Attribute * RaidPage) + seat),
            FIELD_TYPE.EVENT_TOWER => On(EventParty?.heros, seat),
            FIELD_TYPE.BOSSHUNT => heroes.GetBossHuntHero(BossKind, seat)?.HeroKey,
            FIELD_TYPE.DPS => On(heroes.dpsHeroes, seat),
            _ => null,
        };
    }

    public bool Has(string key)
    {
        if (Field == FIELD_TYPE.RAID) return UserDataManager.UserRaid.RaidHeroes.ContainsKey(key);
        if (Field == FIELD_TYPE.NORMAL) return HeroRoster.ActorOf(key) is not null;
        for (var seat = 0; seat < MostSeats && !Field.HasFlag(FIELD_TYPE.WORLD); seat++)
            if (HeroOn(seat) == key) return true;
        return false;
    }

    /// <summary>In a raid: the hero already goes with another of its parties.</summary>
    public bool IsTakenElsewhere(string key) =>
        Field == FIELD_TYPE.RAID && UserDataManager.UserRaid.RaidHeroes.TryGetValue(key, out var place) && place / RaidPage != (int)Attribute;

    private static string? On(IEnumerable<KeyValuePair<string, int>>? deck, int place) => deck?.FirstOrDefault(entry => entry.Value == place).Key;
}
