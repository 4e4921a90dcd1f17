/*
 * Adds the player's progress to a hero's base block. AddPlayerUnitStat gathers bonuses from
 * account, heroes, passives, field, event and portrait in one StatBonus and writes them into
 * UnitData with a single ApplyTo. It reads _passiveStatDatas, so ResetPassive must have run
 * before. AddEventStats only adds to the same collector.
 */
namespace Tovrin;

/// <summary>What the player has achieved for his heroes.</summary>
public partial class UnitActor
{
    private const float BoostSpeed = 0.35f;

    /// <summary>Amounts go into the base block at once; all factors add up first and count once, at the end.</summary>
    /// <param name="upgrades">Counts among them.</param>
    protected virtual void AddPlayerUnitStat(IEnumerable<string> upgrades)
    {
        var field = MapManager.Instance.CurrentField;
        // On the story field nothing is added until DungeonManager.IsEnd holds.
        if (Team != TEAM.PLAYER || (field == FIELD_TYPE.STORY && !DungeonManager.IsEnd)) return;
        var (user, heroes, bonus) = (UserDataManager.User, UserDataManager.UserHero, new StatBonus());
        if (!IsInEventWorld) bonus.Add(user.GetStatDataDictionary());
        bonus.Add(heroes.GetSoloLevelStatData(TableUnitData.category)?.StatDic);
        bonus.Add(_passiveStatDatas);
        // Distinct keeps a hero whose own attribute is NONE from getting the same bonuses twice.
        foreach (var attribute in new[] { UNIT_ATTRIBUTE.NONE, TableUnitData.attribute }.Distinct())
        {
            bonus.Add(heroes.GetPassiveDataDictionary(attribute));
            bonus.Add(heroes.GetItemPassiveDataDictionary(attribute));
        }
        if (field == FIELD_TYPE.DIMENSION) bonus.Add(heroes.GetDimensionPassiveStat());
        bonus.AddRows(Logic_Potential.GetAddUpgradeCurStatKeys(Key));
        if (field == FIELD_TYPE.ABYSS) bonus.Add(heroes.GetAbyssPassiveStat());
        if (TotalGlobalStat.IsSpeedUp()) bonus.Add(UNIT_STAT.SPEED, 0, BoostSpeed);
        if (Logic_Event.curEWorldData is { } world) AddEventStats(bonus, world, field);
        bonus.AddRows(user.portrait.GetEquipData()?.TblPortrait?.upGradeStat);
        bonus.AddRows(upgrades);
        bonus.ApplyTo(ref UnitData);
    }

    private void AddEventStats(StatBonus bonus, WorldEventData world, FIELD_TYPE field)
    {
        if (field == FIELD_TYPE.EVENT_TOWER)
        {
            // The define needs at least one value: the first is the health factor, the second that
            // of damage. A lone 20 counts for both.
            if (world.IsBuffHero(Key)
                && TableAccess.GetTableDefineData("Define_EVENTTOP_BUFF_VALUE")?.value is [var health, ..] values)
            {
                bonus.Add(UNIT_STAT.HP, 0, UtilDunmere.ToIntRound(health));
                bonus.Add(UNIT_STAT.DAMAGE, 0, UtilDunmere.ToIntRound(values.Count > 1 ? values[1] : health));
            }
            bonus.AddRows(world.info?.GlobalUpgradeStat);
        }
        // These two count outside the tower as well, as long as an event world is current.
        if (UserDataManager.EventWorld is not { } visited) return;
        bonus.Add(visited.GetStatData());
        bonus.Add(visited.GetTrainingData());
    }
}
