/*
 * Loads the version once, on first use, and falls back to code 0 and a null name when the asset
 * gives nothing.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The framework's own version, from content/quenrik_version.json. Players see <see cref="GameVersion"/>.</summary>
public sealed class QuenrikVersion
{
    private static readonly Held<QuenrikVersion?> Loaded = new(() => null);

    [JsonInclude] private int versionCode;
    [JsonInclude] private string? versionName;

    public static QuenrikVersion Instance => Loaded.Value ??= JsonAsset.Load<QuenrikVersion>("quenrik_version") ?? new QuenrikVersion();

    public static int VersionCode => Instance.versionCode;

    public static string? VersionName => Instance.versionName;

    /// <summary>
    /// Changes only the loaded instance. 1.2.3 becomes 102003; codes keep the order of versions
    /// while middle stays below 100 and last below 1000.
    /// </summary>
    public static void SetVersion(int first, int middle, int last) =>
        (Instance.versionCode, Instance.versionName) = ((first * 100000) + (middle * 1000) + last, $"{first}.{middle}.{last}");
}
