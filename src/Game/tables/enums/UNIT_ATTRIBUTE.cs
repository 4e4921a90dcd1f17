/*
 * Numbers hero attributes from STR at 0, keeping NONE outside at -1.
 */
namespace Tovrin;

/// <summary>Hero attributes.</summary>
public enum UNIT_ATTRIBUTE
{
    NONE = -1,
    STR,
    DEX,
    INT,
}
