/*
 * Files each collider under the grid cell of its middle, so that a query usually visits nearby
 * cells and not the whole list. Colliders come in through Add and go through Remove as they are
 * switched on and off; the first Add hooks Step into the physics frame. Step refiles them all
 * before it asks InCircle around each watcher, and turns differences from the watcher's Inside set
 * into entered and left calls. InBox and OnRay narrow down what InCircle finds.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>All active colliders, sorted into a coarse grid, with the queries over them.</summary>
public static class Colliders
{
    private const float CellSize = 4;

    /// <summary>The grid wraps round after so many cells, so that a cell is found without hashing.</summary>
    private const int Span = 64;
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public readonly List<Collider> All = [];
        public readonly List<Collider> Watchers = [];
        public readonly List<Collider>?[] Grid = new List<Collider>?[Span * Span];
        public readonly List<Collider> Near = [];
        /// <summary>
        /// The largest Reach filed so far; it never shrinks. Queries widen their search by it,
        /// because a collider is filed only under its middle's cell and may stick out into others.
        /// </summary>
        public float Widest;
        /// <summary>
        /// Gives out Serial, which keeps the order of arrival that the swap in Remove breaks in
        /// All.
        /// </summary>
        public long Added;
        public bool Hooked;
    }

    public static IReadOnlyList<Collider> All => Now.Value.All;

    internal static void Add(Collider collider)
    {
        var state = Now.Value;
        if (!state.Hooked)
        {
            state.Hooked = true;
            Frame.AddPhysics(Step);
        }
        (collider.Slot, collider.Serial) = (state.All.Count, state.Added++);
        state.All.Add(collider);
        Place(state, collider);
    }

    internal static void Remove(Collider collider)
    {
        var state = Now.Value;
        // The last collider takes the freed place, so nothing shifts: taking slot 1 out of five
        // moves the one from slot 4 there. Slot must stay equal to the index in All.
        var last = state.All[^1];
        state.All[collider.Slot] = last;
        last.Slot = collider.Slot;
        state.All.RemoveAt(state.All.Count - 1);
        state.Grid[SlotOf(collider.Cell)]?.Remove(collider);
        collider.Cell = (int.MinValue, 0);
        collider.Inside.Clear();
        // Listeners may switch off further colliders, which changes Watchers, hence the snapshot.
        // The removed collider's own Inside was emptied without telling it.
        foreach (var watcher in state.Watchers.Snapshot())
            if (watcher.Inside.Remove(collider)) watcher.Tell(collider, entered: false);
        state.Watchers.Remove(collider);
    }

    private static void Place(State state, Collider collider)
    {
        state.Widest = MathF.Max(state.Widest, collider.Reach);
        var middle = collider.Middle;
        var cell = ((int)MathF.Floor(middle.X / CellSize), (int)MathF.Floor(middle.Y / CellSize));
        if (cell == collider.Cell) return;
        // A new collider's cell (int.MinValue, 0) maps to slot 0, where it isn't listed, so
        // nothing is removed.
        state.Grid[SlotOf(collider.Cell)]?.Remove(collider);
        (state.Grid[SlotOf(cell)] ??= []).Add(collider);
        collider.Cell = cell;
    }

    /// <summary>
    /// The mask wraps negative cells too: (-1, 2) gives 63 * 64 + 2 = 4034. Cells 64 apart share a
    /// slot, so readers must also compare Cell.
    /// </summary>
    private static int SlotOf((int X, int Y) cell) => ((cell.X & (Span - 1)) * Span) + (cell.Y & (Span - 1));

    /// <summary>Sorts what moved, then reports who came into or left the colliders that watch.</summary>
    private static void Step()
    {
        var state = Now.Value;
        state.Watchers.Clear();
        foreach (var collider in state.All)
        {
            Place(state, collider);
            if (collider.Watches != 0) state.Watchers.Add(collider);
        }
        // The oldest hears first, whoever has come and gone since: scripts on a map rely on their order.
        state.Watchers.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
        foreach (var watcher in state.Watchers.Snapshot())
        {
            if (!watcher.IsActive) continue;
            state.Near.Clear();
            InCircle(watcher.Middle, watcher.Reach, watcher.Watches, state.Near);
            foreach (var near in state.Near.Snapshot())
                if (near != watcher && near.IsActive && watcher.IsActive && Touch(watcher, near) && watcher.Inside.Add(near)) watcher.Tell(near, entered: true);
            if (watcher.Inside.Count == 0) continue;
            foreach (var inside in watcher.Inside.Snapshot())
                if (!Touch(watcher, inside) && watcher.Inside.Remove(inside)) watcher.Tell(inside, entered: false);
        }
    }

    /// <summary>
    /// Two boxes touch only when the middle of one lies in the other; a circle counts with its
    /// radius.
    /// </summary>
    private static bool Touch(Collider a, Collider b) =>
        b is CircleCollider ? a.Distance(b.Middle) <= b.Reach : b.Distance(a.Middle) <= (a is CircleCollider ? a.Reach : 0) || a.Distance(b.Middle) <= 0;

    /// <summary>Adds every collider of these layers that a circle touches.</summary>
    public static void InCircle(Vector2 middle, float radius, int layers, List<Collider> found)
    {
        var state = Now.Value;
        var reach = radius + state.Widest;
        var (x0, x1) = ((int)MathF.Floor((middle.X - reach) / CellSize), (int)MathF.Floor((middle.X + reach) / CellSize));
        var (y0, y1) = ((int)MathF.Floor((middle.Y - reach) / CellSize), (int)MathF.Floor((middle.Y + reach) / CellSize));
        // Beyond 256 units the cells would wrap onto slots already visited, so the whole list is
        // tested.
        if (2 * reach > Span * CellSize)
        {
            foreach (var collider in state.All) Test(collider);
            return;
        }
        for (var x = x0; x <= x1; x++)
        {
            for (var y = y0; y <= y1; y++)
            {
                if (state.Grid[SlotOf((x, y))] is not { } cell) continue;
                foreach (var collider in cell)
                    if (collider.Cell == (x, y)) Test(collider);
            }
        }

        void Test(Collider collider)
        {
            if ((collider.LayerMask & layers) != 0 && collider.Distance(middle) <= radius) found.Add(collider);
        }
    }

    /// <summary>Adds every collider whose middle lies in a box turned by <paramref name="degrees"/>, or that reaches into it.</summary>
    public static void InBox(Vector2 middle, Vector2 size, float degrees, int layers, List<Collider> found)
    {
        var first = found.Count;
        InCircle(middle, size.Length() / 2, layers, found);
        var (sin, cos) = MathF.SinCos(-degrees * (MathF.PI / 180));
        // Backwards, so that RemoveAt skips none, and only down to what the caller's list held
        // before.
        for (var i = found.Count - 1; i >= first; i--)
        {
            var away = found[i].Middle - middle;
            var inside = new Vector2((away.X * cos) - (away.Y * sin), (away.X * sin) + (away.Y * cos));
            var outside = Vector2.Max(Vector2.Abs(inside) - (size / 2), Vector2.Zero);
            // The collider counts as a circle here: with a 4 by 2 box, a middle 2.6 along lies 0.6
            // outside, so a Reach of 0.5 is dropped.
            if (outside.Length() > found[i].Reach) found.RemoveAt(i);
        }
    }

    /// <summary>The first collider on the way between two points, or null.</summary>
    public static Collider? OnRay(Vector2 from, Vector2 to, int layers)
    {
        var near = new List<Collider>();
        InCircle((from + to) / 2, Vector2.Distance(from, to) / 2, layers, near);
        Collider? first = null;
        var shortest = float.MaxValue;
        var way = to - from;
        // Keeps the division below finite when both points are the same; along is then 0.
        var length = MathF.Max(way.Length(), 1e-5f);
        foreach (var collider in near)
        {
            var along = Math.Clamp(Vector2.Dot(collider.Middle - from, way) / (length * length), 0, 1);
            var distance = along * length;
            // Compares the points nearest to each collider's middle, not where the way enters it.
            if (distance >= shortest || collider.Distance(from + (way * along)) > 1e-3f) continue;
            shortest = distance;
            first = collider;
        }
        return first;
    }
}
