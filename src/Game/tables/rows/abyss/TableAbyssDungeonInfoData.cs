/*
 * Reads a stage's raw columns as typed values, looking its dungeon up on each access.
 */
namespace Tovrin;

/// <summary>One stage of the Underfloor.</summary>
public partial class TableAbyssDungeonInfoData
{
    public AbyssBossType AbyssBossType => (AbyssBossType)dungonType;

    public TableDungeonData? TableDungeonData => TableAccess.GetTableDungeonData(dungeonKey);
}
