/*
 * Tests what UIManager puts over the screen: flying icons, trails, news and toasts, the saving
 * sign, the touch blocker and the closing iris. A test calls the manager or sends a message, lets
 * game time pass with Frame.Run and looks at what is spawned, open or sent. Many checks come in
 * pairs just before and just after a moment, so the seconds in a test add up and changing one
 * shifts those after it.
 */
namespace Tovrin.Tests.Ui;

public sealed class UIManagerTests : ShellTest
{
    private static UIManager Manager => UIManager.Instance;

    /// <summary>
    /// The amount is split over at most 20 pieces by whole division, and the last piece takes the
    /// remainder. For -7 over 5 icons that is four times -1 and then -3; for 5 over 20 it is
    /// nineteen times 0 and then 5. Without icons a single piece brings it all.
    /// </summary>
    [Theory]
    [InlineData(35, 1000, 19, 50, 50)]
    [InlineData(5, -7, 4, -1, -3)]
    [InlineData(20, 5, 19, 0, 5)]
    [InlineData(0, 9, 0, 0, 9)]
    public void Flying_icons_bring_the_whole_amount_and_then_ask_for_the_true_values(int icons, int spend, int firstCount, int first, int last)
    {
        int? completed = null;
        Manager.ShowSequence(new SequenceData("Item002003", icons, spend, new Vector2(300, 600), PopupCanvas), SEQUENCE_TYPE.SPREAD, total => completed = total);
        Assert.Equal(1, Manager.SequenceCount);
        Frame.Run(3);

        var pieces = Enumerable.Repeat(first, firstCount).Append(last)
            .Select(piece => (EventMessageKeys.Sequence_Resource, (IEventParam?)EventParam.Create(RESOURCE_TYPE.GOLD, piece)));
        // Compares the whole list in order: the true values are asked for once, after the last
        // piece.
        Assert.Equal(pieces.Append((EventMessageKeys.Update_Resource, null)), Messages);
        Assert.Equal((0, spend), (Manager.SequenceCount, completed));
    }

    [Fact]
    public void A_trail_bursts_at_its_target_and_leaves_nothing_behind()
    {
        var target = Make<Layout>("""<Node at="600 100" size="40 40"/>""");
        Manager.SetTargetTrail(new Vector2(100, 900), target.Object, 1, null, 8);
        Frame.Run(1.5);
        // The burst sits at the middle of the target: 600 + 40 / 2 and 100 + 40 / 2.
        Assert.Equal(new Vector2(620, 120), PoolManager.EffectPool.FindSpawn("UpgradeFx")?.Position);
        Frame.Run(1);
        Assert.False(PoolManager.EffectPool.IsSpawned("TrailEffect") || PoolManager.EffectPool.IsSpawned("UpgradeFx"));
    }

    [Fact]
    public void Messages_come_one_after_the_other_and_twice_the_same_comes_once()
    {
        foreach (var news in new[] { "The Hearthrug", "The Hearthrug", "The Spout" }) UIManager.ShowNews(news, 0.6f, ToastSkinType.Rhombus);
        Assert.Equal(["The Hearthrug"], Standing());
        // By now the first message is gone. A second "The Hearthrug" in the queue would be
        // standing here instead of "The Spout".
        Frame.Run(2.2);
        Assert.Equal(["The Spout"], Standing());

        // The answer to a press doesn't wait, and what it interrupted is told again.
        UIManager.ShowToast("Sold out.");
        UIManager.ShowToast("Still sold out.");
        Assert.Equal(["Still sold out."], Standing());
        Frame.Run(3.2);
        Assert.Equal(["The Spout"], Standing());

        var question = Open<UIOkCancelPopupView>(EventMessageKeys.OpenOkCancelPopup, EventParam.Create(UIOkCancelPopupParam.Tell("", "")));
        // An open question hides the news without using it up: it stands again once the question
        // is answered.
        Assert.Empty(Standing());
        Click(Part(question, "OkBtn"));
        Assert.Equal(["The Spout"], Standing());
        Frame.Run(5);
        Assert.Empty(Standing());

        // Reads the texts of the active toasts straight from the scene, so a toast that is hidden
        // but still spawned doesn't count.
        static IEnumerable<string> Standing() => Scene.Roots.SelectMany(static root => root.GetAllBelow<UIToastPopup>(alsoInactive: false)).Select(static toast => toast.Object.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void An_answer_lies_beside_the_window_that_it_is_about()
    {
        var question = Open<UIOkCancelPopupView>(EventMessageKeys.OpenOkCancelPopup, EventParam.Create(UIOkCancelPopupParam.Tell("", "")));
        UIManager.ShowToast("More calling cards, please.");
        Frame.Run(1);
        var toast = PoolManager.UIPool.FindSpawn("UIToastPopup")!.GetBelow<Label>()!.Object.Parent!.Layout!.CanvasBox;
        Assert.False(toast.Meets(question.InnerRect!.Layout!.CanvasBox));
        // A bottom edge no higher than the toast's own height means that its top is still on the
        // canvas.
        Assert.InRange(toast.Bottom, toast.Height, Canvas.FullSize.Y);
    }

    [Fact]
    public void The_saving_sign_lingers_only_after_a_success()
    {
        Manager.ShowAsyncLoading();
        Manager.HideAsyncLoading(false);
        Assert.False(Manager.IsAsyncLoading);

        Manager.ShowAsyncLoading();
        Manager.HideAsyncLoading(true);
        Frame.Run(0.9);
        // After a success the sign is still there at 0.9 seconds and gone at 1.1; after a failure
        // it goes at once.
        Assert.True(Manager.IsAsyncLoading);
        Frame.Run(0.2);
        Assert.False(Manager.IsAsyncLoading);
    }

    [Fact]
    public void The_blocker_stops_what_is_open_but_not_a_later_question()
    {
        var (pressed, answered) = (false, false);
        var button = Make<UIButtonBase>("""<Button text="Go" width="200"/>""");
        button.Clicked = () => pressed = true;
        UIManager.SetBlock(true);
        // Blocking is a switch and not a count: after two calls with true, a single false below
        // frees the button.
        UIManager.SetBlock(true);
        Click(button.Object);
        // Opened after the block, so its button answers while the older one stays dead.
        var question = Open<UIOkCancelPopupView>(EventMessageKeys.OpenOkCancelPopup, EventParam.Create(UIOkCancelPopupParam.Tell("", "", () => answered = true)));
        Click(Part(question, "OkBtn"));
        Assert.Equal((false, true), (pressed, answered));

        UIManager.SetBlock(false);
        Click(button.Object);
        Assert.True(pressed);
    }

    [Fact]
    public void A_toast_lets_touches_through_and_leaves_after_its_time()
    {
        UIManager.ShowToast("Sold out.", Color.Black, Color.White, 0.5f, ToastSkinType.Rhombus, duration: 2);
        // The duration of 2 isn't the toast's whole life: it is still spawned after 3.9 seconds
        // and gone after 4.1.
        Frame.Run(3.9);
        Assert.True(PoolManager.UIPool.IsSpawned("UIRhombusToastPopup"));
        // Nothing takes a touch in the middle of the screen although the toast is up.
        Assert.Null(Touches.Find(Canvas.FullSize / 2));
        Frame.Run(0.2);
        Assert.False(PoolManager.UIPool.IsSpawned("UIRhombusToastPopup"));
    }

    [Fact]
    public void Lines_about_gains_keep_clear_of_an_open_window()
    {
        var frame = UIManager.Instance.InstantToastFrame.Object.Layout!;
        Frame.Run(0.1);
        // The place without a window, kept to check that the frame returns exactly there.
        var inField = frame.CanvasBox;

        var options = Open<UIOptionPopupView>(EventMessageKeys.OpenOptionPopup, new EventParam<UIOptionPopupParam>(UIOptionPopupParam.Create()));
        Assert.True(frame.CanvasBox.Y >= Part(options, "InnerRect").Layout!.CanvasBox.Bottom);

        Screen.RemoveAllPopup();
        Frame.Run(0.1);
        Assert.Equal(inField, frame.CanvasBox);
    }

    [Fact]
    public void An_early_end_waits_until_the_iris_has_closed()
    {
        UIStateManager.Send(EventMessageKeys.OpenFadeSoftPopup);
        var cover = Part(Screen.CurPopup!.OwnerView!, "CanvasGroup").Get<GroupTint>()!;
        Frame.Run(0.5);
        // The end is asked for after half a second, while the iris is still closing. The cover is
        // nevertheless full at 2.7 seconds, thins by 3.0, and the popup goes between 4.0 and 4.25.
        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        Frame.Run(2.2);
        Assert.Equal(1, cover.Tint.A);
        Frame.Run(0.3);
        Assert.InRange(cover.Tint.A, 0.01f, 0.9f);
        Frame.Run(1);
        Assert.NotNull(Screen.CurPopup);
        Frame.Run(0.25);
        Assert.Null(Screen.CurPopup);
    }
}
