/*
 * Combined members are sums of the single bits: LOWER_EQUAL is 4 + 2 = 6.
 */
namespace Tovrin;

/// <summary>Comparisons, as bits.</summary>
[Flags]
public enum COMPARE_TYPE
{
    GREATER = 1,
    EQUAL = 2,
    LOWER = 4,
    GREATER_LOWER = 5,
    GREATER_EQUAL = 3,
    LOWER_EQUAL = 6,
}
