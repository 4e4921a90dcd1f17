using System.Runtime.CompilerServices;

namespace Tovrin.Tests.Machine;

/// <summary>Listens to all that a chore gives and takes, and to its saves.</summary>
internal sealed class Exchanges
{
    private const int Remembered = 12;

    private readonly Queue<string> _last = [];
    private readonly List<string> _paid = [];
    private bool _isSaved;
    private double _lastSave;

    /// <summary>Prices that were saved before what they bring, with nothing pressed in between: whoever lost power there has paid for nothing.</summary>
    public HashSet<string> Torn { get; } = [];

    /// <summary>Seconds of play since the last save.</summary>
    public double Unsaved => Clock.RealTime - _lastSave;

    /// <summary>For whoever looks for a cause.</summary>
    public string Last => string.Join(", ", _last);

    private static string Place => $"{Eyes.Screen?.CurPopup?.GetType().Name}{DungeonManager.CurrentSystem?.FieldType}";

    public void Listen() => SaveWitness.Listen(Hear);

    /// <summary>Whatever comes now has been asked for anew.</summary>
    public void Forget()
    {
        _paid.Clear();
        _isSaved = false;
    }

    private void Hear(object? good, long change)
    {
        _last.Enqueue(good is null ? "saved" : $"{change:+0;-0} {NameOf(good)} at {Clock.RealTime:0.0} {Place}");
        if (_last.Count > Remembered) _last.Dequeue();
        if (good is null)
        {
            (_isSaved, _lastSave) = (_paid.Count > 0, Clock.RealTime);
            return;
        }
        // What the field brings by itself is no exchange. Nor is the Office's gift for a new level: whoever misses it finds it at the counter.
        if (Eyes.Popup is null || DungeonManager.CurrentSystem is not null || Eyes.Screen?.CurPopup is UIPopContributionLvupState) Forget();
        else if (change < 0)
        {
            if (_isSaved) Forget();
            _paid.Add(NameOf(good));
        }
        else if (_paid.Count > 0)
        {
            if (_isSaved) Torn.Add($"{string.Join(" and ", _paid.Distinct())} is saved before it brings {NameOf(good)} at {Place}");
            Forget();
        }
    }

    private static string NameOf(object good) => good switch
    {
        EquipmentItemData gear => gear.Key,
        ITuple parts => string.Join('/', Enumerable.Range(0, parts.Length).Select(i => parts[i] is string or int ? $"{parts[i]}" : parts[i]!.GetType().Name)),
        string or Enum => $"{good}",
        QuestData quest => $"quest {quest.key}",
        _ => good.GetType().Name,
    };
}
