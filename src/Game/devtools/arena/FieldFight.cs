/*
 * Plays a fixed length of fighting in the full game and measures how well it can be followed. Play
 * loads a save, seats the party, makes it invincible, lets GoThere bring it to the place and then
 * has a FightWatch look at each frame. The order matters: seating needs a loaded save, and the
 * watch begins only when GoThere has finished. Play itself is synchronous, so it runs frames to
 * let the tasks it started move on.
 */
namespace Tovrin;

/// <summary>A minute of fighting in the running game, with a party that cannot fall and that walks on when nobody is left near it.</summary>
public sealed record FieldFight(string Name, Action Save, Func<Task> GoThere)
{
    private const int Seconds = 60;

    /// <summary>
    /// Seat takes from the front, so the order decides who is in a small party.
    /// </summary>
    private static readonly string[] Party =
        ["Unit000001", "Unit000002", "Unit000003", "Unit000004", "Unit000503", "Unit000006", "Unit000005", "Unit000017", "Unit000571", "Unit000573"];

    public static FieldFight EastOfStilts { get; } = new("East of Stilts", static () => TravelExhibits.Traveller(), static () => Go(new Vector2(264, -60)));

    public static FieldFight Gallery { get; } = new("The Hall's gallery", TravelExhibits.InHall, static () => Go(new Vector2(104, 17)));

    public static FieldFight Keeper { get; } = new("A Cupboard's keeper", ModeExhibits.Load, MeetKeeper);

    /// <summary>Gives the loaded save a party of up to ten.</summary>
    public static void Seat(int heroes)
    {
        var roster = UserDataManager.UserHero;
        roster.HeroMax = Party.Length;
        // Index numbers the seats from 0: Seat(3) puts the first three keys on seats 0, 1 and 2.
        // Take stops at the end of Party, so asking for twelve still seats ten.
        roster.HeroDatas = Party.Take(heroes).Index().ToDictionary(hero => hero.Item, hero => new UserHeroData(hero.Item, 20, 0, hero.Index, false));
    }

    /// <summary>Plays it in a program that has just begun.</summary>
    public FightWatch Play(int heroes)
    {
        Finish(RunningGame.Start(() =>
        {
            Save();
            Seat(heroes);
        }));
        UserDataManager.UserHero.InstantInVincibilityOn();
        Finish(GoThere());
        var (watch, idle) = (new FightWatch(), 0f);
        Frame.Run(Seconds, () =>
        {
            watch.Look();
            var party = HeroManager.Instance;
            // Seconds in a row in which no hero has a unit as target; one hero with a target sets
            // it back to 0.
            idle = party.HeroUnits.Exists(static hero => hero.Target is UnitActor) ? 0 : idle + Clock.Delta;
            if (idle > 2 && MapManager.Instance.IsWorld && party.GetNearEnemy() is { } next)
            {
                // Without this the order to walk would be given anew in each frame until somebody
                // finds a target.
                idle = 0;
                // The offset points from the enemy back towards the party, so the walk ends on the
                // party's side of the enemy and not on top of it.
                RunningGame.MoveTo(MapManager.Instance.WorldMap.Slide(next.Object.Position, (party.Object.Position - next.Object.Position).Direction() * 3));
            }
            // A true would end the run, so the fight lasts its full time.
            return false;
        });
        return watch;
    }

    private static void Finish(Task task)
    {
        // The task only gets on while frames are played, so blocking on it here would wait
        // forever.
        Frame.Run(120, () => task.IsCompleted);
        if (!task.IsCompleted) throw new TimeoutException("The party did not get to its fight");
        // Rethrows what went wrong in the task, as it was thrown and not wrapped in an
        // AggregateException.
        task.GetAwaiter().GetResult();
    }

    private static Task Go(Vector2 place)
    {
        RunningGame.MoveTo(place);
        return Delay.Seconds(1);
    }

    private static async Task MeetKeeper()
    {
        await ModeExhibits.EnterCupboard(5);
        await ModeExhibits.ClearRooms(DungeonManager.EndDist);
    }
}
