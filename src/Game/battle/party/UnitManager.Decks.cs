/*
 * Puts the party of a content mode on the field and, for raids, switches between its phases.
 * SpawnHero creates all heroes of a deck in HeroUnits, but hands them to the controller only if
 * the mode doesn't take turns. For raids SetRaid does so later: it empties the controller, adds
 * the living heroes of one phase and parks the others, who stay in HeroUnits and so can be found
 * for their own phase.
 */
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
        var mode = DungeonManager.ModeOf(fieldType);
        // ToList fixes the company before ClearHero runs, which can unseat heroes of the line-up.
        var party = mode?.CompanyOf(new HeroDeck(fieldType, attribute, bosshuntAttribute, null) { StoryKey = storyKey })?.ToList();
        if (party is null) InitHero();
        else
        {
            var fightsAtOnce = mode is not { TakesTurns: true };
            ClearHero();
            foreach (var (key, _, heroLevel) in party)
                if (heroLevel is { } level && CreateHero(key, level: level) is { } hero && fightsAtOnce) Party.AddHero(hero);
            // An index of -1 makes the first hero of the list the leader, and false leaves the
            // saved choice alone.
            if (fightsAtOnce) SetLeaderHero(-1, false);
        }
        // InitHero has already set PrevPower, so leaving here skips only the reset of passives and
        // the refresh of the power.
        if (party is null && fieldType == FIELD_TYPE.EVENT_TOWER) return;
        Roster.ResetPassiveStat();
        // Measured after the passives are reset, so that the next comparison starts from the new
        // party's power.
        PrevPower = UtilDunmere.ToIntRound(GetPower());
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, false);
    }

    /// <param name="attribute">For the raid: its phase.</param>
    public int GetHeroCount(FIELD_TYPE fieldType, UNIT_ATTRIBUTE attribute = UNIT_ATTRIBUTE.NONE,
        BOSSHUNT_ATTRIBUTE bosshuntAttribute = BOSSHUNT_ATTRIBUTE.NONE) =>
        DungeonManager.ModeOf(fieldType)?.PartyOf(new HeroDeck(fieldType, attribute, bosshuntAttribute, null))?.Count(static hero => hero.Level is not null) ?? HeroUnits.Count;

    /// <summary>The heroes of one phase fight, the others wait unseen; below 0 all fight.</summary>
    public void SetRaid(int phase)
    {
        EmptyController();
        LeaderHero = null;
        foreach (var (hero, place) in LivingRaiders())
        {
            // Whole-number division recovers the phase: 203 / 100 is 2, so he fights in phase 2
            // and is parked in phase 1.
            if (phase >= 0 && place / RaidPhaseSize != phase)
            {
                Park(hero);
                continue;
            }
            // The first living hero of the phase leads, in the order of HeroUnits.
            LeaderHero ??= hero;
            hero.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, -1);
            Party.AddHero(hero);
            hero.Object.SetActive(true);
            var camp = DungeonManager.Instance.CurrentMapData is { } map ? MapGenerator.PlaceOf(map.LevelData.BonfirePos) : MapManager.Instance.GetStartPosition(true);
            // Beside around zero gives -1 to 1 on each axis, so heroes land within half a cell of
            // the camp.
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
        // ContainsKey comes first because the lookup of a key outside the deck would throw.
        return [.. HeroUnits.Where(hero => !hero.IsDead() && deck.ContainsKey(hero.Key)).Select(hero => (hero, deck[hero.Key]))];
    }

    private static void Park(UnitActor hero)
    {
        hero.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
        hero.WarpPosition(MapManager.Instance.GetStartPosition(true));
        hero.Object.SetActive(false);
    }
}
