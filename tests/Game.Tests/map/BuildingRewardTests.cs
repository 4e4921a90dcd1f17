/*
 * Breaks into a helper's arrival in four ways: by a restart, a save, an upload and a rebuilt map.
 * The constructor, which xUnit runs anew for each test, pays for the site and stops in the middle
 * of the show. Each test then does its own mischief and reads with Progress, from the running game
 * or from a save, whether site and helper are there together.
 */
namespace Tovrin.Tests.Map;

/// <summary>A helper joins only when his show is over. Whatever happens during it, no save has his site built and him missing.</summary>
public class BuildingRewardTests : PlayTest
{
    private const string Crock = "Unit000002";

    public BuildingRewardTests()
    {
        StartInWorld(TownExhibits.SilenceLessons);
        var site = MapManager.Instance.FindSite(BuildingKeys.Crock)!;
        Until(() => site.Init, "the site stands");
        Play(3);
        // Otherwise a save left over from the start could fall into the show and blur what the
        // tests see.
        Until(() => !UserDataAPIManager.Instance.IsBusy, "the saves of the start are over");
        site.SetData(0);
        Routine.Start(SiteVisit.Pay(site));
        Play(0.4);
        // The gap that the tests are about: the running game has the site built already, and the
        // helper is not among the heroes yet.
        Assert.Equal((true, false), Progress(UserDataManager.UserData));
    }

    [Fact]
    public void The_player_quits()
    {
        Restart();
        Assert.Equal((true, true), Progress(UserDataManager.UserData));
        Assert.Equal(2, Party.HeroUnits.Count);
    }

    [Fact]
    public void Something_else_asks_for_a_save()
    {
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        // In the middle of the show the file still has neither of the two; a second later it must
        // have both.
        Assert.Equal((false, false), Progress(InTheFile()));
        Play(1);
        Assert.Equal((true, true), Progress(InTheFile()));
    }

    [Fact]
    public void The_server_is_sent_the_game()
    {
        Wait(UserDataAPIManager.Instance.TryAutoSaveServerDataAsync());
        var stored = APIManager.Instance.ApiClient.GetPlayerAsync();
        Wait(stored);
        Assert.Equal((true, true), Progress(UserDataManager.ReadOther(stored.Result!.PlayData)));
        // Counted after the upload, for which he has joined early. If the end of the show gave him
        // once more, the count would have grown two seconds later.
        var cards = UserDataManager.UserHero.FindHero(Crock)!.Count;
        Play(2);
        Assert.Equal(cards, UserDataManager.UserHero.FindHero(Crock)!.Count);
    }

    [Fact]
    public void The_map_is_built_anew()
    {
        Wait(MapManager.Instance.Initialize());
        Assert.Equal((true, true), Progress(UserDataManager.UserData));
        // The show was cut off by the new map, and its hold on the saves must not outlast it.
        Assert.Equal(SaveHold.None, UserDataManager.Instance.Hold);
    }

    private static (bool Built, bool Joined) Progress(UserDatas game) => (game.userBuilding.IsBuild(BuildingKeys.Crock), game.userHero.HeroDatas.ContainsKey(Crock));
}
