namespace Tovrin;

/// <summary>Where gear is worn: the low categories of table Equip.</summary>
public enum EQUIP_TYPE
{
    HELMET, BODY, LEG, BACK, WEAPON, SHIELD, RING, NECKLACE,
    LEGEND_CHARM = 99,
}
