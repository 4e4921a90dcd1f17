using System.Numerics;

namespace Tovrin.Engine.Tests;

public class GameViewTests : EngineTest
{
    // The same window of 540 x 960 points, or one twice as wide, on screens with 1, 2 and 1.5 pixels for a point.
    [Theory]
    [InlineData(540, 960, 540, 270, 480)]
    [InlineData(1080, 1920, 540, 270, 480)]
    [InlineData(810, 1440, 540, 270, 480)]
    [InlineData(1080, 960, 1080, 540, 480)]
    [InlineData(2160, 1920, 1080, 540, 480)]
    public void A_click_in_the_middle_of_the_window_is_one_in_the_middle_of_the_game(int width, int height, int widthInPoints, float x, float y)
    {
        GameView.Resize(width, height, widthInPoints);

        Assert.Equal(new Vector2(360, 640), GameView.FromWindow(new Vector2(x, y)));
        // 90 points further down is the same way on every screen.
        Assert.Equal(new Vector2(360, 760), GameView.FromWindow(new Vector2(x, y + 90)));
    }

    [Fact]
    public void A_window_that_is_dragged_to_a_sharper_screen_is_measured_anew()
    {
        GameView.Resize(1080, 1920, 1080);
        GameView.Resize(1080, 1920, 540);

        Assert.Equal(new Vector2(360, 640), GameView.FromWindow(new Vector2(270, 480)));
    }
}
