namespace Tovrin;

/// <summary>The path of a bullet.</summary>
public enum SHOOT_TYPE
{
    DIRECT, ARC, GUIDE, SHOTGUN, BOOMERANG, ROTATION, ROT_EXPAND, DIRECT_EXP,
}
