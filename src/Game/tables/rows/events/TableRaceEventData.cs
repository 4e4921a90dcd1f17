/*
 * Counts a race's targets by kind; any value but QUEST and BOSS counts dungeons.
 */
namespace Tovrin;

/// <summary>A race against others.</summary>
public partial class TableRaceEventData
{
    public int TargetCnt(RaceScoreTarget type) => type switch
    {
        RaceScoreTarget.QUEST => targetQuest.Count,
        RaceScoreTarget.BOSS => targetBoss.Count,
        _ => targetDungeon.Count,
    };
}
