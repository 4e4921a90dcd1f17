/*
 * Gathers values shared by the game: the map size, fixed names and keys, colour codes for text,
 * and timers. The plain strings and numbers are fixed at compile time, the epoch and the colour
 * codes are set once when the class is initialised, and the map size is worked out on each read.
 */
namespace Tovrin;

/// <summary>
/// MAP_SIZE follows the player's current world, so its value shouldn't be kept across a change of
/// world. Worlds 900 to 904, both ends included, give 327.54 by 198.6; 899, 905 or a missing user
/// give 563.7 by 341.6.
/// </summary>
public static class ConstValue
{
    public static readonly DateTime EpochUtcTime = DateTime.UnixEpoch;

    /// <summary>Width and height of the world map; the rooms are smaller.</summary>
    public static Vector2 MAP_SIZE => UserDataManager.User?.CurrentWorld is >= 900 and <= 904 ? new(327.54f, 198.6f) : new(563.7f, 341.6f);

    public const int NAV_PRIORITY_DASH = 10;
    public const float MAX_SPEED_DIST = 121;
    public const string HERO_MANAGER = "HeroManager";
    public const string TOWER_LOWER = "tower";
    public const string CorBT = "CorBT";
    public const string WATER_LOWER = "water";
    public const string WATER_AC = "wt";
    public const string BARRIER_LOWER = "barrier";
    public const string BARRIER_AC = "br";
    public const string ROAD_SAND = "rd_r_01";
    public const string ROAD_FOREST = "rd_r_02";
    public const string MONSTER_SPAWNER = "MonsterSpawner";
    public const string RESOURCE_SPAWNER = "ResourceSpawner";
    public const string BONFIRE = "Bonfire";
    public const string BONFIRE_DEFAULT_KEY = BuildingKeys.FirstFire;
    /// <summary>
    /// The codes come from a call to ToHex, which a const can't hold, so they can't be used in
    /// attributes or case labels as the names above can.
    /// </summary>
    public static readonly string UP_COLOR_HEX = ColorSet.UPGRADE_TEXT.ToHex();
    public static readonly string DOWN_COLOR_HEX = ColorSet.HELL.ToHex();
    public static readonly string EQUIP_COLOR_HEX = ColorSet.Check.ToHex();
    public const string NPC_1 = "NPC_1";
    public const string NPC_2 = "NPC_2";
    public const string NPC_3 = "NPC_3";
    public const string CC = "CC";
    public const string BASE_BUILDING = "BaseBuilding";
    public const string WAIT_SPAWN = "WAIT_SPAWN";
    public const string RESET_SKILL = "RESET_SKILL";
    public const string WAIT_DIA_PURCHASE = "WAIT_DIA_PURCHASE";
    public const string CHANGE_STATE = "CHANGE_STATE";
    public const string QUEST_TIME = "QUEST_TIME";
    public const string PUB_CHANNEL = "PUB_CHANNEL";

    /// <summary>Seconds between two looks into the mailbox.</summary>
    public const int MAIL_TIMER = 300;

    /// <summary>Seconds between two automatic server saves.</summary>
    public const int SERVER_AUTOSAVE_TIMER = 300;
}
