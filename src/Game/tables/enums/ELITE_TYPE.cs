/*
 * Values run from NORMAL = 0 to BOSS = 4; a rank inserted between shifts the later ones.
 */
namespace Tovrin;

/// <summary>Monster ranks.</summary>
public enum ELITE_TYPE
{
    NORMAL,
    ELITE_1,
    ELITE_2,
    ELITE_3,
    BOSS,
}
