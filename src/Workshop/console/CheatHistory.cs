using System.Text.Json;

namespace Tovrin.Workshop;

/// <summary>The lines that were entered, the newest first.</summary>
public sealed class CheatHistory
{
    public List<string> histories { get; init; } = [];

    internal int Count => histories.Count;

    /// <summary>What can't be read is an empty history.</summary>
    public static CheatHistory From(string json)
    {
        try
        {
            return json.Length > 0 && JsonSerializer.Deserialize<CheatHistory>(json) is { histories: not null } stored ? stored : new CheatHistory();
        }
        catch (JsonException error)
        {
            Log.Warning($"The console's history can't be read: {error.Message}");
            return new CheatHistory();
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this);

    public string GetHistory(int index) => histories[index];

    public bool IsAddable(string line) => line != histories.FirstOrDefault();

    public void AddHistory(string line)
    {
        if (IsAddable(line)) histories.Insert(0, line);
    }

    public void Clear() => histories.Clear();

    /// <summary>The oldest first, so that new lines follow on.</summary>
    public void SetUI(UIVarnith panel)
    {
        foreach (var line in Enumerable.Reverse(histories)) panel.AddTextHistory(line);
    }
}
