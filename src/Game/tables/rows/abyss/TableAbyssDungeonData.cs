namespace Tovrin;

/// <summary>A theme of the Underfloor.</summary>
public partial class TableAbyssDungeonData
{
    public string DungeonGroup(ABYSS_TYPE type) => type == ABYSS_TYPE.Pollution ? dungeonGroupPollution : dungeonGroupCorrosion;
}
