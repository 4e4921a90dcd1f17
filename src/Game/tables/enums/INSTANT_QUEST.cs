namespace Tovrin;

/// <summary>Goals of instant quests, daily and weekly.</summary>
public enum INSTANT_QUEST
{
    MONSTER, BOSS, RESOURCE, CAMP, TREASURE, HERO_LV, TRAINING_LV, PUB, PUB_RESET, DUNGEON, ELITE_KILL, TOWER,
    DIMENSION, LOGIN, CAMP_TIME, FAME_DAILY, AD,
}
