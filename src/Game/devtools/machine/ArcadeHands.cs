namespace Tovrin;

/// <summary>How the machine player plays the games of skill: it looks at the field, and answers with mouse and keys at a person's pace.</summary>
internal static class ArcadeHands
{
    /// <summary>Pixels that the mouse is dragged in a step.</summary>
    private const float Drag = 12;

    /// <summary>How far ahead of the hook it minds the fish, in world units.</summary>
    private const float Sight = 9;

    /// <summary>Drags the hook round the fish on the way down and into them on the way up, for as long as it can be steered.</summary>
    /// <param name="aim">Where to go, across; a careful beginner's choice if left out.</param>
    public static async Task Fish(Hand hand, Func<bool>? isEnough = null, Func<FishingManager, float>? aim = null)
    {
        var pond = FishingManager.Instance;
        await Delay.Until(() => pond.state >= FISHING_STATE.FALLING);
        var mouse = pond.mainCam.ToCanvas(pond.hook.Object.Position) with { Y = 900 };
        hand.MoveTo(mouse).Press();
        while (!pond.IsDestroyed && pond.IsIn(FISHING_STATE.CAN_MOVE_HOOK) && isEnough?.Invoke() != true)
        {
            await Delay.Until(() => hand.IsIdle);
            var way = pond.mainCam.ToCanvas(new Vector2((aim ?? Aim)(pond), 0)).X - pond.mainCam.ToCanvas(pond.hook.Object.Position).X;
            hand.MoveTo(mouse += new Vector2(Math.Clamp(way, -Drag, Drag), 0));
        }
        hand.Release();
    }

    /// <summary>Climbs until the score is reached, and then stands still.</summary>
    public static async Task Climb(Hand hand, int score)
    {
        var game = InfinityStairsManager.Instance;
        await Delay.Until(() => game.IsClimbing);
        while (game.IsClimbing && game.score < score)
        {
            hand.Tap(game.Stairs.IsChangeDir[game.player.stairIndex] ? Key.Enter : Key.Space);
            await Delay.RealSeconds(0.2);
        }
    }

    /// <inheritdoc cref="Climb"/>
    public static async Task Chop(Hand hand, int score)
    {
        for (var run = LumberjackManager.Instance.Run; !run.IsOver && run.Score < score; await Delay.RealSeconds(0.2))
        {
            var hook = Math.Max(run.Branches[0], run.Branches[1]);
            hand.Tap((hook == 0 ? run.Side == LogRun.Left : hook == LogRun.Right) ? Key.Left : Key.Right);
        }
    }

    /// <summary>Holds the tap so long, and lets go.</summary>
    public static async Task Pull(Hand hand, double seconds)
    {
        hand.Hold(Key.Space);
        await Delay.RealSeconds(seconds);
        hand.Lift(Key.Space);
    }

    private static float Aim(FishingManager pond)
    {
        var hook = pond.hook.Object.Position;
        var ahead = pond.Fishes.Where(static fish => !fish.hooking).Select(static fish => fish.Object.Position)
            .Where(fish => (pond.IsSinking ? hook.Y - fish.Y : fish.Y - hook.Y) is > -1 and < Sight).ToList();
        if (ahead.Count == 0) return hook.X;
        if (!pond.IsSinking) return ahead.MinBy(fish => Vector2.Distance(fish, hook + new Vector2(0, 3))).X;
        return Enumerable.Range(-5, 11).Select(x => pond.Object.Position.X + x)
            .MaxBy(x => MathF.Min(2.5f, ahead.Min(fish => MathF.Abs(fish.X - x))) - (0.15f * MathF.Abs(x - hook.X)));
    }
}
