/*
 * Checks how room for pages is shared out on stacked layers. One test takes and frees rectangles
 * at random, comparing each new spot with those still held, and then demands whole layers back.
 * The other asks which spot costs least when pages have to give way.
 */
namespace Tovrin.Engine.Tests;

public sealed class StackRoomTests
{
    [Fact]
    public void Pages_never_overlap_and_freed_room_is_whole_again()
    {
        // The fixed seed gives the same sequence on each run, so a failure can be repeated.
        var (room, chance) = (new StackRoom(2), new Random(3));
        List<(StackRoom.Spot Spot, int Width, int Height)> taken = [];
        for (var i = 0; i < 2000; i++)
        {
            var (width, height) = (chance.Next(1, 1400), chance.Next(1, 1400));
            if (room.Take(width, height) is not { } spot)
            {
                // When nothing fits, the page held longest makes way and this round places
                // nothing.
                room.Free(taken[0].Spot, taken[0].Width, taken[0].Height);
                taken.RemoveAt(0);
                continue;
            }
            Assert.True(spot.X + width <= StackRoom.Width && spot.Y + height <= StackRoom.Height);
            // Two rectangles overlap only if they do so on both axes of one layer. The comparisons
            // are strict, so pages may share an edge.
            Assert.DoesNotContain(taken, other => other.Spot.Layer == spot.Layer
                && other.Spot.X < spot.X + width && spot.X < other.Spot.X + other.Width && other.Spot.Y < spot.Y + height && spot.Y < other.Spot.Y + other.Height);
            taken.Add((spot, width, height));
        }
        foreach (var (spot, width, height) in taken) room.Free(spot, width, height);
        // A whole layer can be handed out only if all the freed pieces have been joined again.
        Assert.Equal(new StackRoom.Spot(0, 0, 0), room.Take(StackRoom.Width, StackRoom.Height));
        Assert.Equal(new StackRoom.Spot(1, 0, 0), room.Take(StackRoom.Width, StackRoom.Height));
        Assert.Null(room.Take(1, 1));

        // Growing must leave the two full layers taken, so the next spot is on the new layer 2.
        room.Grow(3);
        Assert.Equal(new StackRoom.Spot(2, 0, 0), room.Take(1, 1));
    }

    [Fact]
    public void A_page_displaces_what_was_seen_longest_ago()
    {
        const int Half = StackRoom.Width / 2;
        var room = new StackRoom(2);
        (StackRoom.Spot Spot, int Width, int Height, long Seen) Page(int layer, int x, long seen) => (new StackRoom.Spot(layer, x, 0), Half, StackRoom.Height, seen);
        (StackRoom.Spot, int, int, long)[] pages = [Page(0, 0, 5), Page(0, Half, long.MaxValue), Page(1, 0, 4), Page(1, Half, 7)];

        Assert.Equal(new StackRoom.Spot(1, 0, 0), room.Cheapest(Half, 300, pages));
        // A wider one displaces two, and the later of them counts; what must stay is never displaced.
        Assert.Equal(new StackRoom.Spot(1, 0, 0), room.Cheapest(Half + 1, 300, pages));
        // Anything wider than half touches both halves of a layer, and here each layer has one
        // half that must stay, so there is no spot.
        Assert.Null(room.Cheapest(Half + 1, 300, pages[..2].Append(Page(1, 0, long.MaxValue)).Append(Page(1, Half, 7))));
    }
}
