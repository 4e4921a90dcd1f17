/*
 * Single bits come first, from 2 upward, then combinations built from them. A combination contains
 * its elements, so test for one by its bits, not by equality.
 */
namespace Tovrin;

/// <summary>The elements that an event has, and those that each kind of event begins with.</summary>
[Flags]
public enum EVENT_ELEMENT_FLAG
{
    NONE = 0,
    HAS_BTN = 1 << 1,
    COST = 1 << 2,
    RANKING = 1 << 3,
    QUEST = 1 << 4,
    TIME_LIMIT = 1 << 5,
    SHOW_END_MESSAGE = 1 << 6,
    WORLD_LEVEL = 1 << 7,
    ENTER_WORLD = 1 << 8,
    BONFIRE = 1 << 9,
    WORLD = 1 << 10,
    AD_BUFF = 1 << 11,
    HAS_ASSET = 1 << 12,
    CONDI = 1 << 13,
    ATTENDANCE = 1 << 14,
    COLLECT = 1 << 15,
    UPGRADE = 1 << 16,
    EVENT_PASS = 1 << 17,

    /// <summary>
    /// Equal to SHOW_END_MESSAGE, 64, so the value alone cannot tell the two apart.
    /// </summary>
    GATHERING = SHOW_END_MESSAGE,
    TOWER = WORLD | BONFIRE,
    HERO_TOWER = TOWER | SHOW_END_MESSAGE,
    NEWBIE_TOWER = TOWER | CONDI,
    FISHING = UPGRADE | COLLECT | QUEST | COST,
    ORB = EVENT_PASS | COLLECT | QUEST,
    ROULETTE = EVENT_PASS | UPGRADE | QUEST | COST,
    TAMAGOTCHI = 1 << 18 | COLLECT | QUEST,
    /// <summary>
    /// Shares its named elements with LUMBER_JACK; only bit 19 here and bit 20 there keep them
    /// distinct.
    /// </summary>
    INFINITY_STAIRS = 1 << 19 | EVENT_PASS | UPGRADE | RANKING | COST,
    LUMBER_JACK = 1 << 20 | EVENT_PASS | UPGRADE | RANKING | COST,
    PINBALL = 1 << 21 | EVENT_PASS | UPGRADE | QUEST | RANKING | COST,
    TOVRIN_SQUAD = 1 << 21 | EVENT_PASS | UPGRADE | COST,
}
