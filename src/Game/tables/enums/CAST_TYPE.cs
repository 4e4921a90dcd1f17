namespace Tovrin;

/// <summary>How a skill is cast.</summary>
public enum CAST_TYPE
{
    INSTANT,
    CASTING,
    CHANNELING,
    AOE,
    AOE_TARGET,
    AOE_TARGET_EXPAND,
}
