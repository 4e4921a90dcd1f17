namespace Tovrin.Bench;

/// <summary>What leash and speed do to the game outside of fights: the sample party on the road, and in camp.</summary>
internal static class Pace
{
    private const float Way = 40;
    private const int CampMinutes = 10;

    /// <summary>The bends of the road through Buttonwood.</summary>
    private static readonly Vector2[] Road = [new(127, 6), new(134, 11), new(137, 18), new(146, 22), new(150, 30), new(160, 34), new(168, 36)];

    public static void Print()
    {
        Begin(Road[0]);
        Console.WriteLine($"{Way} units of road: {WalkRoad():0.0} s");

        foreach (var place in new Vector2[] { new(102, -24), new(264, -60) })
        {
            Begin(place);
            // The beasts come, and the new day hands out its camping time.
            Frame.Run(15);
            var user = UserDataManager.User;
            var gold = user.GetResource(RESOURCE_TYPE.GOLD);
            user.rCTime = int.MaxValue;
            GameStateManager.Send(EventMessageKeys.Enter_Camp);
            Frame.Run(CampMinutes * 60);
            Console.WriteLine($"An hour of camp at {place}: {(user.GetResource(RESOURCE_TYPE.GOLD) - gold) * 60 / CampMinutes} gold");
        }
    }

    /// <summary>Steers from bend to bend.</summary>
    private static double WalkRoad()
    {
        var (party, stick) = (HeroManager.Instance, new Vector2(360, 700));
        var hand = Hand.Take().MoveTo(stick).Press();
        var (since, length) = (Clock.Time, 0f);
        foreach (var (from, bend) in Road.Zip(Road[1..]))
        {
            length += Vector2.Distance(from, bend);
            Frame.Run(20, () =>
            {
                var left = bend - party.GetHeroCenterPos();
                if (hand.IsIdle) hand.MoveTo(stick + (left.Direction() * new Vector2(100, -100)));
                return Vector2.Dot(left, bend - from) <= 0;
            });
        }
        return (Clock.Time - since) * Way / length;
    }

    private static void Begin(Vector2 place)
    {
        Holders.Reset();
        Chance.Source = new Random(1);
        var start = RunningGame.Start(static () => TravelExhibits.Traveller());
        Frame.Run(60, () => start.IsCompleted);
        Frame.Run(4);
        RunningGame.MoveTo(place);
    }
}
