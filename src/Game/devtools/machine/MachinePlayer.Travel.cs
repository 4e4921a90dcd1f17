namespace Tovrin;

/// <summary>Far ways: home by the portal, back through it, and from town to town by the bells.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>A ride takes as long as a walk of this length.</summary>
    private const float Fare = 30;

    /// <summary>A portal that lies this near is as good as a new one.</summary>
    private const float PortalNearby = 15;

    private readonly Dictionary<(Vector2 From, Vector2 To), float> _wayLengths = [];
    private (Vector2 Goal, Vector2 Place) _stage;

    /// <summary>The bell that it wants to be rung to.</summary>
    private string _bellTo = "";

    /// <param name="From">Where it is boarded; null for the way home, which opens anywhere.</param>
    private sealed record Ride(BuildingActor? From, BuildingActor To);

    /// <summary>Makes a move towards the goal by a ride, where that is quicker than walking.</summary>
    /// <returns>False where the feet will do.</returns>
    private async Task<bool> TakeRide(Vector2 goal)
    {
        if (Vector2.Distance(Eyes.Here, goal) < 2 * Fare) return false;
        var rides = Rides().ToList();
        float Boarding(Vector2 from, Ride ride) => Fare + (ride.From is { } entrance ? OnFoot(from, entrance.Object.Position) : 0);
        float Onward(Vector2 from) => rides.Where(static ride => ride.From is not null)
            .Select(ride => Boarding(from, ride) + OnFoot(ride.To.Object.Position, goal)).Append(OnFoot(from, goal)).Min();
        float Length(Ride ride) => Boarding(Eyes.Here, ride) + Onward(ride.To.Object.Position);
        if (rides.MinBy(Length) is not { } best || Length(best) >= OnFoot(Eyes.Here, goal)) return false;

        _bellTo = best.To.Key;
        var entrance = best.From ?? Maps.InstantPortal[1].OrNull();
        if (entrance is not null && (best.From is not null || Vector2.Distance(entrance.Object.Position, Eyes.Here) < PortalNearby)) await StepIn(entrance);
        else return await Press(Eyes.Marked("FOCUS_RETURN").FirstOrDefault());
        return true;
    }

    /// <summary>The length of the way, roughly: it is remembered for whole neighbourhoods.</summary>
    private float OnFoot(Vector2 from, Vector2 to)
    {
        if (Vector2.Distance(from, to) is var straight and < Fare) return straight;
        var key = (Vector2.Round(from / PortalNearby), Vector2.Round(to / PortalNearby));
        if (_wayLengths.TryGetValue(key, out var known)) return known;
        List<Vector2> way = [from, .. Eyes.WholeWay(from, to), to];
        return _wayLengths[key] = way.Zip(way.Skip(1), Vector2.Distance).Sum();
    }

    /// <summary>The road winds, so a far goal is reached by stages.</summary>
    private Vector2 StageTowards(Vector2 goal)
    {
        if (Vector2.Distance(Eyes.Here, goal) < Fare) return goal;
        if (_stage.Goal != goal || Vector2.Distance(Eyes.Here, _stage.Place) is < Fare / 4 or > 2 * Fare)
            _stage = (goal, Eyes.WholeWay(Eyes.Here, goal).FirstOrDefault(static corner => Vector2.Distance(corner, Eyes.Here) > Fare / 2, goal));
        return _stage.Place;
    }

    private static IEnumerable<Ride> Rides()
    {
        if (UserDataManager.User.IsReturn > 0 && Maps.ReturnBonfireActor is { } home) yield return new Ride(null, home);
        if (Maps.InstantPortal is [{ } atHome, { } away]) yield return new Ride(atHome, away);
        var bells = Bells.On(Maps).Where(static bell => Bells.Rings(Maps, bell.TableWorldBuildingData)).ToList();
        foreach (var from in bells)
            foreach (var to in bells.Where(to => to != from)) yield return new Ride(from, to);
    }

    /// <summary>The list of towns is turned with the wheel until the right one can be pressed.</summary>
    private async Task Ring(UITeleportPopupView towns)
    {
        if (_moves > 20 || towns.Cells.Find(cell => cell.Key == _bellTo) is not { } town) await GoBack();
        else if (!await Press(Eyes.ButtonsIn(town.Object).FirstOrDefault()))
            await Finish(_hand.MoveTo(Canvas.FullSize / 2).Turn(town.Object.Layout!.CanvasBox.Middle.Y < GameView.Height / 2 ? 2 : -2));
    }
}
