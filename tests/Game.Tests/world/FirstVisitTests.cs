namespace Tovrin.Tests.World;

/// <summary>The machine player plays a newcomer's first minutes; in the long trial his first hour.</summary>
public class FirstVisitTests : PlayTest
{
    private const double LongestLull = 90;

    private static void Tell(string line) => TestContext.Current.TestOutputHelper?.WriteLine(line);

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
        // Two dull minutes are forgiven: the machine may lose a fight.
        Assert.InRange(Enumerable.Range(0, Math.Min(10, (int)Clock.RealTime / 60)).Except(player.MinutesWithNews).Count(), 0, 2);

        var (left, played) = (Game, Clock.RealTime);
        Restart(away: TimeSpan.FromHours(2));
        Assert.Equal(left, Game);

        var (again, back) = (MachinePlayer.ComeBack(Tell), APIManager.GetNowUnixTime());
        Frame.Run(Trials.Rounds(60, 3600 - (int)played), () => again.Failure is not null);
        Assert.True(again.Failure is null, again.Failure);
        Assert.InRange(UserDataManager.UserShop.lostBox.lastTime, back - 600, back + 60);
        Assert.InRange(Math.Max(player.LongestLull, again.LongestLull), 0, LongestLull);
        Assert.Empty(Logged.Where(line => !line.StartsWith("Info", StringComparison.Ordinal)).Distinct());
    }
}
