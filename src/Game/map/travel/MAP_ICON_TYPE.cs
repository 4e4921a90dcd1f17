/*
 * The four values from DGN to DGN_GOLD_CLEAR stay adjacent, because UIMapIcon tests them as one
 * range.
 */
namespace Tovrin;

/// <summary>Icons of the world map.</summary>
public enum MAP_ICON_TYPE
{
    NONE = -1,
    HERO,
    B_PORTAL_ON,
    B_PORTAL_OFF,
    I_PORTAL,
    QUEST,
    FOG,
    BOSS,
    M_BOSS,
    NPC,
    TRS,
    DGN,
    DGN_CLEAR,
    DGN_GOLD,
    DGN_GOLD_CLEAR,
}
