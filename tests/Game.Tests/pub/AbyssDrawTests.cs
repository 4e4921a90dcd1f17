/*
 * Checks the abyss page of the pub: its draw and its reward track. Each flow is first refused by
 * the save and then allowed, so one test shows both that nothing changes on failure and that the
 * same button still works afterwards.
 */
using Tovrin.Tests.Modes;

namespace Tovrin.Tests;

public class AbyssDrawTests : AbyssTest
{
    private const string Hairpin = "Unit000581";

    private static AbyssPubData Pub => Abyss.pubData;

    private static int Cards => User.GetResource(RESOURCE_TYPE.ABYSS_GACHA);

    private static UIPubPopupView OpenPub()
    {
        UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(PubState.ABYSS, "BUILDING"));
        Play(1.5);
        return (UIPubPopupView)Eyes.Popup!.OwnerView!;
    }

    /// <summary>
    /// Each miss past 50 adds 10, so 60 misses give 100.
    /// </summary>
    [Theory]
    [InlineData(50, 0)]
    [InlineData(51, 10)]
    [InlineData(60, 100)]
    public void Bad_luck_makes_the_wish_heavier(int misses, int bonus) => Assert.Equal(bonus, Logic_PubAbyss.WishBonus(misses));

    [Fact]
    public void A_refused_draw_changes_nothing_and_the_next_brings_the_hero_who_was_wished_for()
    {
        // So high a count makes the wished-for hero outweigh the others, which takes the luck out
        // of the draw.
        StartBelow(() => (Pub.userSelectReward, Pub.correctCnt, User.GetResourceData(RESOURCE_TYPE.ABYSS_GACHA).value) = (Hairpin, 10_000_000, 3));
        var pub = OpenPub();

        Refuse(true);
        PressInTurn("Draw");
        Assert.Equal((3, 0, 10_000_000, false), (Cards, Pub.count, Pub.correctCnt, pub.IsCloseLock));
        Assert.Null(UserDataManager.UserHero.FindHero(Hairpin));

        Refuse(false);
        PressInTurn("Draw");
        EndsByClick(static () => Screen.IsOpen(EventMessageKeys.OpenCompensationPopup));
        Assert.Equal((2, 1, 0), (Cards, Pub.count, Pub.correctCnt));
        Assert.NotNull(UserDataManager.UserHero.FindHero(Hairpin));
    }

    [Fact]
    public void The_track_counts_from_the_last_claim_and_a_refused_claim_can_be_made_again()
    {
        StartBelow(() => Pub.count = 40);
        var track = Logic_PubAbyss.GetAccRewardItemList();
        // The steps now lie at 10, 30, 50 and so on. With 40 draws and the first step claimed, the
        // label shows 40 - 10 = 30 out of 30 - 10 = 20.
        foreach (var (i, step) in track.Index()) Alter(step, "drawWeight", 10 + (20 * i));
        Pub.ReceiveReward(track[0].Key);

        Assert.Contains(OpenPub().Object.GetAllBelow<Label>(alsoInactive: false), label => label.Text == "30/20");
        Assert.Contains(Eyes.Buttons, button => button.Object.GetAbove<UIAbyssAccHandler>() is not null && Eyes.HasDot(button));

        Press("Track");
        var cell = Eyes.Popup!.OwnerView!.Object.GetAllBelow<UIAbyssAccRewardCell>()[1].Object.GetBelow<UIInventoryCell>()!;
        var held = Held(track[1].rewardType);
        // The same cell is clicked twice: the refused claim stays receivable and pays nothing, the
        // second pays once.
        foreach (var isRefused in (bool[])[true, false])
        {
            Refuse(isRefused);
            Click(cell.Object);
            Play(3);
            Assert.Equal((isRefused, held + (isRefused ? 0 : track[1].rewardCount)), (Logic_PubAbyss.IsReceivable(track[1]), Held(track[1].rewardType)));
        }
    }
}
