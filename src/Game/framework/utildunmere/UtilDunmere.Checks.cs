using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

/// <summary>The game's own helpers: one file for each concern.</summary>
public static partial class UtilDunmere
{
    public static bool IsValid([NotNullWhen(true)] ICollection? collection) => collection is { Count: > 0 };

    public static bool IsValid([NotNullWhen(true)] ICollection? collection, int index) => index >= 0 && index < (collection?.Count ?? 0);

    public static bool IsNullOrEmpty([NotNullWhen(false)] string? str) => string.IsNullOrEmpty(str);

    /// <summary>The component on the object, else the nearest above it, else the first below it.</summary>
    public static T? GetComponentAll<T>(SceneObject node) where T : class => node.GetAbove<T>() ?? node.GetBelow<T>();
}
