namespace Tovrin.Bench;

/// <summary>What leash and speed do to the game outside of fights: the sample party on the road, and in camp.</summary>
internal static class Pace
{
    private const float Way = 40;
    private const int CampMinutes = 10;

    public static void Print()
    {
        Begin(new Vector2(92, -28));
        var party = HeroManager.Instance;
        Hand.Take().MoveTo(new Vector2(360, 700)).Press().Wait(2).MoveTo(new Vector2(370, 600));
        Frame.Run(1);
        var (since, last) = (Clock.Time, party.GetHeroCenterPos());
        Frame.Run(2);
        var walked = Vector2.Distance(last, party.GetHeroCenterPos());
        Console.WriteLine($"{Way} units of road: {Way / walked * (Clock.Time - since):0.0} s");

        foreach (var place in new Vector2[] { new(102, -24), new(268, -66) })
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
