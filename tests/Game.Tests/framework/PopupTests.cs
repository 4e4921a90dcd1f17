/*
 * Exercises the tree of popups that a screen state carries. Every state can hold popups of its
 * own: Parent leads to the state that holds it, PreState to the popup it covers and CurPopup to
 * the topmost one. Messages sent to UIStateManager reach the screen, which opens popups for them,
 * and the states write what they hear into Heard. The constructor sets up a fresh screen, so the
 * tests only add, cover and remove popups and then read these links.
 */
namespace Tovrin.Tests.Framework;

public class PopupTests : GameTest
{
    private sealed class Screen : BaseUIState
    {
        public override void OnEvent(EventMessage msg)
        {
            // The base hands the message to the open popups first, so they are heard before the
            // screen notes it. A popup opened below this line doesn't get the message that opened
            // it.
            base.OnEvent(msg);
            if (PopupRoutes.Find(msg.Msg) is { } route) AddPopup(route.State, msg.InParams, route.Blur);
            else if (msg.Msg == "OpenA") AddPopup(typeof(AState), msg.InParams);
            Heard.Add("screen " + msg.Msg);
        }
    }

    private sealed class AParam : UIBasePopupParam<AParam>
    {
        public int Price { get; set; }
    }

    private sealed class AModel : UIBasePopupModel<AParam>;

    private sealed class AState : UIBasePopupState<AModel, AView>
    {
        public override void OnEvent(EventMessage msg)
        {
            base.OnEvent(msg);
            Heard.Add("A " + msg.Msg);
        }
    }

    private sealed class AView : UIBasePopupView<AModel>;

    private sealed class BState : BaseUISubState
    {
        public override void OnEvent(EventMessage msg)
        {
            base.OnEvent(msg);
            Heard.Add("B " + msg.Msg);
        }
    }

    /// <summary>
    /// Asks for another popup while it is itself still being added, which is the case where the
    /// order of the two could go wrong.
    /// </summary>
    private sealed class AskingState : BaseUISubState
    {
        public override void OnEnter()
        {
            base.OnEnter();
            UIStateManager.Send("OpenA");
        }
    }

    private static readonly List<string> Heard = [];

    private readonly BaseUIState _screen;
    private readonly Hand _hand;

    public PopupTests()
    {
        _hand = Hand.Take();
        Heard.Clear();
        // The view is found by the name of its state without "State", so AState needs A.xml.
        // InnerRect is the node that the opening animation scales.
        WriteContent("Prefab/UI/Popup/A.xml", """<AView animType="PUNCH"><Node id="InnerRect"/></AView>""");
        UIStateManager.Instance.SetNextStateImmediately<Screen>();
        _screen = UIStateManager.Instance.GetCurState()!;
        // Cleared once more to forget what was heard while the screen was being set.
        Heard.Clear();
    }

    /// <summary>
    /// Searched anew at each read, so it turns null as soon as the view is gone from the canvas.
    /// </summary>
    private static AView? Shown => UIManager.Instance.PopupCanvas!.GetBelow<AView>();

    [Fact]
    public void A_popup_opens_by_message_and_closes_by_button_and_by_the_back_key()
    {
        var param = AParam.Create();
        param.Price = 30;
        UIStateManager.Send("OpenA", param);
        Assert.Equal(30, Shown!.Model.Param.Price);

        // The lock holds the popup open against the back key, and the same popup closes once it is
        // lifted.
        Shown.IsCloseLock = true;
        _hand.Tap(Key.Escape);
        Steps(1);
        Assert.False(_screen.IsEmptyPopup());

        Shown.IsCloseLock = false;
        Shown.OnCloseClick();
        Steps(1);
        Assert.True(_screen.IsEmptyPopup());
        Assert.Null(Shown);

        UIStateManager.Send("OpenA", AParam.Create());
        // Closing gave the parameter back, so the next Create hands out the same object. What it
        // held can't be relied on after the popup has closed.
        Assert.Same(param, Shown!.Model.Param);
        _hand.Tap(Key.Escape);
        Steps(1);
        Assert.True(_screen.IsEmptyPopup());
    }

    [Fact]
    public void A_popup_grows_to_its_full_size_while_the_game_stands_still()
    {
        // With the game's time stopped, the growth from zero to full size has to run on real time,
        // or a paused game would never show its popups.
        Clock.Scale = 0;
        UIStateManager.Send("OpenA", AParam.Create());
        Assert.Equal(Vector2.Zero, Shown!.InnerRect!.LocalScale);
        Steps(20);
        Assert.Equal(Vector2.One, Shown.InnerRect.LocalScale);
    }

    [Fact]
    public void One_removal_closes_the_newest_child_first()
    {
        var a = _screen.AddPopup(typeof(AState))!;
        // The popup's parent is the screen, which has no parent itself.
        Assert.Null(a.Parent!.Parent);
        var child = a.AddPopup(typeof(BState));
        Assert.Same(a, child!.Parent);

        // Each call takes away one layer: first the child inside a, then a itself, then nothing is
        // left. The flags tell the caller which kind it was.
        Assert.Equal(RemoveType.Popup | RemoveType.Child, _screen.RemovePopup(true));
        Assert.Equal(RemoveType.Popup, _screen.RemovePopup(true));
        Assert.Equal(RemoveType.Nothing, _screen.RemovePopup(true));
    }

    [Fact]
    public void What_a_popup_opens_while_it_enters_lies_over_it()
    {
        var below = _screen.AddPopup(typeof(BState));
        var door = _screen.AddPopup(typeof(AskingState))!;
        // The order from below is B, the asking popup, A. Although A was added before the asking
        // one had finished entering, it must lie on top, and its removal must lead back down link
        // by link.
        Assert.Same(door, Assert.IsType<AState>(_screen.CurPopup).PreState);

        _screen.RemovePopup(true);
        Assert.Equal((door, below), (_screen.CurPopup, door.PreState));
    }

    [Fact]
    public void A_covered_popup_opens_nothing_until_it_is_on_top_again()
    {
        var a = _screen.AddPopup(typeof(AState))!;
        _screen.AddPopup(typeof(BState));
        // A popup under another one refuses to open children and answers null, so callers have to
        // check the result.
        Assert.Null(a.AddPopup(typeof(BState)));
        _screen.RemovePopup(true);
        Assert.NotNull(a.AddPopup(typeof(BState)));
    }

    [Fact]
    public void Removing_a_class_takes_it_from_the_whole_tree_with_what_stands_on_it()
    {
        var b = _screen.AddPopup(typeof(BState))!;
        b.AddPopup(typeof(BState))!.AddPopup(typeof(AState));
        var a = _screen.AddPopup(typeof(AState))!;
        a.AddPopup(typeof(BState));

        // The lower popup goes with its whole inner branch, even the A inside it. The upper one
        // stays because it only covered the lower, but it loses its child and now has nothing
        // beneath it.
        _screen.RemovePopup(typeof(BState), false);

        Assert.Same(a, _screen.CurPopup);
        Assert.Null(a.PreState);
        Assert.True(a.IsEmptyPopup());
    }

    [Fact]
    public void A_popup_set_again_takes_the_place_of_the_open_one()
    {
        var b = _screen.AddPopup(typeof(BState))!;
        b.AddPopup(typeof(AState));
        b.CurPopup!.AddPopup(typeof(BState));
        _screen.AddPopup(typeof(BState));

        // A is already open inside b, so the new one goes there and not onto the screen. The popup
        // that covered b is closed, and the child of the old A is gone.
        var fresh = _screen.SetPopup(typeof(AState));

        Assert.Same(b, fresh!.Parent);
        Assert.Same(b, _screen.CurPopup);
        Assert.True(fresh.IsEmptyPopup());
    }

    [Fact]
    public void A_popup_opens_another_some_levels_above_itself()
    {
        var a = _screen.AddPopup(typeof(AState))!;
        var inner = a.AddPopup(typeof(BState))!;
        // Levels are counted from inner: one up is a, two up is the screen, and at three there is
        // nothing, so the answer is null.
        Assert.Null(inner.RecursiveAddParentPopup(3, typeof(BState)));

        // Closes inner and puts the new popup in its place within a, which is why nothing lies
        // beneath it.
        var instead = inner.RecursiveCloseSetParentPopup(1, typeof(BState))!;
        Assert.Equal((a, null), (instead.Parent, instead.PreState));
        Assert.Same(_screen, instead.RecursiveAddParentPopup(2, typeof(BState))!.Parent);
        // The same call as before now fails, since the popup it opened on the screen covers the
        // branch that instead belongs to.
        Assert.Null(instead.RecursiveAddParentPopup(2, typeof(BState)));
    }

    [Fact]
    public void The_newest_popup_hears_a_message_first()
    {
        _screen.AddPopup(typeof(AState));
        _screen.AddPopup(typeof(BState));
        // Drops what was heard while the popups opened, so only the way of X is compared.
        Heard.Clear();
        UIStateManager.Send("X");
        Assert.Equal(["B X", "A X", "screen X"], Heard);
    }

    [Fact]
    public void A_missing_view_leaves_a_popup_that_messages_can_close()
    {
        // No prefab lies at this path. The state is added all the same, only without a view, and
        // so a message must be able to close it where no button can.
        UIStateManager.Send("OpenA", AParam.Create().SetPopupPath("elsewhere/"));
        Assert.Contains("Error: View Is Null // Name elsewhere/A", Logged);
        UIStateManager.Send(EventMessageKeys.ClosePopup);
        Assert.True(_screen.IsEmptyPopup());
    }
}
