/*
 * Checks the size and place that ScreenRoom gives a window on screens of several sizes and scales.
 * The first test opens a window afresh; the second carries one between two screens through
 * FitAgain. Both end in AssertInside, which holds the window to the free area.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public class ScreenRoomTests
{
    private static readonly Vector2 Usual = new(540, 960);

    // What is left of the screen's height under the bars of the system and the window's title.
    [Theory]
    [InlineData(1280, 720, 71, 1, 365, 649)]
    [InlineData(1366, 768, 71, 1, 392, 697)]
    [InlineData(1920, 1080, 71, 1, 540, 960)]
    [InlineData(1920, 1080, 107, 1.5, 547, 973)]
    [InlineData(3840, 2160, 71, 1, 540, 960)]
    [InlineData(3840, 2160, 142, 2, 1080, 1920)]
    [InlineData(400, 1280, 0, 1, 400, 711)]
    public void A_window_opens_as_large_as_the_screen_has_room_for(int across, int tall, int bars, float scale, int width, int height)
    {
        // Half of the bars, rounded down, lies above the free area and the rest below. With 1280 x
        // 720 and bars of 71, 649 are left, and 649 * 540 / 960 gives a width of 365.
        var room = new ScreenRoom(new Box(0, bars / 2, across, tall - bars), scale);

        var size = room.Fit(Usual);
        var place = room.Middle(size);

        Assert.Equal(new Vector2(width, height), size);
        AssertInside(room, place, size);
    }

    [Fact]
    public void It_follows_the_screen_but_a_size_that_the_player_pulled_only_shrinks()
    {
        var desk = new ScreenRoom(new Box(0, 40, 1920, 1000), 1);
        var laptop = new ScreenRoom(new Box(1920, 40, 1366, 680), 1);
        var atDesk = desk.Fit(Usual);
        var atLaptop = laptop.FitAgain(atDesk, atDesk, Usual);
        var pulled = new Vector2(300, 500);

        Assert.Equal(new Vector2(382, 680), atLaptop);
        Assert.Equal(atDesk, desk.FitAgain(atLaptop, atLaptop, Usual));
        // A size that differs from the last fitted one counts as pulled: 300 x 500 fits and stays,
        // while 500 x 1000 shrinks by 0.68 to 340 x 680.
        Assert.Equal(pulled, laptop.FitAgain(pulled, atDesk, Usual));
        Assert.Equal(new Vector2(340, 680), laptop.FitAgain(new Vector2(500, 1000), atDesk, Usual));
        AssertInside(laptop, laptop.Nearest(new Vector2(100, 300), atLaptop), atLaptop);
    }

    private static void AssertInside(ScreenRoom room, Vector2 place, Vector2 size)
    {
        // One pixel of slack, on the near side only.
        Assert.InRange(place.X, room.Free.X - 1, room.Free.Right - size.X);
        Assert.InRange(place.Y, room.Free.Y - 1, room.Free.Bottom - size.Y);
    }
}
