namespace Tovrin.Tests.World;

/// <summary>The machine player plays a newcomer's first minutes.</summary>
public class FirstVisitTests : PlayTest
{
    [Fact]
    public void A_newcomer_gets_from_the_title_through_the_first_quests_a_camp_and_a_defeat_and_finds_all_again()
    {
        Launch();
        var player = MachinePlayer.Start(line => TestContext.Current.TestOutputHelper?.WriteLine(line));
        Frame.Run(3600, () => player.IsDone || player.Failure is not null);
        Assert.True(player.IsDone, player.Failure);
        Assert.Empty(Logged.Where(line => !line.StartsWith("Info", StringComparison.Ordinal) && !line.Contains("OpenResultPopup", StringComparison.Ordinal)).Distinct());

        var (built, heroes, quest) = (UserDataManager.UserBuilding.BuildingDatas.Keys.Order().ToArray(), Party.GetHeroCount(), UserDataManager.UserQuest.CurrentQuest!.key);
        Assert.InRange(built.Length, 7, 30);
        Restart(away: TimeSpan.FromHours(2));
        Assert.Equal(built, UserDataManager.UserBuilding.BuildingDatas.Keys.Order());
        Assert.Equal((heroes, quest), (Party.GetHeroCount(), UserDataManager.UserQuest.CurrentQuest!.key));

        var again = MachinePlayer.ComeBack(line => TestContext.Current.TestOutputHelper?.WriteLine(line), 46);
        Frame.Run(7200, () => again.IsDone || again.Failure is not null);
        Assert.Fail(again.Failure + " lull " + again.LongestLull + string.Join("\n", Logged.Where(line => !line.StartsWith("Info", StringComparison.Ordinal)).Distinct()));
    }
}
