/*
 * Gives parts of the save one bit each, so that they combine; ALL is the sum, 1 through 8192.
 */
namespace Tovrin;

/// <summary>The parts of the save.</summary>
[Flags]
public enum UserDataType
{
    USER = 1,
    HERO = 2,
    BUILD = 4,
    INVENTORY = 8,
    SHOP = 16,
    QUEST = 32,
    TUTORIAL = 64,
    OPTION = 128,
    HERO_TRAINING = 256,
    CHARM = 512,
    EVENT = 1024,
    RAID = 2048,
    SKIN = 4096,
    ABYSS = 8192,
    ALL = 16383,
}
