namespace Tovrin;

/// <summary>What counts in a race.</summary>
public enum RaceScoreTarget
{
    QUEST, BOSS, DUNGEON,
}
