/*
 * Checks when a component is told of its life and how a scene object's place follows its parent.
 * Witness turns its callbacks into lines of the static list Told, which the tests compare as a
 * whole, so a missing, doubled or misplaced call shows. Steps, from the base class, moves the
 * engine on between the checks.
 */
namespace Tovrin.Engine.Tests;

public class ComponentLifeTests : EngineTest
{
    private static readonly List<string> Told = [];

    private class Witness : Component
    {
        protected override void OnCreated() => Tell("created");
        protected override void OnSwitchedOn() => Tell("on");
        protected internal override void OnStart() => Tell("start");
        protected internal override void OnStep() => Tell("step");
        protected internal override void OnLateStep() => Tell("late");
        protected override void OnSwitchedOff() => Tell("off");
        protected override void OnDestroyed() => Tell("destroyed");
        private void Tell(string what) => Told.Add($"{Name} {what}");
    }

    /// <summary>
    /// xUnit builds a new instance for each test while Told is static, so without this the lines of
    /// an earlier test would remain.
    /// </summary>
    public ComponentLifeTests() => Told.Clear();

    [Fact]
    public void A_life_is_told_once_and_in_order()
    {
        var a = new SceneObject("a");
        a.Add<Witness>();
        Assert.Equal(["a created", "a on"], Told);
        Steps(1);
        a.SetActive(false);
        Steps(1);
        a.SetActive(true);
        // Destroy waits for the coming step: a still exists here, gets one more step and late
        // step, and then hears off and destroyed.
        a.Destroy();
        Assert.True(a.Exists());
        Steps(1);
        Assert.False(a.Exists());
        Steps(1);
        Assert.Equal(["a created", "a on", "a start", "a step", "a late", "a off", "a on", "a step", "a late", "a off", "a destroyed"], Told);
    }

    [Fact]
    public void A_copy_hears_of_its_creation_when_it_stands_whole()
    {
        Scene.Assemble(() =>
        {
            var root = new SceneObject("root");
            root.Add<Witness>();
            var child = new SceneObject("child", root);
            child.Add<Witness>();
            child.SetActive(false);
            Assert.Empty(Told);
            return root;
        });
        Assert.Equal(["root created", "child created", "root on"], Told);
    }

    private class Maker : Component
    {
        protected internal override void OnStep()
        {
            new SceneObject("made").Add<Witness>();
            // The maker removes itself in the middle of the step, so the next step makes no second
            // object.
            Object.DestroyNow();
        }
    }

    [Fact]
    public void Who_joins_in_a_step_waits_for_the_next()
    {
        new SceneObject("maker").Add<Maker>();
        Steps(1);
        Assert.Equal(["made created", "made on", "made late"], Told);
        Steps(1);
        Assert.Equal(["made start", "made step", "made late"], Told[3..]);
    }

    [Fact]
    public void A_place_follows_its_parents()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(10, 0), LocalScale = new(-2, 2) };
        var child = new SceneObject("child", parent) { LocalPosition = new(1, 1) };
        // 10 + 1 × -2 = 8 and 0 + 1 × 2 = 2: the parent's scale, mirrored in x, is applied before
        // its position.
        Assert.Equal(new(8, 2), child.Position);
        parent.LocalPosition = new(0, 0);
        Assert.Equal(new(-2, 2), child.Position);
        child.SetParent(null, keepWorldPlace: true);
        Assert.Equal(new(-2, 2), child.LocalPosition);
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(new SceneObject("below", parent)));
    }
}
