namespace Tovrin;

/// <summary>The parties that the player has chosen for the content modes.</summary>
public partial class UnitManager
{
    /// <summary>A raid deck's value is phase × 100 + position.</summary>
    private const int RaidPhaseSize = 100;

    /// <summary>The party of a field takes the place of the present one. Fields without a deck get the line-up of the world.</summary>
    public void SpawnHero(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute = UNIT_ATTRIBUTE.NONE, string storyKey = "",
        BOSSHUNT_ATTRIBUTE bosshuntAttribute = BOSSHUNT_ATTRIBUTE.NONE)
    {
        var deck = fieldType switch
        {
            FIELD_TYPE.STORY => StoryDeck(storyKey),
            FIELD_TYPE.RAID => Owned(UserDataManager.UserRaid.RaidHeroes.Keys),
            FIELD_TYPE.EVENT_TOWER => EventDeck(),
            FIELD_TYPE.BOSSHUNT => Deck(fieldType, attribute, bosshuntAttribute) ?? [],
            _ => Deck(fieldType, attribute, bosshuntAttribute),
        };
        if (deck is null) InitHero();
        else
        {
            ClearHero();
            foreach (var (key, level) in deck)
                if (CreateHero(key, "", level, false, -1, false) is { } hero && fieldType != FIELD_TYPE.RAID) Party.AddHero(hero);
            if (fieldType != FIELD_TYPE.RAID) SetLeaderHero(-1, false);
        }
        if (deck is null && fieldType == FIELD_TYPE.EVENT_TOWER) return;
        Roster.ResetPassiveStat();
        PrevPower = UtilDunmere.ToIntRound(GetPower());
        UIStateManager.Send("Update_Hero_Power", false);
    }

    /// <param name="attribute">For the raid: its phase.</param>
    public int GetHeroCount(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute = UNIT_ATTRIBUTE.NONE,
        BOSSHUNT_ATTRIBUTE bosshuntAttribute = BOSSHUNT_ATTRIBUTE.NONE) => fieldType == FIELD_TYPE.RAID
        ? UserDataManager.UserRaid.RaidHeroes.Values.Count(place => place / RaidPhaseSize == (int)attribute)
        : Deck(fieldType, attribute, bosshuntAttribute)?.Count ?? HeroUnits.Count;

    private static List<(string Key, int Level)>? Deck(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute, BOSSHUNT_ATTRIBUTE hunt) =>
        (fieldType, attribute, hunt) switch
        {
            (FIELD_TYPE.DIMENSION, _, _) => Recorded(Roster.dimensionHeroes.Values),
            (FIELD_TYPE.TOWER, UNIT_ATTRIBUTE.STR, _) => Recorded(Roster.sTowerHeroes.Values),
            (FIELD_TYPE.TOWER, UNIT_ATTRIBUTE.DEX, _) => Recorded(Roster.dTowerHeroes.Values),
            (FIELD_TYPE.TOWER, UNIT_ATTRIBUTE.INT, _) => Recorded(Roster.iTowerHeroes.Values),
            (FIELD_TYPE.TOWER, _, _) => Recorded(Roster.TowerHeroes.Values),
            (FIELD_TYPE.GOLD, _, _) => Owned(Roster.goldHeroes.Keys),
            (FIELD_TYPE.DEFENCE, _, _) => Owned(Roster.defenceHeroes.Keys),
            (FIELD_TYPE.DPS, _, _) => Owned(Roster.dpsHeroes.Keys),
            (FIELD_TYPE.BOSSHUNT, _, BOSSHUNT_ATTRIBUTE.NONE) => Owned(Roster.normalBossHuntHeroes.Keys),
            (FIELD_TYPE.BOSSHUNT, _, BOSSHUNT_ATTRIBUTE.TOXIC) => Owned(Roster.toxicBossHuntHeroes.Keys),
            (FIELD_TYPE.BOSSHUNT, _, BOSSHUNT_ATTRIBUTE.BLEED) => Owned(Roster.bleedBossHuntHeroes.Keys),
            (FIELD_TYPE.BOSSHUNT, _, BOSSHUNT_ATTRIBUTE.ICE) => Owned(Roster.iceBossHuntHeroes.Keys),
            (FIELD_TYPE.BOSSHUNT, _, BOSSHUNT_ATTRIBUTE.BURN) => Owned(Roster.burnBossHuntHeroes.Keys),
            _ => null,
        };

    private static List<(string, int)> Recorded(IEnumerable<UserHeroData> records) => [.. records.Select(record => (record.HeroKey, record.Level))];

    /// <summary>A key that the player has no hero for is left out.</summary>
    private static List<(string, int)> Owned(IEnumerable<string> keys) => Recorded(keys.Select(key => Roster.FindHero(key)).OfType<UserHeroData>());

    private static List<(string, int)> StoryDeck(string storyKey) =>
        TableAccess.GetTableStoryDungeonData(storyKey) is { } story ? [.. story.startHero.Select(key => (key, story.startLv))] : [];

    private static List<(string, int)>? EventDeck() =>
        UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.worldData is { } world
            && world == Logic_Event.curEWorldData)?.bonfire is { } camp ? Owned(camp.heros.Keys) : null;

    /// <summary>The heroes of one phase fight, the others wait unseen; below 0 all fight.</summary>
    public void SetRaid(int phase)
    {
        EmptyController();
        LeaderHero = null;
        foreach (var (hero, place) in LivingRaiders())
        {
            if (phase >= 0 && place / RaidPhaseSize != phase)
            {
                Park(hero);
                continue;
            }
            LeaderHero ??= hero;
            hero.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, -1);
            Party.AddHero(hero);
            hero.Object.SetActive(true);
            var camp = DungeonManager.Instance.CurrentMapData is { } map ? MapGenerator.PlaceOf(map.LevelData.BonfirePos) : MapManager.Instance.GetStartPosition(true);
            hero.WarpPosition(camp + (Beside(Vector2.Zero) * MapManager.GetCellSize() / 2));
        }
    }

    public void SetRaidEmpty()
    {
        foreach (var (hero, _) in LivingRaiders()) Park(hero);
    }

    private List<(UnitActor Hero, int Place)> LivingRaiders()
    {
        var deck = UserDataManager.UserRaid.RaidHeroes;
        return [.. HeroUnits.Where(hero => !hero.IsDead() && deck.ContainsKey(hero.Key)).Select(hero => (hero, deck[hero.Key]))];
    }

    private static void Park(UnitActor hero)
    {
        hero.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
        hero.WarpPosition(MapManager.Instance.GetStartPosition(true));
        hero.Object.SetActive(false);
    }
}
