using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Keeps walkers off each other's toes. They are held in the order of their x, so that each looks only at its neighbours.</summary>
internal static class Crowd
{
    /// <summary>The ground is seen at an angle: one behind the other needs less room on the picture.</summary>
    private static readonly Vector2 Slant = new(1, 1.12f);

    /// <summary>Fighters must be told apart, and figures are higher than wide: they keep this far, sideways and up and down.</summary>
    private static readonly Vector2 FightingRoom = new(2, 2.4f);

    /// <summary>What two radii may add up to before their owners need more than that.</summary>
    private const float OrdinaryRadii = 0.7f;

    private const float MostPush = 0.06f;

    /// <summary>So near, one figure hides the other.</summary>
    private const float Trodden = 0.7f;
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public readonly List<Walker> All = [];
        public float Widest;
        public bool IsHooked;
    }

    public static void Add(Walker walker)
    {
        var state = Now.Value;
        if (!state.IsHooked) Frame.AddPhysics(Sort);
        state.IsHooked = true;
        (walker.Rank, walker.Seen) = (state.All.Count, new Vector2(float.MaxValue));
        state.All.Add(walker);
    }

    public static void Remove(Walker walker)
    {
        var all = Now.Value.All;
        all.Remove(walker);
        for (var i = walker.Rank; i < all.Count; i++) all[i].Rank = i;
    }

    // From step to step the order hardly changes.
    private static void Sort()
    {
        var state = Now.Value;
        var all = state.All;
        state.Widest = 0;
        for (var i = 0; i < all.Count; i++)
        {
            var (walker, at) = (all[i], i);
            walker.Seen = walker.Object.Position;
            state.Widest = MathF.Max(state.Widest, walker.Radius);
            for (; at > 0 && all[at - 1].Seen.X > walker.Seen.X; at--) (all[at] = all[at - 1]).Rank = at;
            (all[at] = walker).Rank = at;
        }
    }

    /// <summary>The step that a walker really takes: round those who are in its way, and out of those it stands in.</summary>
    public static Vector2 Steer(Walker walker, Vector2 move)
    {
        var state = Now.Value;
        var (all, push, length) = (state.All, Vector2.Zero, move.Length());
        var reach = RoomBetween(walker.Radius + state.Widest, walker.IsFighting).Near;
        walker.IsCrowded = walker.IsTrodden = false;
        if (walker.Radius <= 0 || walker.Seen.X == float.MaxValue) return move;
        for (var side = -1; side <= 1; side += 2)
        {
            for (var i = walker.Rank + side; i >= 0 && i < all.Count && MathF.Abs(all[i].Seen.X - walker.Seen.X) < reach; i += side)
            {
                var other = all[i];
                var (near, slant) = RoomBetween(walker.Radius + other.Radius, walker.IsFighting && other.IsFighting);
                var away = (walker.Seen - other.Seen) * slant;
                if (other.Radius <= 0 || away.LengthSquared() >= near * near) continue;
                walker.IsCrowded = true;
                var distance = away.Length();
                walker.IsTrodden |= distance < Trodden;
                // Two on one spot part in a direction of their own.
                away = distance > 0.01f ? away / distance : Vector2.UnitX.Turned(walker.Rank * 137.5f);
                push += away * ((near - distance) * 0.3f * Share(walker, other));
                move = Around(move, away, other.Velocity * Clock.PhysicsSeconds);
            }
        }
        if (move.Length() > length) move = move.Direction() * length;
        return move + (push.Length() > MostPush ? push.Direction() * MostPush : push);
    }

    /// <summary>How near two may come sideways, and what makes a circle of their room.</summary>
    private static (float Near, Vector2 Slant) RoomBetween(float radii, bool fighting)
    {
        if (!fighting) return (radii * Walker.ElbowRoom, Slant);
        var room = FightingRoom + new Vector2(MathF.Max(radii - OrdinaryRadii, 0) * Walker.ElbowRoom);
        return (room.X, new Vector2(1, room.X / room.Y));
    }

    /// <summary>How much of the giving way falls to the first; with priority 0 nobody moves him.</summary>
    private static float Share(Walker walker, Walker other) => walker.Speed <= 0 || walker.Priority <= 0 ? 0 : walker.Priority == other.Priority ? 0.5f : walker.Priority < other.Priority ? 0.1f : 0.9f;

    /// <summary>What would lead into the other is turned sideways, to the side that the step leans to.</summary>
    private static Vector2 Around(Vector2 move, Vector2 away, Vector2 othersMove)
    {
        // Behind one who walks the same way it may follow.
        var closing = -Vector2.Dot(move, away) - MathF.Max(0, -Vector2.Dot(othersMove, away));
        if (closing <= 0) return move;
        var side = new Vector2(-away.Y, away.X);
        return move + (away * closing * 0.9f) + (side * closing * (Vector2.Dot(move, side) < 0 ? -0.7f : 0.7f));
    }
}
