/*
 * Holds a working copy of one spawner entry and passes edits on through callbacks, without
 * touching the spawner itself. Show fills it after the copy is made; index is the entry's position
 * in the spawner's list, so the rows must be built anew when entries move.
 */
using Tovrin;
using Tovrin.Workshop;

namespace LevelDesign;

/// <summary>One entry of a spawner in the side panel: key, level, and a button that takes it away.</summary>
public sealed class LevelDesignSpawnTypeUI : Component
{
    public TextField KeyInputField { get; set; } = null!;

    /// <summary>For the level.</summary>
    public TextField InputField { get; set; } = null!;

    public int index { get; private set; }

    public string Key { get; private set; } = "";

    public int Level { get; private set; }

    [ByCode]
    public Action<int, string, int>? OnSetData { get; set; }

    [ByCode]
    public Action<int>? OnRemoveIndex { get; set; }

    /// <summary>Hears why a key was not taken.</summary>
    [ByCode]
    public Action<string>? OnRefused { get; set; }

    public void Show(int position, SpawnerActorData entry)
    {
        (index, Key, Level) = (position, entry.key, entry.level);
        (KeyInputField.Value, InputField.Value) = (Key, $"{Level}");
    }

    public void OnEndEditKey(string key)
    {
        // The key is judged at the level now in the row. A resource whose table starts at level 1
        // is refused while the level is still 0. A refused key empties the row but isn't passed
        // on.
        var isKnown = SpawnKeys.KindOf(key, Level) != ACTOR_TYPE.NONE;
        KeyInputField.Value = Key = isKnown ? key : "";
        if (isKnown) OnSetData?.Invoke(index, Key, Level);
        else if (key.Length > 0) OnRefused?.Invoke(SpawnKeys.Refusal(key, Level));
    }

    public void OnEndEditLevel(string text)
    {
        // Text that is no whole number becomes 0. The level isn't checked against the key here;
        // EditedMap.Check does that at saving.
        Level = int.TryParse(text, out var level) ? level : 0;
        InputField.Value = $"{Level}";
        OnSetData?.Invoke(index, Key, Level);
    }

    public void OnClickRemoveIndex() => OnRemoveIndex?.Invoke(index);

    protected override void OnCreated() => (KeyInputField.Ended, InputField.Ended) = (OnEndEditKey, OnEndEditLevel);
}
