/*
 * Checks the messages colliders send when others come and go, and the queries that find them by
 * shape. Circle builds a named collider on its own object, and the Listener writes what it hears
 * into the shared list _told. Touches are noticed while frames are stepped, so the tests move
 * things first, call Steps and then compare.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public class ColliderTests : EngineTest
{
    private readonly List<string> _told = [];

    private class Listener : Component, ITouchListener
    {
        /// <summary>
        /// Must be set right after the listener is added, before the first touch is told.
        /// </summary>
        public List<string> Told = null!;
        public void OnTouchEntered(Collider own, Collider other) => Told.Add($"in {other.Name}");
        public void OnTouchLeft(Collider own, Collider other) => Told.Add($"out {other.Name}");
    }

    private static CircleCollider Circle(string name, float x, float y, float radius = 0.5f, string layer = "Unit")
    {
        var collider = new SceneObject(name) { LocalPosition = new(x, y), Layer = layer }.Add<CircleCollider>();
        collider.Radius = radius;
        return collider;
    }

    [Fact]
    public void Who_comes_and_goes_is_told_once_also_when_it_vanishes()
    {
        var gate = Circle("gate", 0, 0, 2);
        gate.Watches = PhysicsLayer.Mask("Unit");
        gate.Object.Add<Listener>().Told = _told;
        // Lies within the gate, but on a layer the gate doesn't watch, so the list must stay
        // empty.
        Circle("tree", 1, 0, layer: "Resource");
        var walker = Circle("walker", 9, 0);
        Steps(5);
        Assert.Empty(_told);
        // About 1.41 from the gate's centre, well within the sum of the radii, 2.5.
        walker.Object.Position = new(1, 1);
        Steps(5);
        // No step follows before the comparison: switching off has to tell the departure at once.
        walker.Object.SetActive(false);
        Assert.Equal(["in walker", "out walker"], _told);
        walker.Object.SetActive(true);
        Steps(5);
        walker.Object.Position = new(9, 0);
        Steps(5);
        Assert.Equal(["in walker", "out walker", "in walker", "out walker"], _told);
    }

    /// <summary>
    /// Throws on a touch, on being switched off and on quitting. It is added before the Listener,
    /// which must hear of the walker all the same.
    /// </summary>
    private class Faulty : Component, ITouchListener
    {
        public void OnTouchEntered(Collider own, Collider other) => throw new InvalidDataException("broken");
        protected override void OnSwitchedOff() => throw new InvalidDataException("broken");
        protected internal override void OnQuit() => throw new InvalidDataException("broken");
    }

    [Fact]
    public void An_error_in_a_touch_an_end_or_a_goodbye_keeps_nothing_from_the_others()
    {
        // Errors are to be counted here instead of ending the test. The next test's constructor
        // makes them strict again.
        Faults.Strict = false;
        var gate = Circle("gate", 0, 0, 2);
        gate.Watches = PhysicsLayer.Mask("Unit");
        gate.Object.Add<Faulty>();
        gate.Object.Add<Listener>().Told = _told;
        Circle("walker", 1, 0);
        Steps(5);
        Assert.Equal(["in walker"], _told);
        Frame.TellQuit();
        gate.Object.Destroy();
        Steps(1);
        // Three faults, one each from the touch, the goodbye and the switching off, and the gate
        // is gone in spite of them.
        Assert.Equal((false, 3), (gate.Exists(), Faults.Count));
    }

    [Fact]
    public void Queries_find_by_shape_and_layer()
    {
        Circle("near", 3, 0);
        Circle("far", 8, 0);
        Circle("wall", 5, 0, layer: "Block");
        // Turned by 45 degrees, the box reaches from its centre (0, 5) to about (2.8, 7.8). The
        // small circle at (2.5, 7.5) below finds it only because the rotation counts; unturned, it
        // would end at a height of 5.25.
        var box = new SceneObject("long") { LocalPosition = new(0, 5), LocalRotation = 45, Layer = "Unit" }.Add<BoxCollider>();
        box.Size = new(8, 0.5f);
        string[] In(Action<List<Collider>> ask)
        {
            var found = new List<Collider>();
            ask(found);
            // Sorted by name, so the order in which colliders are found doesn't matter.
            return [.. found.Select(c => c.Name).Order()];
        }
        var units = PhysicsLayer.Mask("Unit");
        // "near" is centred 3 away, but its edge is at 2.5, inside the radius of 2.6: the shapes
        // count, not the centres.
        Assert.Equal(["near"], In(f => Colliders.InCircle(new(0, 0), 2.6f, units, f)));
        Assert.Equal(["long"], In(f => Colliders.InCircle(new(2.5f, 7.5f), 0.3f, units, f)));
        Assert.Equal(["far", "near"], In(f => Colliders.InBox(new(5, 0), new(8, 1), 0, units, f)));
        // The ray meets both, the wall at 4.5 and "far" at 7.5, and must return the nearer.
        // Without the Block layer, the next query passes through the wall.
        Assert.Equal("wall", Colliders.OnRay(new(4, 0), new(9, 0), PhysicsLayer.Mask("Block", "Unit"))?.Name);
        Assert.Equal("far", Colliders.OnRay(new(4, 0), new(9, 0), units)?.Name);
    }
}
