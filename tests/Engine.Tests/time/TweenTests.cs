/*
 * Checks that tweens reach their end values exactly, in game time or real time. Each test starts
 * tweens on fresh objects, runs steps of 1/60 second and reads the objects; 0.1 seconds take about
 * 6 steps.
 */
namespace Tovrin.Engine.Tests;

public class TweenTests : EngineTest
{
    [Fact]
    public void Tweens_run_in_turn_and_end_exactly()
    {
        var box = new SceneObject("box");
        var ends = new List<float>();
        Tween.InTurn(
            Tween.Move(box, new(10, 0), 0.1f).OnEnd(() => ends.Add(box.LocalPosition.X)),
            Tween.Move(box, new(4, 0), 0.1f).OnEnd(() => ends.Add(box.LocalPosition.X)));
        Steps(30);
        Assert.Equal([10, 4], ends);
    }

    [Fact]
    public void Back_and_forth_ends_where_it_began()
    {
        var box = new SceneObject("box");
        Tween.Scale(box, 2, 0.1f).Repeat(2, backAndForth: true);
        // 8 steps are 0.13 seconds, shortly after the turn at 0.1, so the box is still near its
        // full size of 2.
        Steps(8);
        Assert.True(box.LocalScale.X > 1.5f);
        Steps(30);
        Assert.Equal(System.Numerics.Vector2.One, box.LocalScale);
    }

    [Fact]
    public void A_stopped_clock_stops_all_but_real_time_tweens()
    {
        Clock.Scale = 0;
        var (still, open) = (new SceneObject("still"), new SceneObject("open"));
        Tween.Scale(still, 2, 0.1f);
        Tween.Scale(open, 2, 0.1f).InRealTime();
        Steps(30);
        Assert.Equal(1, still.LocalScale.X);
        Assert.Equal(2, open.LocalScale.X);
        var ended = 0;
        Tween.Scale(open, 3, 1).OnEnd(() => ended++);
        // No step runs after this tween starts, so finish alone must set the end value and call
        // OnEnd.
        Tween.StopAll(open, finish: true);
        Assert.Equal((3, 1), (open.LocalScale.X, ended));
    }
}
