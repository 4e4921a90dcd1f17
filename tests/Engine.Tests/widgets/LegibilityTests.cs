/*
 * Checks that Legibility finds letters and touch targets that are too small, and measures the
 * contrast of two colours. Sizes count at three quarters here: 14 gives 10.5, and 42 gives 31.5,
 * told as 32.
 */
namespace Tovrin.Engine.Tests;

public sealed class LegibilityTests : WidgetTest
{
    [Theory]
    [InlineData(14, 42, 0, "letters of 10.5 pixels", "a target of 75 by 32 pixels")]
    [InlineData(15, 43, 0, null, null)]
    [InlineData(15, 30, 7, null, null)]
    public void Small_letters_and_targets_are_found_at_the_smallest_size_of_the_window(float letters, float height, float reach, string? pale, string? small)
    {
        var button = Make<Picture>(Screen.Object, 100, 100, 100, height).Object.Add<Button>();
        var label = new SceneObject("Text", button.Object).Add<Label>();
        (label.FontSize, label.Text) = (letters, "Go");
        var area = new SceneObject("Area", button.Object).Add<TouchArea>();
        // A negative stretch lets the area reach out beyond the button: 30 + 2 × 7 = 44 high,
        // which at three quarters is 33.
        area.Layout.Stretch(-reach);
        Steps(2);

        // With nothing found, the default entry has a null Fault; two finds would throw.
        Assert.Equal(pale, Legibility.SmallLetters().SingleOrDefault().Fault);
        Assert.Equal(small, Legibility.SmallTargets().SingleOrDefault().Fault);
    }

    [Fact]
    public void Contrast_runs_from_1_to_21() =>
        Assert.Equal((1f, 21f), (Legibility.Contrast(Color.Rgb(0x7E4A05), Color.Rgb(0x7E4A05)), MathF.Round(Legibility.Contrast(Color.Black, Color.White), 2)));
}
