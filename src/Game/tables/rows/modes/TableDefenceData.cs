/*
 * Resolves the wave's monster group keys into rows; a failed lookup stays as null, so positions
 * match monsterGroup.
 */
namespace Tovrin;

/// <summary>One wave of a defence.</summary>
public partial class TableDefenceData
{
    public List<TableMonsterGroupData?> TableMonsterGroupDatas { get; } = [];

    public override void Initialize()
    {
        TableMonsterGroupDatas.Clear();
        TableMonsterGroupDatas.AddRange(monsterGroup.Select(TableAccess.GetTableMonsterGroupData));
    }
}
