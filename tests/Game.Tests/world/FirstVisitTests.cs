/*
 * Lets a MachinePlayer play the game and judges the run by its end, its Failure and its Diary. The
 * trials that launch the game set the dice first, run frames until the player is done or has
 * failed, and take snapshots through Game, to compare them after a restart or to look back at the
 * first hour. AssertLively then holds the diary to limits on standstills, lulls and quest times,
 * and accepts no log line that doesn't begin with Info.
 */
namespace Tovrin.Tests.World;

/// <summary>The machine player plays a newcomer's first minutes; in the long trials his first hour, and the whole first world.</summary>
public class FirstVisitTests : PlayTest
{
    /// <summary>
    /// In seconds. The long trial gives its whole diary the late limit, but the quests of its first
    /// hour must still keep to LongestQuest.
    /// </summary>
    private const double LongestLull = 90, LongestQuest = 300, LongestLateQuest = 600;

    private static void Tell(string line) => TestContext.Current.TestOutputHelper?.WriteLine(line);

    /// <summary>
    /// The keys are sorted before they are joined, so that the same buildings give the same text in
    /// whatever order the dictionary holds them. There must be a current quest.
    /// </summary>
    private static (string Buildings, int Heroes, string Quest) Game =>
        (string.Join(' ', UserDataManager.UserBuilding.BuildingDatas.Keys.Order()), UserDataManager.UserHero.HeroDatas.Count, UserDataManager.UserQuest.CurrentQuest!.key);

    [Theory]
    [InlineData(SystemLanguage.English)]
    [InlineData(SystemLanguage.Korean)] // Korean devices are led by the arrow, and sent home by the focus box.
    public void A_newcomer_plays_from_the_title_through_the_first_quests_a_camp_and_a_defeat_and_comes_back_to_an_idle_reward(SystemLanguage device)
    {
        SystemLanguages.OfDevice = device;
        Chance.Source = Trials.Dice();
        Launch();
        var player = MachinePlayer.Start(Tell);
        Frame.Run(3600, () => player.IsDone || player.Failure is not null);
        Assert.True(player.IsDone, player.Failure);
        Assert.InRange(UserDataManager.UserBuilding.BuildingDatas.Count, 7, 30);
        // Except leaves the minutes from 0 to 9 that brought no news. With news in each but minute
        // 7, a 7 is left and the test fails.
        Assert.Empty(Enumerable.Range(0, 10).Except(player.Diary.MinutesWithNews));

        var left = Game;
        Restart(away: TimeSpan.FromHours(2));
        Assert.Equal(left, Game);

        // The clock is read right after the comeback, because the lost box is judged against that
        // moment: its time may lie up to 600 s before it or 60 s after.
        var (again, back) = (MachinePlayer.ComeBack(Tell), APIManager.GetNowUnixTime());
        Frame.Run(Trials.Rounds(60, 1200), () => again.Failure is not null);
        Assert.True(again.Failure is null, again.Failure);
        Assert.InRange(UserDataManager.UserShop.lostBox.lastTime, back - 600, back + 60);
        AssertLively(player.Diary, LongestQuest);
        AssertLively(again.Diary, LongestQuest);
    }

    [Fact]
    public void The_machine_gets_past_popups_that_it_knows_nothing_of()
    {
        StartSample(static () => SampleGame.NewPlayer());
        UIStateManager.Send(EventMessageKeys.OpenOptionPopup, UIOptionPopupParam.Create());
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Tell("A question", "It wants an answer."));
        Until(() => Popup<UIOkCancelPopupState>()?.OwnerView is not null, "the question is asked");
        Play(1);
        Popup<UIOkCancelPopupState>()!.OwnerView!.IsCloseLock = true;

        var player = MachinePlayer.Start(Tell);

        Until(() => player.Diary.QuestSeconds.Count > 0, "the first quest is done", 120);
    }

    [Fact]
    public void The_first_hour_brings_three_regions_and_eight_heroes_and_a_few_more_bring_the_ship()
    {
        Trials.OnlyInSoak();
        Chance.Source = Trials.Dice();
        Launch();
        var player = MachinePlayer.Start(Tell, playsOn: true);
        // Being done does not stop this run, so the snapshot shows the full hour unless the player
        // fails. ToArray keeps the quests that follow out of the stricter check at the end.
        Frame.Run(3600, () => player.Failure is not null);
        var (hour, hoursQuests) = (Game, player.Diary.QuestSeconds.ToArray());
        Frame.Run(4 * 3600, () => player.IsDone || player.Failure is not null);

        Assert.True(player.IsDone, player.Failure);
        Assert.Equal("Quest000095", Game.Quest);
        Assert.Equal([true, true, true], UserDataManager.UserEvent.ltvSuccess.Values);
        AssertLively(player.Diary, LongestLateQuest);
        // Equal length and leading zeros make these keys compare as text in the order of their
        // numbers.
        Assert.InRange(hour.Quest, "Quest000041", "Quest000060");
        Assert.InRange(hour.Heroes, 8, 16);
        Assert.DoesNotContain(hoursQuests, quest => quest.Value > LongestQuest);
    }

    private void AssertLively(Diary diary, double longestQuest)
    {
        Assert.Empty(Logged.Where(line => !line.StartsWith("Info", StringComparison.Ordinal)).Distinct());
        Assert.Empty(diary.Standstills);
        Assert.True(diary.LongestWatch.Seconds <= 2, $"For {diary.LongestWatch.Seconds:0.0} s there was nothing to do but watch, while {diary.LongestWatch.Doing}");
        Assert.True(diary.LongestLull.Seconds <= LongestLull, $"Nothing came for {diary.LongestLull.Seconds:0} s, while {diary.LongestLull.Doing}");
        Assert.DoesNotContain(diary.QuestSeconds, quest => quest.Value > longestQuest);
    }
}
