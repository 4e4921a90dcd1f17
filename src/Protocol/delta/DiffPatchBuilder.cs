using System.Text.Json;

namespace Tovrin.Protocol;

/// <summary>Turns successive states of the game into the events of one patch request.</summary>
/// <param name="currentValue">The copy that the server last acknowledged.</param>
public sealed class DiffPatchBuilder(JsonElement currentValue)
{
    private readonly List<DiffPatchEvent> _events = [];

    /// <summary>The state from which the next delta is measured.</summary>
    public JsonElement CurrentValue { get; set; } = currentValue;

    public int Count => _events.Count;

    /// <summary>An event without a change is queued like any other; a caller that skips such saves looks at <see cref="DiffPatchEvent.Diff"/>.</summary>
    public bool AddPatch(string trigger, JsonElement newValue)
    {
        _events.Add(new DiffPatchEvent { Trigger = trigger, Diff = JsonDiff.Diff(CurrentValue, newValue) });
        CurrentValue = newValue;
        return true;
    }

    public List<DiffPatchEvent> GetEvents() => [.. _events];
}
