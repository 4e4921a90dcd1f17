/*
 * Plays the board of wool balls, where opening a ball costs tickets and yields a prize or a
 * multiplier for the next prize. Lay builds a known board and opens its view; Unwind opens one
 * ball and waits until the basket rests. The tests then compare the tickets and prizes held with
 * the state in WoolBoard.Saved, which view, board and tests share. Lay deals 40 tickets, from
 * which the expected counts follow.
 */
namespace Tovrin.Tests;

public sealed class WoolTests() : ChanceTest(EVENT_TYPE.ORB)
{
    private const string Ticket = Logic_ORB.keyTicket, Twice = "Item009080", Thrice = "Item009081";

    private static EventBODData Saved => WoolBoard.Saved;

    /// <summary>
    /// The prize a player aims for is a row without draw weight; the first such row serves here.
    /// </summary>
    private static TableEventGachaData Target => WoolBoard.BODDatas.First(row => row.drawWeight == 0);

    [Fact]
    public void The_machine_player_unwinds_balls_until_his_tickets_are_too_few()
    {
        Join((Ticket, 36));
        DoChore<WoolChore>();
        Assert.True(Saved.TotalConsumptionCount > 28);
        Assert.NotEqual(0, Held(Target.rewardType));
    }

    [Fact]
    public void A_new_board_holds_the_target_once_and_no_row_twice()
    {
        var board = new WoolBoard(Logic_Event.GetEventData(ChanceSamples.Wool(SampleContent.Empty))!);
        var places = new HashSet<int>();
        for (var i = 0; i < 100; i++)
        {
            board.Choose(Target.rewardType, Target.rewardCount);
            // Ten different row keys mean that no row was laid twice.
            Assert.Equal(10, Saved.selectItems.DistinctBy(ball => ball.eventKey).Count());
            places.Add(Saved.selectItems.IndexOf(Assert.Single(Saved.selectItems, ball => ball.key == Target.rewardType)));
        }
        // If the places are equally likely, 100 boards miss a given one with a chance of 0.9 to
        // the power of 100, about 0.00003.
        Assert.Equal(10, places.Count);
    }

    [Fact]
    public void Multipliers_add_up_for_one_prize_and_the_board_outlives_a_restart()
    {
        var view = Lay((Twice, 2), (Thrice, 3), (ItemKeys.Gleams, 10), (ItemKeys.Gleams, 10));
        var gleams = Held(ItemKeys.Gleams);
        (int, int)[] expected = [(39, 0), (38, 0), (36, 50), (34, 60)];
        foreach (var (ball, after) in expected.Index())
        {
            Unwind(view, ball);
            Assert.Equal(after, (Held(Ticket), Held(ItemKeys.Gleams) - gleams));
        }

        Restart();
        ToTheFire();
        view = Open<UIBallOfDestinyView>();
        Assert.Equal([false, false, false, false, true], view.balls.Take(5).Select(ball => ball.Get<Button>()!.IsEnabled));
        Assert.Equal(["50", "×5"], view.balls[2].Object.GetAllBelow<Label>(alsoInactive: false).Select(label => label.Text));
        PressInTurn("NewBasket");
        // A new basket costs 6 of the 34 tickets when the target has not been found.
        Assert.Equal((28, false), (Held(Ticket), WoolBoard.IsSelect()));
    }

    [Fact]
    public void The_target_makes_the_next_basket_free_but_not_as_the_tenth_ball()
    {
        var view = Lay((Thrice, 3), (Target.rewardType, Target.rewardCount));
        // Three more would make 12, but the multiplier stops at 10.
        Saved.ItemSacle = 9;
        Unwind(view, 0);
        Assert.Equal(10, Saved.ItemSacle);
        Unwind(view, 1);
        foreach (var key in new[] { Key.Enter, Key.Right })
        {
            Hand.Tap(key);
            Play(0.6);
        }
        Assert.Equal((38, false), (Held(Ticket), WoolBoard.IsSelect()));

        new WoolBoard(Record).Choose(Target.rewardType, Target.rewardCount);
        // Makes the target the tenth ball. It costs 8 of the 38 tickets, and instead of a free
        // basket a new prize has to be chosen.
        Saved.gachaCount = 9;
        Unwind(view, Saved.selectItems.FindIndex(ball => ball.key == Target.rewardType));
        Assert.Equal((30, false, false), (Held(Ticket), WoolBoard.IsSelect(), Saved.IsContinue));
        Assert.NotNull(Eyes.Named("ChoosePrize"));
        PressInTurn("ChoosePrize", "Choose");
        // No cell was picked, so Choose does not go through and stays on the screen.
        Assert.NotNull(Eyes.Named("Choose"));
    }

    [Fact]
    public void A_refused_gate_opens_nothing_and_a_refused_show_leaves_the_controls()
    {
        var view = Lay();
        var before = Goods();
        Refuse();
        Unwind(view, 0);
        Assert.Equal((before, 0, false), (Goods(), Saved.gachaCount, Saved.IsOpen(0)));

        // Saves are still refused here; the controls must come back all the same.
        PressInTurn("NewBasket", "ChoosePrize");
        Click(Eyes.Buttons.First(button => button.Object.GetAbove<UIItemCell>() is not null).Object);
        PressInTurn("Choose");
        Assert.NotNull(Eyes.Named("NewBasket"));
    }

    [Fact]
    public void A_ball_that_is_cut_short_stands()
    {
        Click(Lay((ItemKeys.Gleams, 10)).balls[0].Object);
        Interrupt();
        Assert.Equal((39, true), (Held(Ticket), Saved.IsOpen(0)));
    }

    [Fact]
    public void Only_its_own_end_closes_it() => CheckEnd<UIBallOfDestinyView>(closesWithOthers: false, Ticket);

    /// <summary>A board whose first balls hold these.</summary>
    private UIBallOfDestinyView Lay(params (string Item, int Count)[] balls)
    {
        Join((Ticket, 40));
        // A full basket has to exist before its first balls are overwritten. Balls that are not
        // named keep what was drawn for them.
        new WoolBoard(Record).Choose(Target.rewardType, Target.rewardCount);
        foreach (var (i, (item, count)) in balls.Index()) Saved.SetSelectItem("", item, false, i, count, 1);
        return Open<UIBallOfDestinyView>();
    }

    private void Unwind(UIBallOfDestinyView view, int ball)
    {
        Click(view.balls[ball].Object);
        Until(() => !view.IsBusy || Popup<UICompensationPopupState>() is not null, "the ball is open");
        Play(1);
        // A prize window keeps the view busy until Back closes it; without one there is nothing to
        // close.
        if (view.IsBusy) PressBack();
        Until(() => !view.IsBusy, "the basket rests");
        Play(1.6);
    }
}
