/*
 * Shows the selected spawner in the side panel and writes edits straight into it. Show switches
 * the spawner and refills fields and rows; callbacks set in OnCreated and ShowEntries carry input
 * back. Number fields are always filled again from the spawner, while a row can differ from it
 * after a refused key, which HasRefusedKey reports so that saving stops.
 */
using System.Globalization;
using LevelDesign;

namespace Tovrin.Workshop;

/// <summary>The fields and entries of the selected spawner.</summary>
public sealed class SpawnerForm : Component
{
    private readonly List<LevelDesignSpawnTypeUI> _rows = [];

    private Choice Kind = null!, Start = null!;
    private TextField MaxCount = null!, BaseCount = null!, Density = null!, SpawnTime = null!, Index = null!, EventKey = null!;
    private LevelDesignSpawnTypeUI EntryPattern = null!;

    [ByCode]
    private LevelDesignSpawner? _spawner;

    /// <summary>Hears what was not taken, and why.</summary>
    [ByCode]
    public Action<string>? Refused { get; set; }

    /// <summary>A refused key leaves its field empty, while the spawner still has the former one.</summary>
    public bool HasRefusedKey => _rows.Exists(row => row.Key != _spawner!.spawnerDatas[row.index].key);

    public void Show(LevelDesignSpawner? spawner)
    {
        // Not yet set: the tabs tell of every change, also of these.
        _spawner = null;
        // With null the panel is hidden, and ShowEntries below still clears the rows, so
        // HasRefusedKey has none left to compare with a missing spawner.
        Object.SetActive(spawner is not null);
        if (spawner is not null) (Kind.Chosen, Start.Chosen) = ((int)spawner.SpawnerType, (int)spawner.EventType);
        _spawner = spawner;
        ShowFields();
        ShowEntries();
    }

    public void OnClickAddEntry()
    {
        // Nothing is added while an equal blank entry of this type is there. Building the rows
        // anew also drops a refused key: its field shows the spawner's key again.
        _spawner?.AddDatas(_spawner.SpawnerType, "", 0);
        ShowEntries();
    }

    protected override void OnCreated()
    {
        // The tabs are matched to ACTOR_TYPE by number, and those of Start to SPANWER_EVENT_TYPE.
        Kind.Changed = chosen => _spawner?.ChangeType((ACTOR_TYPE)chosen);
        Start.Changed = chosen => _spawner?.EventType = (SPANWER_EVENT_TYPE)chosen;
        EventKey.Ended = text => _spawner?.EventKey = text.Trim();
        TakeNumber<int>(MaxCount, number => _spawner?.MaxCount = number);
        TakeNumber<int>(BaseCount, number => _spawner?.BaseCount = number);
        TakeNumber<int>(Index, number => _spawner?.index = number);
        TakeNumber<float>(Density, number => _spawner?.Density = number);
        TakeNumber<float>(SpawnTime, number => _spawner?.spawnTime = number);
    }

    private void TakeNumber<T>(TextField field, Action<T> set) where T : struct, INumber<T> => field.Ended = text =>
    {
        // For a whole number "4.0" is taken as 4 and "4.5" refused. IsFinite keeps out NaN and
        // infinity, which a float would parse, and the last test keeps out negatives.
        if (T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number) && number >= T.Zero) set(number);
        else Refused?.Invoke($"\"{text}\" is no number for this field.");
        // Also after a refusal, so that the field goes back to the value the spawner has.
        ShowFields();
    };

    private void ShowFields()
    {
        if (_spawner is not { } spawner) return;
        (MaxCount.Value, BaseCount.Value, Index.Value) = ($"{spawner.MaxCount}", $"{spawner.BaseCount}", $"{spawner.index}");
        (Density.Value, SpawnTime.Value, EventKey.Value) = ($"{spawner.Density}", $"{spawner.spawnTime}", spawner.EventKey);
    }

    private void ShowEntries()
    {
        // Rows are made anew instead of adjusted, because each one remembers its position.
        _rows.ForEach(static row => row.Object.Destroy());
        _rows.Clear();
        if (_spawner is not { } spawner) return;
        foreach (var (position, entry) in spawner.spawnerDatas.Index())
        {
            var row = Prefab.Copy(EntryPattern);
            row.Object.SetActive(true);
            row.Show(position, entry);
            row.OnRefused = Refused;
            row.OnSetData = (index, key, level) =>
            {
                spawner.ChangeDatas(index, spawner.SpawnerType, key, level);
                // The edited entry may be the first, whose picture is the icon.
                spawner.ShowIcon();
            };
            row.OnRemoveIndex = index =>
            {
                var gone = spawner.spawnerDatas[index];
                spawner.RemoveDatas(gone.type, gone.key, gone.level);
                spawner.ShowIcon();
                // Removing entry 0 of three moves the others to 0 and 1, so the rows must get new
                // positions before the next edit.
                ShowEntries();
            };
            _rows.Add(row);
        }
    }
}
