namespace Tovrin;

/// <summary>The condition under which an item shows in the bag; <c>bagShowValue</c> holds the level or the quest.</summary>
public enum BAG_SHOW_TYPE
{
    SHOW_NONE,
    SHOW_LEVEL,
    SHOW_QUEST,
    SHOW_HERO_COUNT,
    SHOW_TRAINING_LEVEL,
}
