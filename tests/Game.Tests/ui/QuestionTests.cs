/*
 * Checks the popups that put a question or show a reward: which answer runs, how often, and what
 * it costs. The tests hand in callbacks that write a word into a shared list, then answer by key,
 * mouse or direct call and compare the list. Its order and length matter, since an answer that
 * runs twice is as wrong as one that is missing.
 */
namespace Tovrin.Tests.Ui;

public sealed class QuestionTests : ShellTest
{
    private readonly List<string> _ran = [];

    private Action Note(string what) => () => _ran.Add(what);

    [Theory]
    [InlineData(true, "no")]
    [InlineData(false, "yes")]
    public void Closed_without_an_answer_a_question_is_cancelled_and_a_message_read(bool isQuestion, string expected)
    {
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, isQuestion ? UIOkCancelPopupParam.Create("", "", Note("yes"), Note("no")) : UIOkCancelPopupParam.Tell("", "", Note("yes")));
        Hand.Tap(Key.Escape);
        Steps(3);
        Assert.Equal([expected], _ran);
    }

    [Fact]
    public void It_closes_also_when_what_was_agreed_to_fails()
    {
        // The exception from the "yes" is expected here and must not count as a failure of the
        // test. The popup closes all the same, and the "no" does not run in its stead.
        Faults.Strict = false;
        var view = Open<UIOkCancelPopupView>(EventMessageKeys.OpenOkCancelPopup, EventParam.Create(UIOkCancelPopupParam.Create("", "", static () => throw new InvalidOperationException(), Note("no"))));
        Click(Part(view, "OkBtn"));
        Assert.Null(Screen.CurPopup);
        Assert.Empty(_ran);
    }

    [Fact]
    public void Deleting_takes_five_seconds_in_one_go()
    {
        var view = Open<UIDeletelPopupView>(EventMessageKeys.OpenDeletePopup, EventParam.Create(UIDeletelPopupParam.Create("", "", Note("yes"), Note("no"))));
        // At 60 frames a second five seconds are 300 frames. Holding for 293 and then for 60 makes
        // 353 in all, so a wait that added up its parts would delete here.
        Hand.MoveTo(Part(view, "WaitBtn")).Press().Wait(293).Release().Press().Wait(60).Release();
        Frame.Run(8);
        Assert.Empty(_ran);
        // The hand still rests on the button, so pressing again without a move is enough.
        Hand.Press();
        Frame.Run(12);
        Assert.Equal(["yes"], _ran);
        Assert.Null(Screen.CurPopup);
    }

    /// <summary>
    /// The price is 20. Without useForce the answer is yes and nothing is taken; too few gleams or
    /// no connection give a no and leave the wallet alone.
    /// </summary>
    [Theory]
    [InlineData(25, true, true, "yes", 5)]
    [InlineData(25, false, true, "yes", 25)]
    [InlineData(19, true, true, "no", 19)]
    [InlineData(25, true, false, "no", 25)]
    public void Gleams_are_spent_once_and_only_what_is_paid_is_confirmed(int owned, bool useForce, bool isOnline, string expected, int left)
    {
        Own(RESOURCE_TYPE.DIA, owned);
        Device.SetReachability(() => isOnline);
        var view = Open<UIDiaCheckPopupView>(
            EventMessageKeys.OpenDiaCheckPopup, EventParam.Create(UIDiaCheckPopupParam.Create("", "", 20, useForce, "TEST", Note("yes"), Note("no"))));
        view.OnClickConfirm();
        // After the first payment 5 gleams are left, so a second confirmation that got through
        // would add a "no" or take more.
        view.OnClickConfirm();
        Assert.Equal([expected], _ran);
        Assert.Equal(left, User.GetResource(RESOURCE_TYPE.DIA));
    }

    [Fact]
    public void Walking_away_from_a_price_does_not_give_the_goods()
    {
        UIStateManager.Send(EventMessageKeys.OpenDiaCheckPopup, UIDiaCheckPopupParam.Create("", "", 20, true, "TEST", Note("yes")));
        Screen.ClosePopup();
        Assert.Empty(_ran);
    }

    [Fact]
    public void Presses_during_the_opening_only_hurry_the_rewards()
    {
        var param = UICompensationPopupParam.Create([new RewardData("Item002003", 5)], Note("pressed"));
        param.newHero = ["Unit000002", "Unit000003"];
        // Sent directly, because Open lets 0.3 seconds pass and the first press has to fall into
        // the opening.
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, param);
        var view = Screen.CurPopup!.OwnerView!;
        // Game time stands still from here on, and the presses have to work all the same.
        Clock.Scale = 0;
        view.OnCloseClick();
        Steps(15);
        Assert.Same(view, Screen.CurPopup?.OwnerView);

        // Emptied so that the messages counted below come from the last click: one for each of the
        // two new heroes. The list of answers is kept, so it holds both presses.
        Messages.Clear();
        Click(Part(view, "HintObj"));
        Assert.Equal(["pressed", "pressed"], _ran);
        Assert.Null(Screen.FindSubPopup(typeof(UICompensationPopupState)));
        Assert.Equal(2, Messages.Count(message => message.Name == EventMessageKeys.OpenNewHeroPopup));
    }

    [Fact]
    public void Enter_goes_on_where_a_click_does_but_not_behind_another_window()
    {
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([new RewardData("Item002003", 5)]));
        Frame.Run(2);
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create("", "", Note("yes"), Note("no")));
        Frame.Run(1);
        // Enter must neither agree to the question nor reach the rewards behind it. Escape then
        // cancels the question, and the rewards are still open for the next Enter.
        Hand.Tap(Key.Enter).Tap(Key.Escape);
        Steps(6);
        Assert.Equal(["no"], _ran);
        Assert.IsType<UICompensationPopupState>(Screen.CurPopup);
        Hand.Tap(Key.Enter);
        Steps(3);
        Assert.Null(Screen.CurPopup);
    }
}
