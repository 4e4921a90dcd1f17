/*
 * Drives the treasure roulette popup through its buttons and keys and compares the amounts marked
 * as won with what the wallet gained. The constructor gives 100 DIA, clears the spawners, opens
 * the popup and only then takes the starting sum, so the tests measure from there. Refuse decides
 * how the following saves end and stays in force until it is called again. Two theories test
 * TreasureRing by itself.
 */
using Tovrin.Tests.World;

namespace Tovrin.Tests.Minigames;

public class TreasureRouletteTests : FieldTest
{
    private static readonly RESOURCE_TYPE[] Goods = [RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT, RESOURCE_TYPE.GOLD, RESOURCE_TYPE.DIA];

    private readonly int _start;

    public TreasureRouletteTests()
    {
        User.AddResource(RESOURCE_TYPE.DIA, 100, null);
        // Nothing else comes into the wallet while the box is open.
        foreach (var spawner in Maps.ActorSpawners) spawner.Clear(false);
        UIStateManager.Send(EventMessageKeys.OpenTreasureRoulettePopup);
        Play(0.5);
        _start = Goods.Sum(User.GetResource);
    }

    private static UITreasureRoulettePopupView View => Popup<UITreasureRoulettePopupState>()!.View!;

    /// <summary>The amounts on the cells that are marked as won.</summary>
    private static List<int> Marked =>
        [.. View.Object.GetAllBelow<UIInventoryCell>().Where(cell => cell.IsCheck()).Select(cell => int.Parse(cell.Object.GetBelow<Label>()!.Text))];

    /// <summary>
    /// The five kinds are added up as plain numbers, so a prize of any of them raises this sum and
    /// a price paid lowers it.
    /// </summary>
    private int Gained => Goods.Sum(User.GetResource) - _start;

    private static void Refuse(bool refuses) => UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    private void Press(string name, Action? answer = null)
    {
        Click(Eyes.Named(name)!.Object);
        answer?.Invoke();
        Play(4);
    }

    private static void Confirm() => Popup<UIDiaCheckPopupState>()!.View!.OnClickConfirm();

    /// <summary>
    /// With nothing won, draw -1 wraps round to cell 7. With cell 3 won seven cells are left, and
    /// the draws 1 and 2 land on 2 and 4, stepping over it.
    /// </summary>
    [Theory]
    [InlineData(new int[0], new[] { 7, 0, 1, 2, 3 })]
    [InlineData(new[] { 3 }, new[] { 0, 1, 2, 4, 5 })]
    public void The_light_counts_only_cells_that_are_not_won(int[] won, int[] cells) =>
        Assert.Equal(cells, Enumerable.Range(-1, 5).Select(draw => TreasureRing.LandingCell(draw, 8, won)));

    /// <summary>
    /// Level 10 adds 100 to the 120 of level 9. The jackpot makes 5 * 220 = 1100 of that, so the
    /// part from the level is multiplied too.
    /// </summary>
    [Theory]
    [InlineData(9, false, 120)]
    [InlineData(10, false, 220)]
    [InlineData(10, true, 1100)]
    [InlineData(500, false, 1120)]
    public void Gold_grows_with_the_level_and_a_jackpot_multiplies_all_of_it(int level, bool isJackpot, int gold)
    {
        User.Level = level;
        Assert.Equal(gold, new TreasureRing(8, isJackpot).Prizes[0].RewardAmount);
    }

    [Fact]
    public void After_a_refused_spin_the_wallet_is_as_before_and_the_player_can_spin_again_or_leave()
    {
        PressBack();
        Refuse(true);
        Press("Spin");
        Assert.Equal((0, 0), (Gained, Marked.Count));
        Refuse(false);
        Press("Spin");
        Assert.Equal(Assert.Single(Marked), Gained);
        PressBack();
        PressInTurn("Keep");
        Assert.Single(Popup<UICompensationPopupState>()!.Model!.Param.RewardDatas);
        Assert.True(Party.Control && WorldBehind.IsTopBarShown);
    }

    [Fact]
    public void Three_more_prizes_can_be_bought_and_a_refused_one_costs_nothing()
    {
        Press("Spin");
        Refuse(true);
        Press("More", Confirm);
        Assert.Equal(Assert.Single(Marked), Gained);
        Assert.NotNull(Eyes.Named("Swap"));

        Refuse(false);
        for (var i = 0; i < 3; i++) Press("More", Confirm);
        Press("More");
        // Four prizes are marked, one from the spin and three bought, and the purchases cost 60
        // together.
        Assert.Equal((4, Marked.Sum() - 60), (Marked.Count, Gained));
        Assert.Null(Popup<UIDiaCheckPopupState>());
        Assert.Null(Eyes.Named("Swap"));
    }

    [Theory]
    [InlineData(Key.Left, typeof(UIPopAskADTicketState))]
    [InlineData(Key.Right, typeof(UIDiaCheckPopupState))]
    public void Arrows_swap_the_prize_or_offer_one_more(Key key, Type question)
    {
        Hand.Tap(Key.Enter);
        Play(4);
        Hand.Tap(key);
        Play(0.6);
        Assert.Equal(question, Eyes.Popup?.GetType());
    }

    [Fact]
    public void An_announcement_swaps_the_prize_three_times_and_a_refused_swap_leaves_it()
    {
        Press("Spin");
        // The refused round comes first and does not use up one of the three swaps. After each
        // round just one prize is marked and gained, so a swap takes the old one back.
        foreach (var refuses in (bool[])[true, false, false, false])
        {
            Refuse(refuses);
            Press("Swap", HearAnnouncement);
            Assert.Equal(Assert.Single(Marked), Gained);
        }
        Assert.Null(Eyes.Named("Swap"));
    }

    [Fact]
    public void What_was_drawn_stays_won_when_all_popups_go_while_the_light_runs()
    {
        Click(Eyes.Named("Spin")!.Object);
        var won = Gained;
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(3);
        // The prize is in the wallet right at the click. The lower bound makes the check fail for
        // a win of 0, which equality alone would let through.
        Assert.InRange(Gained, Math.Max(won, 1), won);
        Assert.Equal((true, true, true), (Popup<UITreasureRoulettePopupState>() is null, Party.Control, WorldBehind.IsTopBarShown));
    }
}
