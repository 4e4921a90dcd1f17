using System.Numerics;

namespace Tovrin.Engine;

/// <summary>The walking grids of all fields that stand, and the queue of walkers who look for their way.</summary>
public static class Ways
{
    /// <summary>Spots looked at in one step, all walkers together; who comes later waits a step.</summary>
    private const int Budget = 12_000;

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public readonly List<(WalkGrid Grid, WayFinder Finder)> Grids = [];
        public readonly Queue<Walker> Asking = new();
        public bool Hooked;
    }

    public static void Add(WalkGrid grid) => Now.Value.Grids.Add((grid, new WayFinder(grid)));

    public static void Remove(WalkGrid grid) => Now.Value.Grids.RemoveAll(entry => entry.Grid == grid);

    public static WalkGrid? GridAt(Vector2 place) => EntryAt(place).Grid;

    /// <summary>The way from one place to another, or nothing where no grid lies.</summary>
    /// <param name="budget">Spots to look at; when they are spent, the way ends short.</param>
    public static List<Vector2> Find(Vector2 from, Vector2 to, int budget = WayFinder.UsualBudget)
    {
        var way = new List<Vector2>();
        EntryAt(from).Finder?.Find(from, to, way, budget);
        return way;
    }

    private static (WalkGrid? Grid, WayFinder? Finder) EntryAt(Vector2 place)
    {
        foreach (var (grid, finder) in Now.Value.Grids)
            if (grid.Holds(place)) return (grid, finder);
        return (null, null);
    }

    internal static void Ask(Walker walker)
    {
        var state = Now.Value;
        if (!state.Hooked)
        {
            state.Hooked = true;
            Frame.AddPhysics(Answer);
        }
        state.Asking.Enqueue(walker);
    }

    private static void Answer()
    {
        var asking = Now.Value.Asking;
        for (var spent = 0; spent < Budget && asking.TryDequeue(out var walker);)
        {
            if (!walker.IsActive || !walker.IsAsking) continue;
            var finder = EntryAt(walker.Object.Position).Finder;
            if (finder is null) walker.TakeStraightWay();
            else spent += finder.Find(walker.Object.Position, walker.Goal, walker.Way, Budget, walker.KeepsOffCover);
            walker.Begin();
        }
    }
}
