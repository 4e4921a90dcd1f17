namespace Tovrin;

public partial class UnitActor
{
    /// <summary>Gathers the lasting bonuses: every skill row that the unit has reached gives its own.</summary>
    public void ResetPassive()
    {
        _passiveStatDatas.Clear();
        foreach (var row in ReachedRows)
            if (row.TableUpgradeStatData is { } passive && (passive.UpgradeTarget & SKILL_TARGET_TYPE.MINE) != 0) AddPassive(passive);
    }

    public void AddPassive(TableUpgradeStatData row) => AddPassive(row, row.addValue);

    public void AddPassive(TableUpgradeStatData row, float value)
    {
        if (!_passiveStatDatas.TryGetValue(row.addStat, out var data)) _passiveStatDatas[row.addStat] = data = new LevelStatData();
        if (row.upgradeType == ADDITION_TYPE.ADDITION) data.addValue += value;
        else data.multiValue += value;
    }

    /// <summary>Switches the bonuses that hang on conditions.</summary>
    public void CheckPassive() { }

    public void ClearPassive() { }
}
