/*
 * Numbers the item kinds from MAP at 0, leaving ALL at -1.
 */
namespace Tovrin;

/// <summary>Kinds of item.</summary>
public enum ITEM_TYPE
{
    ALL = -1, MAP, ITEM, SKILL, RESOURCE, ETC, HERO, MAP_ITEM, HERO_ITEM, HERO_SEL, CHARM, ITEM_SEL, ITEM_RAN,
    SKIN, ITEM_EX, ITEM_CAT, TITLE,
}
