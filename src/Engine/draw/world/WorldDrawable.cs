using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Something seen in the world. Layers cover each other in their order; inside a layer who stands lower on the screen covers
/// who stands higher, and <see cref="Depth"/> moves a thing to the front (above 0) or back without moving it.
/// </summary>
public abstract class WorldDrawable : Component, ITinted
{
    internal int Slot = -1;

    public DrawLayer DrawLayer { get; set; } = DrawLayer.Objects;

    /// <summary>In world units: a depth of 1 covers as if it stood one unit lower.</summary>
    public float Depth { get; set; }

    public Color Tint { get; set; } = Color.White;

    /// <summary>Whose feet decide the order; its own object if null. For tools in hands, and jumpers above their shadow.</summary>
    public SceneObject? Feet { get; set; }

    /// <summary>How far from its object's place it may be seen, in world units.</summary>
    public virtual float Reach => 8;

    protected override void OnSwitchedOn() => WorldDrawables.Add(this);

    protected override void OnSwitchedOff() => WorldDrawables.Remove(this);

    /// <summary>The painter's space is the world, y up.</summary>
    public abstract void Draw(Painter painter);
}

public enum DrawLayer
{
    Ground,
    GroundMarks,
    Shadows,

    /// <summary>What stands under a dust sheet, whatever layer it asked for.</summary>
    Covered,
    Sheets,
    Objects,
    Effects,
    Fog,
    Labels,
}

/// <summary>All that is switched on and can be seen in the world.</summary>
public static class WorldDrawables
{
    private static readonly Held<State> Active = new(() => new State());

    private sealed class State
    {
        public readonly List<WorldDrawable> All = [];
        public readonly List<IWorldCrowd> Crowds = [];
        public readonly CrowdList Members = new();
        public Box Visible;
        public ulong[] Order = new ulong[256];
    }

    public static IReadOnlyList<WorldDrawable> All => Active.Value.All;

    /// <summary>The part of the world that is being drawn.</summary>
    internal static Box Visible => Active.Value.Visible;

    internal static void Add(IWorldCrowd crowd) => Active.Value.Crowds.Add(crowd);

    internal static void Remove(IWorldCrowd crowd) => Active.Value.Crowds.Remove(crowd);

    internal static void Add(WorldDrawable drawable)
    {
        var all = Active.Value.All;
        drawable.Slot = all.Count;
        all.Add(drawable);
    }

    internal static void Remove(WorldDrawable drawable)
    {
        var all = Active.Value.All;
        var slot = drawable.Slot;
        if (slot < 0 || slot >= all.Count || all[slot] != drawable) return;
        var last = all[^1];
        all[slot] = last;
        last.Slot = slot;
        all.RemoveAt(all.Count - 1);
        drawable.Slot = -1;
    }

    /// <summary>Draws what can be seen in a part of the world.</summary>
    /// <param name="view">Leads from world units to the painter's space.</param>
    /// <param name="visible">The part, its lower left corner first.</param>
    public static void Draw(Painter painter, in Matrix3x2 view, Box visible)
    {
        var state = Active.Value;
        var all = state.All;
        var members = state.Members.Items;
        members.Clear();
        state.Visible = visible;
        foreach (var crowd in state.Crowds) crowd.Gather(visible, state.Members.For(crowd));
        var most = all.Count + members.Count;
        if (state.Order.Length < most) Array.Resize(ref state.Order, Math.Max(most, state.Order.Length * 2));
        var order = state.Order;
        var count = 0;
        for (var i = 0; i < all.Count; i++)
        {
            var drawable = all[i];
            var place = drawable.Object.Position;
            var reach = drawable.Reach;
            if (place.X + reach < visible.X || place.X - reach > visible.Right ||
                place.Y + reach < visible.Y || place.Y - reach > visible.Bottom) continue;
            var (foot, layer) = (drawable.Feet?.Position ?? place, drawable.DrawLayer);
            if (layer is DrawLayer.Objects or DrawLayer.Effects && IsCovered(state, foot)) layer = DrawLayer.Covered;
            order[count++] = Key(layer, drawable.Depth - foot.Y, i);
        }
        for (var i = 0; i < members.Count; i++) order[count++] = Key(members[i].Layer, -members[i].Foot, all.Count + i);
        Array.Sort(order, 0, count);
        painter.PushWorld(view);
        for (var i = 0; i < count; i++)
        {
            var slot = (int)(order[i] & 0xFFFFFF);
            if (slot < all.Count)
            {
                all[slot].Draw(painter);
                continue;
            }
            var member = members[slot - all.Count];
            member.Crowd.Draw(painter, member.A, member.B);
        }
        painter.PopWorld();
    }

    private static bool IsCovered(State state, Vector2 place)
    {
        foreach (var crowd in state.Crowds)
            if (crowd is GroundView { ShowsFog: true } ground && ground.Covers(place)) return true;
        return false;
    }

    /// <summary>One number that sorts by layer, then by height on the screen, then by slot.</summary>
    private static ulong Key(DrawLayer layer, float front, int slot)
    {
        var bits = BitConverter.SingleToUInt32Bits(front);
        bits ^= (uint)((int)bits >> 31) | 0x80000000; // floats in the order of whole numbers
        return ((ulong)layer << 56) | ((ulong)bits << 24) | (uint)slot;
    }
}
