namespace Tovrin;

/// <summary>Kinds of reward.</summary>
public enum REWARD_TYPE
{
    HERO,
    RESOURCE,
    ITEM,
    FISH,
    MONSTER,
    SKILL,
}
