/*
 * Tests and changes flags in an int, and packs a left and a right number into its upper and lower
 * 16 bits.
 */
namespace Tovrin;

/// <summary>Bits, and two numbers of 16 bits in one.</summary>
public static partial class Util
{
    public static bool HasBit(int mask, int bit) => (mask & bit) != 0;

    public static bool HasBit<T>(T mask, T bit) where T : struct, Enum => HasBit(Convert.ToInt32(mask), Convert.ToInt32(bit));

    /// <summary>
    /// Needs all the asked bits, where HasBit is content with one: mask 5 and bit 6 pass there but
    /// fail here.
    /// </summary>
    public static bool HasBitExact(int mask, int bit) => (bit & ~mask) == 0;

    public static int AddBit(int mask, int bit) => mask | bit;

    public static int SubBit(int mask, int bit) => mask & ~bit;

    public static bool HasLayer(int mask, int layer) => (mask & (1 << layer)) != 0;

    /// <summary>
    /// GetParam(2, 3) is 131075. Keep r within 0 to 65535, or it spills into the left half.
    /// </summary>
    public static int GetParam(int l, int r) => (l << 16) | r;

    public static int GetLParam(int v) => v >> 16;

    public static int GetRParam(int v) => v & 0xFFFF;

    public static int SetLParam(int param, int val) => (val << 16) | GetRParam(param);

    public static int SetRParam(int param, int val) => val | (param & ~0xFFFF);
}
