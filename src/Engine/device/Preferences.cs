/*
 * Holds the preferences as a sorted map in memory, filled from preferences.json in the data folder
 * at the first access. Numbers and switches are stored as text, so all typed reads and writes go
 * through the text forms. A change rewrites the whole file at once, with names and values
 * obscured. If that fails, the map keeps the change and a flag lets Flush or the next change write
 * everything again.
 */
using System.Globalization;
using System.Text.Json;

namespace Tovrin.Engine;

/// <summary>Small values that stay on this device, on disk as soon as they are set. What the disk refuses stays in memory, and is tried again.</summary>
public static class Preferences
{
    private const string Name = "preferences.json";

    private static readonly Held<SortedDictionary<string, string>?> Loaded = new(() => null);
    private static readonly Held<bool> IsUnwritten = new(() => false);
    private static readonly Held<Action?> Listener = new(() => null);

    /// <summary>Is called whenever the disk has refused the values.</summary>
    public static Action? WriteFailed
    {
        get => Listener.Value;
        set => Listener.Value = value;
    }

    private static SortedDictionary<string, string> Values => Loaded.Value ??= Read();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string Text(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    /// <summary>
    /// A missing key reads as empty text, which doesn't parse, so it gives the fallback just as
    /// unreadable text does.
    /// </summary>
    public static long Number(string key, long otherwise = 0) =>
        long.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    /// <summary>
    /// The fallback counts only for a missing key. A stored "yes" doesn't parse, becomes 0 and
    /// gives false, even if the fallback is true.
    /// </summary>
    public static bool Switch(string key, bool otherwise = false) => Has(key) ? Number(key) != 0 : otherwise;

    public static void Set(string key, string value)
    {
        // An equal value costs no disk write, so setting it again doesn't retry a refused one;
        // Flush does.
        if (Values.TryGetValue(key, out var old) && old == value) return;
        Values[key] = value;
        Write();
    }

    public static void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public static void Remove(string key)
    {
        if (Values.Remove(key)) Write();
    }

    /// <summary>One more try for what the disk has refused.</summary>
    public static void Flush()
    {
        if (IsUnwritten.Value) Write();
    }

    private static void Write()
    {
        try
        {
            SafeFile.Write(DataFolder.File(Name), JsonSerializer.SerializeToUtf8Bytes(Values.ToDictionary(static pair => Obscured.Name(pair.Key), static pair => Obscured.Hide(pair.Key, pair.Value))));
            IsUnwritten.Value = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Set before the listener runs, so a Flush from there would write again.
            IsUnwritten.Value = true;
            Log.Warning($"{Name} can't be written: {failure.Message}");
            WriteFailed?.Invoke();
        }
    }

    private static SortedDictionary<string, string> Read()
    {
        var path = DataFolder.File(Name);
        if (!File.Exists(path)) return [];
        try
        {
            var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? [];
            var values = new SortedDictionary<string, string>();
            // Earlier builds write plain names. Beside a hidden one theirs is the later value.
            foreach (var (name, value) in stored.OrderBy(static pair => Obscured.Reveal("", pair.Key) == pair.Key))
            {
                var key = Obscured.Reveal("", name);
                // The plain key must be known first, because it also unmixes the value. Assigning
                // by index lets a later duplicate win where Add would throw.
                values[key] = Obscured.Reveal(key, value ?? "");
            }
            return values;
        }
        catch (JsonException error)
        {
            // Moved away so that the next write can't replace the damaged content; an older .bad
            // is lost.
            File.Move(path, path + ".bad", overwrite: true);
            Log.Error($"{path} can't be read and lies beside it as .bad: {error.Message}");
            return [];
        }
    }
}
