using System.Runtime.CompilerServices;

namespace Tovrin;

/// <summary>The crowd control on one stat block: which kinds, and the summed strength of each.</summary>
public struct CCStat
{
    private const float Least = 0.001f;
    private Strengths _strengths;

    /// <summary>The kinds present, as bits.</summary>
    public CC_TYPE CcType { get; private set; }

    public readonly float Bleeding => this[CC_TYPE.BLEEDING];

    public readonly float Poison => this[CC_TYPE.POISON];

    public readonly float Burn => this[CC_TYPE.BURN];

    public readonly float Curse => this[CC_TYPE.CURSE];

    public readonly float Frostbite => this[CC_TYPE.FROSTBITE];

    public readonly float Frozen => this[CC_TYPE.FROZEN];

    public readonly float Stun => this[CC_TYPE.STUN];

    public readonly float Bondage => this[CC_TYPE.BONDAGE];

    /// <summary>The strength as it was added; 0 for anything but one kind.</summary>
    public readonly float this[CC_TYPE kind] => IndexOf(kind) is >= 0 and var index ? _strengths[index] : 0;

    // Bleeding is bit 8, the seven others follow.
    private static int IndexOf(CC_TYPE kind)
    {
        var bits = (uint)kind;
        return bits is >= 256 and <= 32768 && (bits & (bits - 1)) == 0 ? System.Numerics.BitOperations.TrailingZeroCount(bits) - 8 : -1;
    }

    public void AddCC(CC_TYPE kind, float value)
    {
        var index = IndexOf(kind);
        if (index < 0) return;
        CcType |= kind;
        _strengths[index] += value;
    }

    public void RemoveCC(CC_TYPE kind, float value)
    {
        var index = IndexOf(kind);
        if (index >= 0) _strengths[index] -= value;
        if (index < 0 || _strengths[index] <= Least) ClearCC(kind);
    }

    public void ClearCC(CC_TYPE kind)
    {
        CcType &= ~kind;
        if (IndexOf(kind) is >= 0 and var index) _strengths[index] = 0;
    }

    public readonly bool CheckCC(CC_TYPE kinds) => (CcType & kinds) == kinds;

    /// <summary>The strength of a kind; for a curse the factor that it leaves, 1 = none.</summary>
    public readonly float GetCC(CC_TYPE kind) => kind == CC_TYPE.CURSE ? Math.Clamp(1 - Curse, 0, 1) : this[kind];

    public void Clear() => this = default;

    public static CCStat operator +(CCStat a, CCStat b)
    {
        a.CcType |= b.CcType;
        for (var i = 0; i < 8; i++) a._strengths[i] += b._strengths[i];
        return a;
    }

    public static CCStat operator /(CCStat a, float by)
    {
        for (var i = 0; i < 8; i++) a._strengths[i] /= by;
        return a;
    }

    [InlineArray(8)]
    private struct Strengths
    {
        private float _first;
    }
}
