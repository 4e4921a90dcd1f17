using System.Numerics;

namespace Tovrin.Engine.Tests;

public sealed class MouseTrainTests
{
    private static readonly Vector2 Button = new(100), Away = new(500);

    /// <summary>The pointer rests on a button, clicks and is gone: all between two pictures, or with one picture while it is down.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void A_click_happens_where_it_was_made_though_the_pointer_has_left(bool areChangesNoted, bool isBrief)
    {
        var mouse = new MouseTrain();
        var steps = new List<(Vector2, bool)>();
        Picture(Button, isDown: false);
        if (areChangesNoted) mouse.Note(new MouseChange(false, true, Button));
        if (!isBrief) Picture(Button, isDown: true);
        if (areChangesNoted) mouse.Note(new MouseChange(false, false, Button));
        for (var i = 0; i < 4; i++) Picture(Away, isDown: false);
        Assert.Equal([(Button, false), (Button, true), (Button, false), (Away, false)], steps);

        void Picture(Vector2 place, bool isDown)
        {
            mouse.See(place, isDown, false, areChangesNoted);
            mouse.Step();
            if (steps.Count == 0 || steps[^1] != (mouse.Place, mouse.IsDown)) steps.Add((mouse.Place, mouse.IsDown));
        }
    }

    [Fact]
    public void A_release_that_nobody_has_noted_does_not_leave_the_button_down()
    {
        var mouse = new MouseTrain();
        mouse.Note(new MouseChange(false, true, Button));
        // The picture may be a little behind the events, but not for long.
        var down = new List<bool>();
        for (var i = 0; i < 3; i++)
        {
            mouse.See(Button, false, false, areChangesNoted: true);
            mouse.Step();
            down.Add(mouse.IsDown);
        }
        Assert.Equal([true, false, false], down);
    }
}
