/*
 * Checks the reward track of the roulette: how far its bar is filled for a count, and how claiming
 * moves it from one page of thresholds to the next. The claim test builds a track from its own
 * table rows and clicks the cells, with saves rehearsed to fail or to succeed. Owner sits among
 * the UI states to hand the track its update messages.
 */
using Tovrin.Tests.Ui;

namespace Tovrin.Tests.Minigames;

public sealed class RewardTrackTests : ShellTest
{
    private const string Prize = "Item009090";

    private readonly EventData _record = new() { upgrade = new UpgradeStatEventData() };

    private static int Prizes => UserDataManager.UserInventory.GetInventoryItemCount(Prize);

    private static void Refuse(bool refuses) => UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    /// <summary>
    /// A count between two thresholds fills its third in proportion: 45 is halfway from 30 to 60,
    /// so the share is 2/3 + 1/6 = 5/6. Past 60 the bar stays full.
    /// </summary>
    [Theory]
    [InlineData(0, 0f)]
    [InlineData(10, 1 / 3f)]
    [InlineData(20, 0.5f)]
    [InlineData(45, 5 / 6f)]
    [InlineData(60, 1f)]
    [InlineData(70, 1f)]
    public void Every_threshold_owns_an_equal_share_of_the_bar(int count, float share) => Assert.Equal(share, RewardTrack.Progress([10, 30, 60], count), 4);

    [Fact]
    public void The_last_claim_turns_the_page_and_a_refused_one_turns_it_back()
    {
        // The drawWeight values 1, 2 and 11 become the thresholds. Index 910 lies on the second
        // page, so a count of 2 completes the first.
        RowTest.Rows("EventGacha", [.. new[] { 900, 901, 910 }.Select(i => new[] { $"Track{i}", "category=77", $"index={i}", $"rewardType={Prize}", "rewardCount=2", $"drawWeight={i - 899}" })]);
        var track = Make<UIRouletteAccHandler>("""<UIRouletteAccHandler category="77" size="632 96"><Milestones cell="UIRouletteAccRewardCell"/></UIRouletteAccHandler>""");
        UIStateManager.Instance.AddSubStateImmediately<Owner>()!.Track = track;
        var cells = track.Object.GetAllBelow<UIInventoryCell>();
        _record.SetCounter(EventCounters.GachaCount, 2);
        track.gachaCount = 2;
        track.Init(_record, 0);
        Assert.Equal("MAX", TextOf(track, "txtAccCnt"));
        Click(cells[0].Object);

        Refuse(true);
        Click(cells[1].Object);
        Assert.Equal((2, 0, 1), (Prizes, _record.Counter("Phase"), _record.Counter("AccReward")));
        Assert.Equal([1, 2], track.gachaValues);

        Refuse(false);
        Click(cells[1].Object);
        Assert.Equal((4, 1, "2"), (Prizes, _record.Counter("Phase"), TextOf(track, "txtAccCnt")));
        Assert.Equal([11], track.gachaValues);
    }

    private sealed class Owner : BaseUISubState
    {
        public UIRouletteAccHandler? Track { get; set; }

        public override void OnEvent(EventMessage msg)
        {
            if (msg.Msg == EventMessageKeys.UpdateAccCell) Track?.UpdateAcc();
        }
    }
}
