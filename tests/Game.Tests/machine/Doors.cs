namespace Tovrin.Tests.Machine;

/// <summary>How long the common beasts behind each door stand up to the party, from the first blow to their fall.</summary>
internal sealed class Doors
{
    /// <summary>A handful of beasts says nothing about a door.</summary>
    private const int LeastBeasts = 10;

    private readonly Dictionary<UnitActor, double> _struck = [];
    private readonly Dictionary<string, List<double>> _stood = [];
    private UIBasePopupView? _result;

    /// <summary>Runs that he has lost, by their results.</summary>
    public int Lost { get; private set; }

    public void Look()
    {
        if (Eyes.Popup?.OwnerView is { } view && view != _result)
        {
            _result = view;
            if (view is UIBaseResultPopupView { Model.Param.Win: false } or UITowerResultPopupView { Model.Param.Success: false }) Lost++;
        }

        if (DungeonManager.CurrentSystem is not { IsEnd: false } run)
        {
            _struck.Clear();
            return;
        }
        foreach (var beast in (run.CurrentMapData?.Spawners ?? []).SelectMany(static spawner => spawner.ActorList).OfType<UnitActor>())
        {
            if (beast.UnitData.EliteType != ELITE_TYPE.NORMAL) continue;
            // It may have come back out of its pool.
            if (beast.UnitData.CurrentHP >= beast.UnitData.MaxHP) _struck.Remove(beast);
            if (!_struck.TryGetValue(beast, out var since))
            {
                if (beast.UnitData.CurrentHP < beast.UnitData.MaxHP && !beast.IsDead()) _struck[beast] = Clock.RealTime;
            }
            else if (beast.IsDead() && since >= 0)
            {
                if (!_stood.TryGetValue($"{run.FieldType}", out var seconds)) _stood[$"{run.FieldType}"] = seconds = [];
                seconds.Add(Clock.RealTime - since);
                _struck[beast] = -1;
            }
        }
    }

    /// <summary>The median of each door.</summary>
    public Dictionary<string, double> Close() =>
        _stood.Where(static door => door.Value.Count >= LeastBeasts).ToDictionary(static door => door.Key, static door => door.Value.Order().ElementAt(door.Value.Count / 2));
}
