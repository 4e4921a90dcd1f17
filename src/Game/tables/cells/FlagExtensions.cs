namespace Tovrin;

public static class FlagExtensions
{
    /// <summary>Whether every bit of <paramref name="flag"/> is set in <paramref name="variable"/>.</summary>
    public static bool IsSet<T>(this T variable, T flag) where T : struct, Enum
    {
        var bits = ToBits(flag);
        return (ToBits(variable) & bits) == bits;
    }

    internal static ulong ToBits<T>(T value) where T : struct, Enum =>
        value.GetTypeCode() == TypeCode.UInt64 ? Convert.ToUInt64(value) : unchecked((ulong)Convert.ToInt64(value));
}
