using System.Runtime.CompilerServices;

namespace Tovrin.Tests;

/// <summary>The checkout that the tests were built from.</summary>
internal static class Repository
{
    public static string PathOf(string name) => Path.GetFullPath(Path.Combine(Here(), "../../..", name));

    private static string Here([CallerFilePath] string file = "") => file;
}
