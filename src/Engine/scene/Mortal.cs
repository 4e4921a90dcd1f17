using System.Diagnostics.CodeAnalysis;

namespace Tovrin.Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class MortalExtensions
{
    /// <summary>The one test for "is it there": false for null and for what was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? mortal) => mortal is { IsDestroyed: false };

    /// <summary>The object itself, or null once it was destroyed: for use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? mortal) where T : class, IMortal => mortal is { IsDestroyed: false } ? mortal : null;
}
