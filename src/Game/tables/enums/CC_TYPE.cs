namespace Tovrin;

/// <summary>Crowd control, one bit each; also the element of a unit or an attack.</summary>
[Flags]
public enum CC_TYPE
{
    NONE = 0,
    BLEEDING = 256,
    POISON = 512,
    BURN = 1024,
    CURSE = 2048,
    FROSTBITE = 4096,
    FROZEN = 8192,
    STUN = 16384,
    BONDAGE = 32768,
}
