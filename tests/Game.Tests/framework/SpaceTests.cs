/*
 * Checks the geometry helpers in Util with real scene objects, colliders and a camera. Spawn
 * directions are tested by closing a ring around an object wall by wall, and the view test shrinks
 * the visible share until an object falls outside.
 */
namespace Tovrin.Tests;

public class SpaceTests : GameTest
{
    private static int Walls => PhysicsLayer.Mask("Default");

    [Fact]
    public void Offsets_follow_the_object_or_the_camera()
    {
        // A quarter turn about Y carries (0, 0, 2) to (2, 0, 0); the tolerance absorbs the float
        // error of the sine and cosine.
        Assert.True(Vector3.Distance(new(2, 0, 0), Util.GetOffset(Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), new(0, 0, 2))) < 1e-5f);
        Assert.Equal(new Vector3(-1, 0, 0), Util.GetScreenOffset(Vector3.Zero, new Vector3(0, 0, 5), Vector3.UnitX));
    }

    [Fact]
    public void A_spawn_place_lies_in_a_free_direction_and_a_closed_ring_has_none()
    {
        var middle = new SceneObject("Middle") { Position = new Vector2(10, 10) };
        Assert.Equal([(1f, 360f)], Util.GetPossibleMobSpawnDegree(middle, 3, Walls));
        // The distance is given in hundredths here, so 300 means the same ring of 3 as above.
        Assert.Equal(3, Vector2.Distance(middle.Position, Util.GetRandomSpawnPosition(middle, 300, Walls)), 0.001f);

        foreach (var side in (Vector2[])[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY]) Wall(middle.Position + (2 * side));
        // Three sides are closed and only the way down is open, so every random pick must land
        // below the middle.
        for (var i = 0; i < 20; i++) Assert.True(Util.GetRandomSpawnPosition(middle, 300, Walls).Y < 9);

        Wall(middle.Position - (2 * Vector2.UnitY));
        Assert.Empty(Util.GetPossibleMobSpawnDegree(middle, 3, Walls)!);
        // With no free direction the list is empty and the position falls back to zero, which a
        // caller cannot tell from a real place at the origin.
        Assert.Equal(Vector2.Zero, Util.GetRandomSpawnPosition(middle, 300, Walls));

        static void Wall(Vector2 place)
        {
            // Seen from 2 away, a radius of 1.6 covers about 53 degrees to each side. Neighbours
            // 90 degrees apart therefore overlap, and four walls leave no gap.
            new SceneObject("Wall") { Position = place }.Add<CircleCollider>().Radius = 1.6f;
            Steps(2);
        }
    }

    [Fact]
    public void A_narrower_view_loses_what_stands_near_its_edge()
    {
        var half = new SceneObject("Camera").Add<WorldCamera>().Visible.Width / 2;
        var thing = new SceneObject("Thing") { Position = new Vector2(0.7f * half, 0) };
        // The thing reaches from 0.6 to 0.8 of the half width: inside the full view, wholly
        // outside one cut to 0.5.
        thing.Add<BoxCollider>().Size = new Vector2(0.2f * half, 1);
        Assert.False(Util.IsOutofView2D(thing, Vector2.Zero, Vector2.One));
        Assert.True(Util.IsOutofView2D(thing, Vector2.Zero, new Vector2(0.5f, 1)));
    }
}
