/*
 * Puts bars, numbers, pins, names and speech bubbles over a running sample game and compares their
 * canvas boxes with those of the HUD and of one another. A test picks a canvas point, turns it
 * into a world place with the main camera's ToWorld, lets some time pass for the layout, and then
 * reads CanvasBox. Canvas Y grows downwards, so a box is below another when its Y exceeds the
 * other's Bottom. The speech tests begin with StartInSilence and speak through Say.
 */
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
        // One frame is all the marks get. A mark that first showed elsewhere and moved to its
        // target later would be more than 30 units from the middle here.
        Frame.Step();
        Assert.All([bar.Object, WorldUINumText.All[^1].Object, pin.Object], static mark => Assert.InRange(Vector2.Distance(mark.Position, Canvas.FullSize / 2), 0, 30));
    }

    [Fact]
    public void Names_keep_clear_of_the_buttons_and_of_one_another()
    {
        StartSample();
        Play(3);
        // The column of buttons is measured after the game has run for a while, and its middle is
        // where both names are hung, so they start out in conflict with it and with each other.
        var column = UIPackage.Current!.Object.Layout!.CanvasBox;
        var place = new SceneObject("Place") { Position = WorldCamera.Main!.ToWorld(column.Middle) };
        WorldUIText[] names = [.. new[] { "LocalizeTownName000001", "LocalizeTownName000002" }.Select(key => WorldUIText.ShowName(place, key)!)];
        Play(1);
        // The box comes from the GroupTint below the name's object, not from the name's own
        // object, whose place need not be that of the visible part.
        var boxes = names.Select(static name => name.Object.GetBelow<GroupTint>()!.Object.Layout!.CanvasBox).ToArray();
        Assert.All(boxes, box => Assert.False(box.Meets(column)));
        Assert.False(boxes[0].Meets(boxes[1]));
    }

    [Fact]
    public void As_many_events_as_can_run_at_once_have_buttons_that_cover_nothing()
    {
        StartSample(static () =>
        {
            // The events are prepared inside the set-up of the sample.
            EventSamples.Race(SampleContent.Usual);
            User.spBtn = true;
            SampleGame.Raise(45);
            UserDataManager.UserEvent.condiData[EventSamples.FirstCandle] = true;
        });
        Play(3);
        var hud = UIWorldMainView.Current!;
        // The row is found as the active siblings of the pass button, so a button that is switched
        // off neither counts towards the six nor takes part in the overlap check.
        var row = hud.UIResource.UIPackage.PassBtn.Object.Parent!.Children.Where(static button => button.IsActive).ToList();
        var boxes = hud.UIRightTab.Object.GetAllBelow<HudButton>(alsoInactive: false).Select(static button => button.Object)
            .Append(hud.UIMainQuest.Object).Append(hud.UIResource.UIPackage.ShopBtn.Object).Concat(row).Select(static part => part.Layout!.CanvasBox).ToList();
        Assert.Equal(6, row.Count);
        // Each box is compared with those before it, which covers each pair once and never a box
        // with itself: the third, at index 2, is held against 0 and 1.
        Assert.All(boxes, (box, i) => Assert.DoesNotContain(boxes[..i], box.Meets));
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
        // Checking just one pair would not do: the third name clears the first by going down and
        // could then land on the second, so it is held against both.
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
        // Either the hint caption or the quest box is in the way, and it is measured once the
        // layout has had time to follow SetActive.
        var column = (isHinting ? hud.HintCaption : hud.UIMainQuest.Object).Layout!.CanvasBox;
        // The place lies 20 units above the lower edge of the box, so the name must move down to
        // be read.
        var place = new SceneObject("Place") { Position = WorldCamera.Main!.ToWorld(new Vector2(column.Middle.X, column.Bottom - 20)) };
        var name = WorldUIText.ShowName(place, "LocalizeTownName000001")!;
        Play(1);
        var box = name.Object.GetBelow<GroupTint>()!.Object.Layout!.CanvasBox;
        Assert.True(box.Y > column.Bottom);
        // It may move down but not sideways: the middles must agree to within 1 unit.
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
        // Among siblings the later one is drawn on top, so speech goes over the marks of the
        // buildings.
        Assert.True(hud.SpeechRoot.SiblingIndex > hud.BuildingRoot.SiblingIndex);
        // The touch may find something else or nothing at the middle of the bubble, as long as
        // what it finds does not belong to the bubble.
        Assert.Null(Touches.Find(bubble.Object.Layout!.CanvasBox.Middle)?.GetAbove<WorldUISimpleTalk>());

        // Nor does it stay for ever when a popup has hidden the HUD meanwhile.
        hud.HideCanvas();
        // The bubble's time has to run on while the canvas is hidden. It must be over when the HUD
        // comes back.
        Play(6);
        hud.ShowCanvas();
        Assert.False(bubble.Object.IsSwitchedOn);
    }

    [Fact]
    public void What_is_said_is_written_letter_by_letter_held_and_taken_back()
    {
        StartInSilence();
        var bubble = Say(Middle, "Soup?")!;
        List<(string Words, int Frame)> seen = [];
        // The loop ends when the bubble switches itself off. The text is read after each step, and
        // a change is noted with the number of its frame, counted from 1.
        for (var frame = 1; bubble.Object.IsSwitchedOn; frame++)
        {
            Frame.Step();
            // On the empty list LastOrDefault gives a pair whose Words is null, so the first text
            // is noted as well.
            if (seen.LastOrDefault().Words != bubble.TalkText.Text) seen.Add((bubble.TalkText.Text, frame));
        }
        Assert.Equal(["S", "So", "Sou", "Soup", "Soup?", "Soup", "Sou", "So"], seen.Select(static look => look.Words));
        // The first letter stands in the frame in which he begins.
        Assert.Equal((16, 3), (seen[4].Frame, Math.Round((seen[5].Frame - seen[4].Frame) / 60d, 1)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("beside buttons")]
    [InlineData("at the top")]
    public void Who_speaks_later_is_read_above_who_spoke_before_and_nobody_behind_buttons_or_beyond_the_screen(string where)
    {
        StartInSilence();
        var place = where switch
        {
            "beside buttons" => WorldCamera.Main!.ToWorld(UIPackage.Current!.Object.Layout!.CanvasBox.Middle),
            "at the top" => WorldCamera.Main!.ToWorld(new Vector2(Canvas.FullSize.X / 2, 200)),
            _ => Middle,
        };
        var words = new[] { "chair", "spoon", "hat" }.Select(static thing => $"Who has moved my {thing}? I only went to look at the soup.").ToArray();
        // ToArray makes them speak at once and in order. The speakers stand just 0.5 apart, so
        // their long lines would cover one another if none gave way.
        var bubbles = words.Select((line, i) => Say(place + new Vector2(i * 0.5f, 0), line)!).ToArray();
        Play(5);
        Assert.Equal(words, bubbles.Select(static bubble => bubble.TalkText.Text));
        var boxes = bubbles.Select(static bubble => bubble.Object.Layout!.CanvasBox).ToArray();
        // The strict stacking, later above earlier, is asked for only in the open middle. Beside
        // the buttons and at the top it is enough that nothing overlaps.
        if (where.Length == 0) Assert.True(boxes[1].Bottom < boxes[0].Y && boxes[2].Bottom < boxes[1].Y);
        // The quest box leaves no room above.
        Box[] all = [.. KeepOut.All.Select(static part => part.Object.Layout!.CanvasBox).Where(static box => box.Width > 0), .. boxes];
        // The three bubbles stand at the end of the list, so bubble i is compared with the HUD
        // boxes and the bubbles before it. With four HUD boxes the list has seven entries: bubble
        // 0 sees the first four and bubble 2 the first six.
        Assert.All(boxes, (box, i) => Assert.DoesNotContain(all[..^(3 - i)], box.Meets));
        Assert.All(boxes, static box => Assert.True(box.Y >= 0));
    }

    [Theory]
    [InlineData(false, new[] { "Soup?", "Socks!", "After you." })]
    [InlineData(true, new[] { "Soup?" })]
    public void Three_speak_at_once_and_one_before_a_boss_and_nobody_repeats_another(bool isBoss, string[] heard)
    {
        StartInSilence();
        // The boss counts here as the target of a hero, so spawning him is followed by giving him
        // to the first one.
        if (isBoss)
        {
            var boss = UnitActor.Spawn(TableAccess.GetTableUnitData("Unit000711")!, MapManager.Instance.Object, Middle, TEAM.ENEMY, 1)!;
            boss.SetElite(ELITE_TYPE.BOSS);
            Party.HeroUnits[0].Target = boss;
        }
        // Where calls Say for each line in turn and keeps those that were spoken. The places are
        // 50 apart, so position plays no part: the second "Soup?" falls to the ban on repeating,
        // "Who, me?" to the limit of three.
        Assert.Equal(heard, new[] { "Soup?", "Soup?", "Socks!", "After you.", "Who, me?" }.Where((words, i) => Say(new Vector2(i * 50, 0), words) is not null));
    }

    /// <summary>
    /// Bubbles that the sample game has started by itself would count towards the limit and push
    /// others aside, so they are cleared after the world has settled.
    /// </summary>
    private static void StartInSilence()
    {
        StartSample();
        Play(3);
        PoolManager.WorldUIPool.DespawnAll(nameof(WorldUISimpleTalk));
    }

    /// <summary>
    /// Worked out anew at each use, since it depends on where the camera is at that moment.
    /// </summary>
    private static Vector2 Middle => WorldCamera.Main!.ToWorld(Canvas.FullSize / 2);

    /// <returns>Null for who keeps quiet.</returns>
    private static WorldUISimpleTalk? Say(Vector2 place, string words)
    {
        // A speaker who may not talk is switched off within OnEnter, so the answer can be read
        // without a frame in between.
        var bubble = PoolManager.WorldUIPool.Spawn<WorldUISimpleTalk>()!;
        bubble.OnEnter(new SceneObject("Speaker") { Position = place }, words);
        return bubble.Object.IsSwitchedOn ? bubble : null;
    }
}
