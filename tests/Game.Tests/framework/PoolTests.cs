/*
 * Tests the pools of prefabs and the motion of what they spawn. A prefab is written as content,
 * spawned by name, parked by Despawn and handed out again. The later tests play a sequence on a
 * spawned object step by step and compare the easing curves that such motion can use.
 */
namespace Tovrin.Tests.Framework;

public class PoolTests : GameTest
{
    public sealed class Spark : Component;

    [Theory, InlineData("EffectPool"), InlineData("ActorPool"), InlineData("UIPool")]
    public void A_pool_finds_prefabs_of_its_folder_by_name_and_uses_them_again(string name)
    {
        // The extra folder "fire" shows that a prefab is found by its file name at any such depth
        // below the pool's folder.
        WriteContent($"Prefab/Pool/{name}/fire/Spark.xml", """<Spark world="true"/>""");
        var pool = new[] { PoolManager.EffectPool, PoolManager.ActorPool, PoolManager.UIPool }.Single(pool => pool.Name == name);

        var first = pool.Spawn<Spark>(position: new(3, 4))!;
        Assert.Equal(("Spark", new Vector2(3, 4)), (first.Name, first.Object.Position));
        pool.Despawn(first);
        // A second Despawn of the same object must change nothing. If it were parked twice, the
        // two spawns below would both hand out the same object.
        pool.Despawn(first);
        Assert.False(first.IsActive);
        Assert.False(pool.IsSpawned("Spark"));

        Assert.Same(first, pool.Spawn<Spark>("Spark"));
        Assert.NotSame(first, pool.Spawn<Spark>("Spark"));
        // The test writes no prefab of this name. Spark is used for it, and the object bears the
        // name that was asked for. Ember has nothing to fall back on, so it gives null and a
        // logged error.
        Assert.Equal("Spark_Blue", pool.Spawn<Spark>("Spark_Blue")!.Name);
        Assert.Null(pool.Spawn<Spark>("Ember"));
        Assert.Contains("Error: Not Find Spawner // Name : Ember", Logged);
    }

    [Fact]
    public void What_was_destroyed_while_parked_is_replaced()
    {
        WriteContent("Prefab/Pool/ActorPool/Spark.xml", """<Spark world="true"/>""");
        var first = PoolManager.ActorPool.Spawn<Spark>()!;
        PoolManager.ActorPool.Despawn(first);
        // The pool still knows the parked object, so it has to notice its end and make a new one.
        first.Object.DestroyNow();
        Assert.True(PoolManager.ActorPool.Spawn<Spark>()!.IsActive);
    }

    [Fact]
    public void A_group_of_steps_waits_for_the_longest_of_the_one_before()
    {
        // Both delays have no order and run together, and the flight of order 1 waits for the
        // longer. At 60 steps a second, step 11 is at 0.18 s, before the start at 0.2 s; step 31
        // is in mid-flight; and step 45, at 0.75 s, is past the end at 0.7 s.
        WriteContent("Prefab/Pool/EffectPool/Coin.xml", """
            <SequenceObject world="true">
              <SequenceDelay name="short" duration="0.1"/>
              <SequenceDelay name="long" duration="0.2"/>
              <SequenceMoveStraight name="fly" order="1" duration="0.5"/>
            </SequenceObject>
            """);
        var coin = PoolManager.EffectPool.Spawn<SequenceObject>("Coin")!;
        SequenceObject? done = null;
        coin.Play(Vector2.Zero, new Vector2(10, 0), arrived => done = arrived);

        Steps(11);
        Assert.Equal(0, coin.Object.Position.X);
        Steps(20);
        Assert.InRange(coin.Object.Position.X, 3, 8);
        Assert.Null(done);
        Steps(14);
        Assert.Same(coin, done);
    }

    [Theory]
    [InlineData(EaseType.InQuad, 0.25)]
    [InlineData(EaseType.OutQuad, 0.75)]
    [InlineData(EaseType.InOutCubic, 0.5)]
    [InlineData(EaseType.OutBounce, 0.765625)]
    [InlineData(EaseType.InBack, -0.0876975)]
    public void Easing_follows_the_usual_curves(EaseType type, float half)
    {
        Assert.Equal(half, Easing.At(type, 0.5f), 0.0001f);
        // Time outside 0 to 1 is cut to the ends, so even curves that swing beyond them start at 2
        // and end at 4.
        Assert.Equal((2, 4), (Easing.Ease(type, 2, 4, -1), Easing.Ease(type, 2, 4, 2)));
    }

    /// <summary>
    /// The curve passes through 0, 2 and 1 and is level at each point. At 0.125, a quarter of the
    /// way to the middle, it has 0.15625 of the height 2, which is 0.3125, and 2 + 2 * 0.3125 is
    /// 2.625. In the middle it reaches 6, beyond the goal of 4.
    /// </summary>
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0.125f, 2.625f)]
    [InlineData(0.25f, 4)]
    [InlineData(0.5f, 6)]
    [InlineData(0.75f, 5)]
    [InlineData(2, 4)]
    public void A_drawn_curve_may_overshoot_and_still_ends_at_its_goal(float t, float value) =>
        Assert.Equal(value, Easing.Ease(new EasingCurve(new(0, 0), new(0.5f, 2), new(1, 1)), 2, 4, t), 0.0001f);
}
