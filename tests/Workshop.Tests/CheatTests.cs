/*
 * Feeds cheat commands to the console as lines of text and checks what they do to the player's
 * data, to the popups and to the printed text. Most tests start a game first, send lines through
 * Cheat, which installs the console when there is none, and then compare the state before and
 * after. Two tests leave the console out and give PityTrial weights of their own, so that its
 * counting can be checked with exact numbers.
 */
using System.Net.Http.Json;
using Tovrin.Protocol;
using Console = Varnith.Console;

namespace Tovrin.Workshop.Tests;

public sealed class CheatTests : PlayTest
{
    private static string Printed => Console.singleton!.consoleText;

    /// <summary>
    /// Runs the lines one after another and then plays on, so that what they set going can show
    /// before the test looks. A console that is already there is kept, which lets a test install
    /// one with other settings beforehand.
    /// </summary>
    private static void Cheat(params string[] lines)
    {
        if (Console.singleton is null) CheatingGame.Install();
        Steps(1);
        Array.ForEach(lines, Console.RunCommand);
        Play(1);
    }

    [Fact]
    public void Goods_and_heroes_come_and_unknown_keys_are_told()
    {
        StartSample();
        var (bag, heroes) = (UserDataManager.UserInventory, UserDataManager.UserHero);
        var before = bag.GetInventoryItemCount("Item009105");
        // Three come from the number in the first line and one more from the other two lines
        // together, which makes the four expected below.
        Cheat("AddTovrinSquadTicket 3", "AddTovrinSquadTicket x", "AddItem Item009105");
        Assert.Equal(before + 4, bag.GetInventoryItemCount("Item009105"));

        // A hero that the player doesn't own yet, so that AddHero really has one to add. First
        // throws if the table offers none.
        var stranger = TableAccess.GetTableUnitDictionary()!.Values.First(unit => unit is { IsHero: true, IsAbyssHero: false } && heroes.FindHero(unit.Key) is null).Key;
        var walker = Party.HeroUnits[0].Key;
        Cheat($"AddHero {stranger} 7", $"ChangeHero {walker} 2");
        Assert.Equal((7, 2), (heroes.FindHero(stranger)!.HeroLv, heroes.FindHero(walker)!.HeroLv));
        // Lines that work print nothing, and neither did the count "x" above, so the text checked
        // below comes from the two unknown keys.
        Assert.Empty(Printed);

        Cheat("AddItem Nothing", "AddHero Unit000212 1");
        Assert.Contains("no item \"Nothing\"", Printed);
        Assert.Contains("no hero \"Unit000212\"", Printed);
    }

    [Fact]
    public void Race_funds_shop_and_quit()
    {
        StartSample();
        Play(16);
        // Without rank data there is no race to score in, and the command has to say so.
        UserDataManager.UserEvent.ltvRankData = null;
        Cheat("AddPlayerRaceScore 5");
        Assert.Contains("No race", Printed);
        Cheat("OnCheatStart");
        Logic_LTVRace.Start();
        var score = Logic_LTVRace.rData!.Score;
        // The same line that was refused above adds its 5 once OnCheatStart and Start have run.
        Cheat("AddPlayerRaceScore 5");
        Assert.Equal(score + 5, Logic_LTVRace.rData.Score);

        // A score is planted in one fund so that the zero expected below shows it being cleared,
        // not a score that was zero all along.
        UserDataManager.UserQuest.fundDatas.Values.First().score = 9;
        Cheat("AddMilestone", "OpenMilestone");
        Assert.All(UserDataManager.UserQuest.fundDatas.Values, fund => Assert.Equal((1, 0f), (fund.step, fund.score)));
        Assert.NotNull(Popup<UIShopPopupState>());

        // Quit asks first, and the game ends after the question has been confirmed.
        Cheat("Quit");
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Until(() => HostApplication.IsQuitting, "the game ends");
    }

    [Fact]
    public void The_three_packs_open_only_while_on_offer_and_the_history_can_be_forgotten()
    {
        StartSample();
        Cheat("AddADTicketPack3");
        Assert.Contains("not on offer", Printed);
        // Brings the pack on offer; the line refused before it now opens the popup.
        ShopSamples.Steps(Logic_ADTicketPack.ThreePackKey);
        Cheat("AddADTicketPack3");
        Assert.NotNull(Popup<UIPopADTicket3PackageState>());

        Cheat("ClearHistory");
        Assert.Empty(Printed);
        // Reads the history back from the stored preferences, so clearing it in the console's
        // memory alone would not pass.
        Assert.Empty(CheatHistory.From(Preferences.Text(Console.SaveKey_Cheat)).histories);
    }

    /// <summary>
    /// The 1 picks the second weight, 1000, which stays as it is up to 50 misses. Each miss beyond
    /// adds 20 here, so 60 misses give 1000 + 10 × 20 = 1200.
    /// </summary>
    [Theory]
    [InlineData(50, 1000)]
    [InlineData(51, 1020)]
    [InlineData(60, 1200)]
    public void Pity_grows_after_fifty_misses(int misses, int weight) =>
        Assert.Equal(weight, new PityTrial(new AbyssPubData { correctCnt = misses }, [5, 1000], 1).WeightWithPity);

    [Fact]
    public void Only_the_pity_run_counts_misses_and_gains_by_them()
    {
        // The reward at place 1 has no weight, so it can't be drawn until pity gives it some. 200
        // draws without pity neither hit nor count. With pity, 51 draws are still all misses, as
        // the last of them is made at a count of 50.
        var trial = new PityTrial(new AbyssPubData(), [1, 0], 1);
        Assert.Equal((0, 0), (trial.Hits(200, withPity: false), trial.Pub.correctCnt));
        Assert.Equal((0, 51), (trial.Hits(51, withPity: true), trial.Pub.correctCnt));
        // From the 51st miss on the reward has weight. Ten more draws bring one hit and not
        // several, so the gain doesn't last beyond a hit.
        Assert.Equal(1, trial.Hits(10, withPity: true));
    }

    [Fact]
    public void The_pity_trial_draws_from_the_seasons_pool_and_needs_its_reward()
    {
        StartSample();
        Cheat("ABYSSTEST 5000");
        // The first number, of the run with pity, must not be zero, while the second, of the run
        // without it, may be.
        Assert.Matches(@"천장 버전 : [1-9]\d* / 5000 / 기존 버전 : \d+ / 5000", Printed);

        // Read after the first trial, so that the comparison at the end covers the refused trial
        // alone.
        var misses = UserDataManager.UserAbyss.pubData.correctCnt;
        // Takes each row with the reward out of the table, which leaves the second trial nothing
        // to look for.
        foreach (var row in Logic_PubAbyss.GetRandItemList().Where(row => row.rewardType == PityTrial.Reward)) TableAccess.GetTableAbyssGachaDictionary()!.Remove(row.Key);
        Cheat("ABYSSTEST 5");
        Assert.Contains("has no Item006003", Printed);
        Assert.Equal(misses, UserDataManager.UserAbyss.pubData.correctCnt);
    }

    [Fact]
    public void The_purse_fills_on_the_games_own_server()
    {
        StartInWorld();
        // Has to come before Cheat, which would otherwise install the console without this server.
        CheatingGame.Install(Server);
        Cheat("FillPurse");
        Until(() => Printed.Contains($"{TillPurse.Most} buttons"), "the console says so");
        Assert.Equal(TillPurse.Most, Purse.Buttons);
    }

    [Fact]
    public void Points_are_marked_as_received_and_nothing_is_granted()
    {
        StartInWorld();
        using var http = new HttpClient { DefaultRequestHeaders = { { "Dev-Key", "dev" } } };
        // One reward of 40 is entered at the server for this player. After PutPoint and GetPoint
        // it is marked and none waits, yet the DIA count is the same as before.
        Wait(http.PostAsJsonAsync(Server.Address + "/dev/points", new { APIManager.Instance.ApiClient.UserId, Offer = "Survey", Amount = 40 }));
        var gleams = User.GetResource(RESOURCE_TYPE.DIA);
        Cheat("PutPoint");
        Cheat("GetPoint");
        Assert.Contains("1 rewards are marked", Printed);
        Assert.Contains("0 rewards wait", Printed);
        Assert.Equal(gleams, User.GetResource(RESOURCE_TYPE.DIA));
    }
}
