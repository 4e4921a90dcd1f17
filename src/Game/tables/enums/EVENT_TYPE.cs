/*
 * Numbers are explicit and have gaps, such as 803. A default value of 0 means Gathering, not NONE,
 * which is -1.
 */
namespace Tovrin;

/// <summary>Kinds of season event.</summary>
public enum EVENT_TYPE
{
    NONE = -1,
    Gathering = 0,
    EventWorld = 800,
    HeroTower = 801,
    Attendance = 802,
    NewbieTower = 804,
    Fishing = 805,
    ORB = 806,
    Infinity_Stairs = 807,
    Roulette = 808,
    LumberJack = 809,
    Tamagotchi = 810,
    Pinball = 811,
    TovrinSquad = 812,
}
