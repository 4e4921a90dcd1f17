namespace Tovrin.Tests.World;

/// <summary>What hangs over the world shares the screen with the buttons, and with itself.</summary>
public class HudSpaceTests : PlayTest
{
    [Fact]
    public void The_first_picture_of_a_bar_a_number_and_a_pin_is_at_its_place()
    {
        StartSample();
        Play(3);
        var middle = new SceneObject("Place") { Position = WorldCamera.Main!.ToWorld(Canvas.FullSize / 2) };
        var bar = PoolManager.WorldUIPool.Spawn<WorldUIHPBar>()!;
        bar.Get<WorldMark>()!.Target = middle;
        WorldUINumText.Show<WorldUINumText>(middle.Position, "12", Color.White, 1, 1, isRandPos: false);
        var pin = PoolManager.WorldUIPool.Spawn<WorldUIQuest>()!;
        pin.OnEnter(middle.Position);
        Frame.Step();
        Assert.All([bar.Object, WorldUINumText.All[^1].Object, pin.Object], static mark => Assert.InRange(Vector2.Distance(mark.Position, Canvas.FullSize / 2), 0, 30));
    }

    [Fact]
    public void Names_keep_clear_of_the_buttons_and_of_one_another()
    {
        StartSample();
        Play(3);
        var column = UIPackage.Current!.Object.Layout!.CanvasBox;
        var place = new SceneObject("Place") { Position = WorldCamera.Main!.ToWorld(column.Middle) };
        WorldUIText[] names = [.. new[] { "LocalizeTownName000001", "LocalizeTownName000002" }.Select(key => WorldUIText.ShowName(place, key)!)];
        Play(1);
        var boxes = names.Select(static name => name.Object.GetBelow<GroupTint>()!.Object.Layout!.CanvasBox).ToArray();
        Assert.All(boxes, box => Assert.False(box.Meets(column)));
        Assert.False(boxes[0].Meets(boxes[1]));
    }

    [Fact]
    public void A_name_that_goes_below_another_covers_none_there()
    {
        StartSample();
        Play(3);
        var middle = WorldCamera.Main!.ToWorld(Canvas.FullSize / 2);
        // The last is sent down by the first, to where the second stands.
        WorldUIText[] names = [.. new[] { 0, -0.6f, 0 }.Select(lower => WorldUIText.ShowName(new SceneObject("Place") { Position = middle + new Vector2(0, lower) }, "LocalizeTownName000001")!)];
        Play(1);
        var boxes = names.Select(static name => name.Object.GetBelow<GroupTint>()!.Object.Layout!.CanvasBox).ToArray();
        Assert.All(boxes, (box, i) => Assert.DoesNotContain(boxes[..i], box.Meets));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_name_behind_a_box_of_the_hud_comes_out_below_it(bool isHinting)
    {
        StartSample();
        var hud = UIWorldMainView.Current!;
        hud.HintCaption.SetActive(isHinting);
        Play(3);
        var column = (isHinting ? hud.HintCaption : hud.UIMainQuest.Object).Layout!.CanvasBox;
        var place = new SceneObject("Place") { Position = WorldCamera.Main!.ToWorld(new Vector2(column.Middle.X, column.Bottom - 20)) };
        var name = WorldUIText.ShowName(place, "LocalizeTownName000001")!;
        Play(1);
        var box = name.Object.GetBelow<GroupTint>()!.Object.Layout!.CanvasBox;
        Assert.True(box.Y > column.Bottom);
        Assert.Equal(column.Middle.X, box.Middle.X, 1f);
    }

    [Fact]
    public void What_is_said_covers_a_price_and_keeps_no_press_from_it()
    {
        StartSample();
        Play(3);
        var hud = UIWorldMainView.Current!;
        var bubble = PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()!;
        bubble.OnEnter(new SceneObject("Speaker") { Position = WorldCamera.Main!.ToWorld(Canvas.FullSize / 2) }, "Soup?");
        Play(1);
        Assert.Equal(hud.SpeechRoot, bubble.Object.Parent);
        Assert.True(hud.SpeechRoot.SiblingIndex > hud.BuildingRoot.SiblingIndex);
        Assert.Null(Touches.Find(bubble.Object.Layout!.CanvasBox.Middle)?.GetAbove<WorldUISimpleTalk>());

        // Nor does it stay for ever when a popup has hidden the HUD meanwhile.
        hud.HideCanvas();
        Play(6);
        hud.ShowCanvas();
        Assert.False(bubble.Object.IsSwitchedOn);
    }

    [Fact]
    public void Nobody_repeats_what_is_just_being_said()
    {
        StartSample();
        Play(3);
        WorldUISimpleTalk? Say(float x, string words)
        {
            var bubble = PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()!;
            bubble.OnEnter(new SceneObject("Speaker") { Position = new Vector2(x, 0) }, words);
            return bubble.Object.IsSwitchedOn ? bubble : null;
        }

        Assert.Equal([true, false, true], new[] { Say(0, "Soup?"), Say(50, "Soup?"), Say(100, "Socks!") }.Select(static bubble => bubble is not null));
    }
}
