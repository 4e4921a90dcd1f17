namespace Tovrin;

/// <summary>Far ways: home by the portal, back through it, and from town to town by the bells.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>A ride takes as long as a walk of this length.</summary>
    private const float Fare = 30;

    /// <summary>A portal that lies this near is as good as a new one.</summary>
    private const float PortalNearby = 15;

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
        float Boarding(Vector2 from, Ride ride) => Fare + Vector2.Distance(from, ride.From?.Object.Position ?? from);
        float Onward(Vector2 from) => rides.Where(static ride => ride.From is not null)
            .Select(ride => Boarding(from, ride) + Vector2.Distance(ride.To.Object.Position, goal)).Append(Vector2.Distance(from, goal)).Min();
        float Length(Ride ride) => Boarding(Eyes.Here, ride) + Onward(ride.To.Object.Position);
        if (rides.MinBy(Length) is not { } best || Length(best) >= Vector2.Distance(Eyes.Here, goal)) return false;

        _bellTo = best.To.Key;
        var entrance = best.From ?? Maps.InstantPortal[1].OrNull();
        if (entrance is not null && (best.From is not null || Vector2.Distance(entrance.Object.Position, Eyes.Here) < PortalNearby)) await StepIn(entrance);
        else if (!await FightOn()) return await Press(Eyes.Marked("FOCUS_RETURN").FirstOrDefault());
        return true;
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
