namespace Tovrin;

/// <summary>Goals of main quests.</summary>
public enum QUEST_TYPE
{
    BUILD, MONSTER, RESOURCE, PUB, TRAINING, ITEM, POWER, ETC,
}
