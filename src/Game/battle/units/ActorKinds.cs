namespace Tovrin;

public enum ACTOR_TYPE
{
    NONE = -1,
    UNIT,
    RESOURCE,
    BUILDING,
}

/// <summary>Who fights for whom. Preview units stand in line-ups and never fight.</summary>
public enum TEAM
{
    PLAYER,
    ENEMY,
    PREVIEW,
    PREVIEW_MONSTER,
}

public enum UNIT_STATE
{
    IDLE,
    MOVE,
    ACTION,
    DEAD,
    RETURN_BASE,
    TOWN,
    TELEPORT,
}
