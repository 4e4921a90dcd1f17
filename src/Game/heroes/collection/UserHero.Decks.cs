/*
 * Keeps one deck for each tower attribute and boss hunt kind, each a map from hero key to a copy
 * whose Index is the position in that party. GetTowerHero and BossHuntDeck pick the deck, and the
 * other methods look up, add, remove or clear through them. Copies do not follow the collection by
 * themselves: UpdateTowerHero and UpdateBossHuntHero must be called to bring in new levels.
 */
using Deck = System.Collections.Generic.Dictionary<string, Tovrin.UserHeroData>;

namespace Tovrin;

/// <summary>Towers and boss hunts fight with a party of their own, and remember it. A deck holds copies, never the collection's records.</summary>
public partial class UserHero
{
    /// <summary>
    /// Any other attribute gets the general tower's deck, so the result is the live map and not
    /// null.
    /// </summary>
    public Deck GetTowerHero(UNIT_ATTRIBUTE attribute) => attribute switch
    {
        UNIT_ATTRIBUTE.STR => sTowerHeroes,
        UNIT_ATTRIBUTE.DEX => dTowerHeroes,
        UNIT_ATTRIBUTE.INT => iTowerHeroes,
        _ => TowerHeroes,
    };

    public UserHeroData? GetTowerHero(UNIT_ATTRIBUTE attribute, int index) => At(GetTowerHero(attribute), index);

    public UserHeroData? GetTowerHero(UNIT_ATTRIBUTE attribute, string key) => GetTowerHero(attribute).GetValueOrDefault(key);

    public bool IsExistTowerHero(UNIT_ATTRIBUTE attribute, string key) => GetTowerHero(attribute).ContainsKey(key);

    /// <summary>
    /// Setting by key replaces an earlier copy, so a hero stands only once in a deck. The position
    /// is not checked here: another hero may hold the same index.
    /// </summary>
    public void AddTowerHero(UNIT_ATTRIBUTE attribute, string key, int lv, int index) => GetTowerHero(attribute)[key] = new UserHeroData(key, lv, 0, index, false);

    public void RemoveTowerHero(UNIT_ATTRIBUTE attribute, int index) => RemoveAt(GetTowerHero(attribute), index);

    /// <summary>Trims the deck to so many positions.</summary>
    public void RemoveTowerHeroes(UNIT_ATTRIBUTE attribute, int index)
    {
        // An index of 3 keeps positions 0, 1 and 2. Removing inside the loop is allowed, since
        // Dictionary.Remove does not invalidate its enumerator; adding would.
        var deck = GetTowerHero(attribute);
        foreach (var (key, copy) in deck)
            if (copy.Index >= index) deck.Remove(key);
    }

    public void ClearTowerHero(UNIT_ATTRIBUTE attribute) => GetTowerHero(attribute).Clear();

    public void UpdateTowerHero(UNIT_ATTRIBUTE attribute) => UpdateLevels(GetTowerHero(attribute));

    public UserHeroData? GetBossHuntHero(BOSSHUNT_ATTRIBUTE kind, int index) => At(BossHuntDeck(kind), index);

    public UserHeroData? GetBossHuntHero(BOSSHUNT_ATTRIBUTE kind, string key) => BossHuntDeck(kind).GetValueOrDefault(key);

    public bool IsBossHuntHero(BOSSHUNT_ATTRIBUTE kind, string key) => BossHuntDeck(kind).ContainsKey(key);

    public void AddBossHuntHero(BOSSHUNT_ATTRIBUTE kind, string key, int lv, int index)
    {
        // BossHuntDeck answers an undefined kind with the normal deck, so without this check such
        // a call would write into that one. The removing and clearing methods check for the same
        // reason.
        if (Enum.IsDefined(kind)) BossHuntDeck(kind)[key] = new UserHeroData(key, lv, 0, index, false);
    }

    /// <summary>Frees one position.</summary>
    public void RemoveBossHuntHeroes(BOSSHUNT_ATTRIBUTE kind, int index)
    {
        if (Enum.IsDefined(kind)) RemoveAt(BossHuntDeck(kind), index);
    }

    public void ClearBossHuntHero(BOSSHUNT_ATTRIBUTE kind)
    {
        if (Enum.IsDefined(kind)) BossHuntDeck(kind).Clear();
    }

    public void UpdateBossHuntHero(BOSSHUNT_ATTRIBUTE kind) => UpdateLevels(BossHuntDeck(kind));

    public Deck BossHuntDeck(BOSSHUNT_ATTRIBUTE kind) => kind switch
    {
        BOSSHUNT_ATTRIBUTE.TOXIC => toxicBossHuntHeroes,
        BOSSHUNT_ATTRIBUTE.BLEED => bleedBossHuntHeroes,
        BOSSHUNT_ATTRIBUTE.ICE => iceBossHuntHeroes,
        BOSSHUNT_ATTRIBUTE.BURN => burnBossHuntHeroes,
        _ => normalBossHuntHeroes,
    };

    /// <summary>The copies take the present levels; who is no longer owned leaves the deck.</summary>
    private void UpdateLevels(Deck deck)
    {
        foreach (var (key, copy) in deck)
        {
            // Only the level is copied; the position in the deck stays as the player left it.
            if (FindHero(key) is { } hero) copy.HeroLv = hero.HeroLv;
            else deck.Remove(key);
        }
    }

    /// <summary>
    /// Gives null when nobody stands at the position, which RemoveAt takes as nothing to do.
    /// </summary>
    private static UserHeroData? At(Deck deck, int index) => deck.Find(copy => copy.Index == index);

    private static void RemoveAt(Deck deck, int index)
    {
        if (At(deck, index) is { } copy) deck.Remove(copy.HeroKey);
    }
}
