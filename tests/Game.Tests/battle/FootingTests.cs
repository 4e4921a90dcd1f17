/*
 * Feeds a Footing with steps frame by frame and checks when it counts a walker as held up and how
 * its Shift steadies what is seen of him.
 */
namespace Tovrin.Tests.Battle;

public class FootingTests : GameTest
{
    [Fact]
    public void Who_is_held_up_stands_still_to_look_at_until_he_gets_on()
    {
        var (footing, feet, seen) = (new Footing(), new Vector2(50, 50), new List<float>());
        Follow(1, static i => new Vector2(0.08f, 0));
        Assert.False(footing.IsHeldUp);
        Assert.Equal(Vector2.Zero, footing.Shift);

        // Each step takes back the one before.
        Follow(2, static i => new Vector2(i % 2 == 0 ? 0.08f : -0.08f, 0));
        Assert.True(footing.IsHeldUp);
        // The feet swing by 0.08, but with the shift added the last sixty sights stay within 0.02.
        Assert.InRange(seen.TakeLast(60).Max() - seen.TakeLast(60).Min(), 0, 0.02);

        Follow(0.5f, static i => new Vector2(0, 0.08f));
        Assert.False(footing.IsHeldUp);
        Assert.Equal(Vector2.Zero, footing.Shift);

        // Rooted to the ground.
        Follow(1, static i => Vector2.Zero, speed: 0);
        Assert.True(footing.IsHeldUp);

        // Feet and sights carry on from call to call, while i starts at 0 again. At sixty frames a
        // second, 0.08 a frame makes 4.8, the default speed.
        void Follow(float seconds, Func<int, Vector2> step, float speed = 4.8f)
        {
            var i = 0;
            Frame.Run(seconds, () =>
            {
                feet += step(i++);
                footing.Follow(feet, walks: true, speed);
                seen.Add(feet.X + footing.Shift.X);
                return false;
            });
        }
    }
}
