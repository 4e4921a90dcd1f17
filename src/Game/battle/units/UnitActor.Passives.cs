/*
 * Sums a unit's lasting bonuses per stat into _passiveStatDatas, an amount and a factor each,
 * which AddPlayerUnitStat later feeds into the base block. ResetPassive starts from nothing, so it
 * has to run before the stats are composed. CheckPassive and ClearPassive hand the unit to the
 * charm and rune holders instead.
 */
namespace Tovrin;

/// <summary>A unit's own lasting bonuses: from its levels, and for a hero from artifact, charm and runes.</summary>
public partial class UnitActor
{
    public void ResetPassive()
    {
        _passiveStatDatas.Clear();
        // The level bonus is the gap between the shown and the own level: 57 against 50 gives 7,
        // and without a record it is 0.
        if (Team == TEAM.PLAYER) _addLv = Record is { } record ? record.DisplayLv - record.Level : 0;
        foreach (var row in RowsUpTo(SkillLevel)) AddOwnPassive(row.TableUpgradeStatData);
        if (Team != TEAM.PLAYER) return;
        if (!IsInEventWorld && Artifact is { } artifact) AddArtifactPassives(artifact);
        // A charm's bonus needs the player's own copy, since its level sets the value.
        if (_tableCharmData is { TableUpgradeStatData: { } bonus } charm && UserDataManager.UserCharm.GetData(charm.Key) is { } owned)
            AddPassive(bonus, charm.GetUpgradeStatValue(owned.Lv));
        foreach (var rune in _tableRuneGroup?.tblStatRunes ?? [])
            if (rune.tblStat is { } stat && Logic_Rune.GetRuneLevel(Key, rune.Key) is >= 1 and var level) AddPassive(stat, rune.GetStat(level));
    }

    private void AddArtifactPassives(ArtifactData artifact)
    {
        // A value of 10 with an addValue of 2 at artifact level 5 gives 20.
        if (artifact.TableArtifactsData is { } row) PassiveOf(row.stat).addValue += row.value + (row.addValue * artifact.Level);
        foreach (var bonus in artifact.Parts.SelectMany(part => part.GetOptionStats().Prepend(part.TableEquipData.MaintOptionData))) AddOwnPassive(bonus);
    }

    /// <summary>Bonuses for the whole party reach it through the player's records.</summary>
    private void AddOwnPassive(TableUpgradeStatData? row)
    {
        if (row is { UpgradeTarget: SKILL_TARGET_TYPE.MINE }) AddPassive(row);
    }

    public void AddPassive(TableUpgradeStatData row) => AddPassive(row, row.addValue);

    public void AddPassive(TableUpgradeStatData row, float value)
    {
        if (row.upgradeType == ADDITION_TYPE.ADDITION) PassiveOf(row.addStat).addValue += value;
        else PassiveOf(row.addStat).multiValue += value;
    }

    /// <summary>
    /// Makes the missing entry on first use, so a caller can add to it straight away.
    /// </summary>
    private LevelStatData PassiveOf(UNIT_STAT stat) => _passiveStatDatas.TryGetValue(stat, out var data) ? data : _passiveStatDatas[stat] = new LevelStatData();

    /// <summary>Switches the bonuses that hang on conditions.</summary>
    public void CheckPassive()
    {
        _charm.CheckPassives(this);
        _runes.CheckPassives(this);
    }

    public void ClearPassive()
    {
        _charm.ClearPassives(this);
        _runes.ClearPassives(this);
    }
}
