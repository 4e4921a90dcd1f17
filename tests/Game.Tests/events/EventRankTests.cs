/*
 * Checks that a ranked event which ended while the game was closed pays its reward by mail once,
 * even when the first tries fail. The test saves a score, moves the clock three days past the end,
 * then restarts through ComeBack: first with a failing ranking request, then with a refused save,
 * then undisturbed. A note in rReward stands for the unpaid season and goes away only with the
 * payment.
 */
using Tovrin.Server;

namespace Tovrin.Tests;

public class EventRankTests : OnlineTest
{
    [Fact]
    public void A_ranked_event_that_ended_while_the_game_was_closed_pays_by_mail_once()
    {
        Login();
        var record = EventSamples.Join(static row => row.EventType == EVENT_TYPE.HeroTower);
        Wait(Logic_Event.UpdateRangking(40879, record));
        UserDataManager.Instance.OnSaveData(UserDataType.ALL, true);
        UserDataManager.FinishWriting();
        Time.Now = DateTimeOffset.FromUnixTimeSeconds(record.eventInfo!.EndTime).AddDays(3);

        void ComeBack(Action trouble, Func<bool> hasTried)
        {
            StartGame("home");
            UserDataManager.UserEvent.OnRefresh();
            // Trouble is prepared after the new game has started but before Login, so that the
            // attempt after it runs into it.
            trouble();
            Login();
            Until(hasTried);
        }

        ComeBack(() => Fail(new Fault { Path = "/api/rankingV1/" + APIManager.EVENT_LEAGUE, Status = 503 }), () => Logged.Exists(static line => line.Contains("about a season failed")));
        Assert.Single(Notes());
        var mails = Prizes().Count;
        ComeBack(static () => Saves.Rehearse(SavePatchResultType.ApiFail), static () => Saves.RehearsedTriggers.Contains(RSN_KEY.EVENT_TOWER));
        Assert.Equal((1, mails), (Notes().Count, Prizes().Count));
        // The neighbours have climbed for four weeks.
        Assert.True(Notes()[0] is { rank: > 50, Band.maxRank: 0 }, $"rank {Notes()[0].rank}");
        // The second undisturbed start would show a payment made twice.
        for (var start = 0; start < 2; start++) ComeBack(static () => { }, static () => Notes().Count == 0 && !Saves.IsBusy);
        Assert.Equal(mails + 1, Prizes().Count);
    }

    private static List<EventRankRewardData> Notes() => UserDataManager.UserEvent.rReward;

    private static List<MailData> Prizes() => UserDataManager.UserInventory.MailDatas;
}
