namespace Tovrin;

/// <summary>Plays its tickets away, ten to a ball while it has them, and takes what the track has.</summary>
public sealed class PinballChore() : ArcadeChore<UIPinballPopupView>(EVENT_TYPE.Pinball)
{
    private const int HighestBet = 10;

    protected override async Task Play()
    {
        for (var balls = 0; balls < 10 && ArcadeGoods.Count(Logic_Pinball.TicketKey) is > 0 and var tickets; balls++)
        {
            var bet = UIPinballPopupView.Bets.Last(bet => bet <= Math.Min(tickets, HighestBet));
            while (UIPinballPopupView.Bet != bet) await Press("Bet");
            var before = Record.Counter(EventCounters.GachaCount);
            await ArcadeHands.Pull(Hand, 0.3 + (balls * 0.15));
            await Until(() => Record.Counter(EventCounters.GachaCount) > before && PinballManager.Instance.ball.Launches == 0, "the ball is booked", 90);
        }
        await TakeMilestones();
    }
}
