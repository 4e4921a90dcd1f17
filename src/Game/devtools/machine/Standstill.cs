namespace Tovrin;

/// <summary>Notices when the game hangs: a fight in which nothing happens any more, and a screen that answers no press.</summary>
/// <param name="report">Hears of each hang once.</param>
internal sealed class Standstill(Action<string> report)
{
    private const double Patience = 10;

    /// <summary>Fewer may all have gone to a picture that opens slowly.</summary>
    private const int LeastPresses = 8;

    /// <summary>Who only jostles on his spot doesn't get this far.</summary>
    private const float LeastWay = 0.5f;

    private readonly Dictionary<UnitActor, (Vector2 Place, float Health)> _fighters = [];
    private double _lastDeed;
    private bool _isFightReported;
    private int? _sight;
    private double _lastAnswer;
    private int _presses;

    private static bool IsFighting => WorldScene.IsRunning && HeroManager.Instance.IsAtWork && DungeonManager.CurrentSystem is not { IsEnd: true };

    /// <summary>To be called several times a second. Game time counts, so that a fight may rest behind a popup.</summary>
    public void WatchFight()
    {
        var fighters = IsFighting ? Fighters() : [];
        if (fighters.Count == 0 || fighters.Count != _fighters.Count || fighters.Exists(HasActed))
        {
            _fighters.Clear();
            foreach (var fighter in fighters) _fighters[fighter] = (fighter.Object.Position, fighter.GetHP());
            (_lastDeed, _isFightReported) = (Clock.Time, false);
        }
        else if (!_isFightReported && Clock.Time - _lastDeed >= Patience)
        {
            _isFightReported = true;
            report($"For {Patience} s nobody in a fight has moved, hit or been hit: {string.Join(", ", fighters.Take(6).Select(static one => $"{one.Key} at {one.Object.Position} ({one.GetCurrentState()}, after {Prey(one)})"))}");

            static string Prey(UnitActor fighter) => fighter.Target is { } prey ? $"{prey.Key} at {prey.Object.Position}" : "nobody";
        }
    }

    /// <summary>To be called after each press, when it has had time to act.</summary>
    public void NotePress()
    {
        var sight = Sight();
        if (sight is null || sight != _sight) (_sight, _lastAnswer, _presses) = (sight, Clock.RealTime, 0);
        else if (++_presses >= LeastPresses && _lastAnswer > 0 && Clock.RealTime - _lastAnswer >= Patience)
        {
            _lastAnswer = 0;
            report($"{_presses} presses in {Patience} s have had no effect");
        }
    }

    private bool HasActed(UnitActor fighter)
    {
        if (!_fighters.TryGetValue(fighter, out var before)) return true;
        var health = fighter.GetHP();
        // Healing alone ends no fight.
        if (health > before.Health) _fighters[fighter] = before with { Health = health };
        return health < before.Health || Vector2.Distance(fighter.Object.Position, before.Place) > LeastWay;
    }

    /// <summary>In a room everybody; in the field the party and whoever is after it, if anybody is after anybody. A Moneysock only runs, and rests in between.</summary>
    private static List<UnitActor> Fighters()
    {
        var heroes = HeroManager.Instance.HeroUnits.Where(static hero => !hero.IsDead()).ToList();
        var beasts = (DungeonManager.CurrentSystem?.CurrentMapData?.UnitActors
            ?? MapManager.Instance.ActiveMonsterSpawners.SelectMany(static spawner => spawner.ActorList).OfType<UnitActor>().Where(static beast => beast.Target is UnitActor))
            .Where(static beast => beast.IsActive && !beast.IsDead() && Logic_BTFactory.GetBtType(beast) != BT_TYPE.GOLD_GOBLIN).ToList();
        var isFight = beasts.Count > 0 || heroes.Exists(static hero => hero.GetCurrentState() != UNIT_STATE.TOWN && hero.Target is UnitActor foe && !foe.IsDead());
        return heroes.Count > 0 && isFight ? [.. heroes, .. beasts] : [];
    }

    /// <summary>All that a press could change, without the clocks that run by themselves; null in the open field, where a press may lead nowhere.</summary>
    private static int? Sight()
    {
        if (!WorldScene.IsRunning || (Eyes.Popup is null && HeroManager.Instance.Control)) return null;
        var sight = new HashCode();
        sight.Add(Eyes.Popup);
        sight.Add(Eyes.Worth);
        sight.Add(Eyes.Progress);
        foreach (var stack in UserDataManager.UserInventory.InventoryItemDatas) sight.Add(stack.count);
        sight.Add(Vector2.Round(Eyes.Here));
        foreach (var canvas in Canvases.All)
        {
            foreach (var button in canvas.Object.GetAllBelow<Button>(alsoInactive: false)) sight.Add((button, button.IsEnabled));
            foreach (var label in canvas.Object.GetAllBelow<Label>(alsoInactive: false))
                foreach (var letter in label.Text)
                    if (!char.IsAsciiDigit(letter)) sight.Add(letter);
        }
        return sight.ToHashCode();
    }
}
