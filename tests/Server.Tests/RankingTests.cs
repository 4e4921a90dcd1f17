/*
 * Tests the weekly boards, the lottery draw and the world ranking through signed-in guests. Most
 * tests set the server's clock through Time.Now first, because season 208 takes scores only while
 * it runs and the neighbours' scores depend on the time. PutAsync and BoardAsync write to and read
 * the DR_L board of that season. Names matter as well as scores: several tests check which ones
 * the server accepts and who may use them.
 */
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

public class RankingTests : ServerTestBase
{
    [Fact]
    public async Task A_board_fills_with_neighbours_who_play_on_and_stands_still_when_the_season_ends()
    {
        // Season 208 of the weekly boards began on Monday, 18 January 2027.
        Time.Now = new(2027, 1, 18, 12, 0, 0, TimeSpan.Zero);
        using var guest = await Guest.SignInAsync(Server);
        await guest.CallAsync<Empty>("PUT", "/api/player/summary", new PlayerSummary { UserName = "Parcel", Summary = new JsonObject { ["Hero"] = 3 } });
        Assert.Equal(ErrorCode.USERNAME_ALREADY_EXISTS, await (await Guest.SignInAsync(Server)).CodeAsync("PUT", "/api/player/summary", new PlayerSummary { UserName = "Parcel" }));

        var early = await BoardAsync(guest);
        // Reading the board does not put the player on it; only a score does.
        Assert.Null(early.PlayerRank);
        var place = await PutAsync(guest, 50_000);
        // A lower score must not replace the better one: the board still shows 50,000 five days
        // later.
        await PutAsync(guest, 20_000);
        Time.Now = Time.Now.AddDays(5);
        var late = await BoardAsync(guest);
        Assert.True(late.Entries!.Sum(entry => entry.Score) > early.Entries!.Sum(entry => entry.Score));
        // The player's own score stands still while the neighbours' grow, so the rank number gets
        // larger.
        Assert.True(late.PlayerRank!.Rank > place!.Rank && late.PlayerRank.Score == 50_000);
        Assert.Equal("""{"Hero":3}""", late.Entries!.Single(entry => entry.UserName == "Parcel").Summary);
        Assert.Equal(late.Entries!.Select(entry => entry.Score).OrderDescending(), late.Entries!.Select(entry => entry.Score));

        // Midnight, exactly seven days after the Monday on which the season began, is already past
        // its end. The board is kept as text so that the later comparison covers all of its
        // content.
        Time.Now = new(2027, 1, 25, 0, 0, 0, TimeSpan.Zero);
        var final = Wire.Write(await BoardAsync(guest));
        var draw = (await guest.SendAsync("GET", "/api/rankingV1/DR_L/208/Lottery?count=3")).Text;
        Time.Now = Time.Now.AddDays(30);
        // A late score is not an error: the call succeeds and answers with the old 50,000.
        Assert.Equal(50_000, (await PutAsync(guest, 900_000))!.Score);
        Assert.Equal(final, Wire.Write(await BoardAsync(guest)));
        Assert.Equal(draw, (await guest.SendAsync("GET", "/api/rankingV1/DR_L/208/Lottery?count=3")).Text);
    }

    [Fact]
    public async Task No_name_is_luckier_than_another()
    {
        Time.Now = new(2027, 1, 23, 12, 0, 0, TimeSpan.Zero);
        using var guest = await Guest.SignInAsync(Server);
        await PutAsync(guest, 50_000);
        // Collects the player's place in the draw under each name. One entry left in the set means
        // that renaming did not move the player; if the name went into the draw, the places would
        // differ.
        var places = new HashSet<int>();
        foreach (var name in (string[])["Ann", "Annie", "Annabel"])
        {
            await guest.CallAsync<Empty>("PUT", "/api/player/summary", new PlayerSummary { UserName = name, Summary = new JsonObject() });
            var draw = JsonNode.Parse((await guest.SendAsync("GET", "/api/rankingV1/DR_L/208/Lottery?count=300")).Text)!.AsArray();
            // Single also demands that the player is in the draw exactly once, under the new name.
            places.Add(draw.Single(entry => (string?)entry!["UserName"] == name)!.GetElementIndex());
        }
        Assert.Single(places);
    }

    [Fact]
    public async Task A_server_on_its_own_ranks_only_people()
    {
        // Only the folder and the address are set here. The draw must then be empty, as this guest
        // has put no score and nobody is made up to fill the board.
        await using var server = await GameServer.StartAsync(new ServerSettings { Folder = Path.Combine(Folder, "own"), Address = "http://127.0.0.1:0" });
        using var guest = await Guest.SignInAsync(server);
        Assert.Equal("[]", (await guest.SendAsync("GET", "/api/rankingV1/DR_L/1/Lottery?count=3")).Text);
    }

    [Fact]
    public async Task The_deck_board_keeps_the_party_as_it_came()
    {
        using var guest = await Guest.SignInAsync(Server);
        var info = new RankingWorldScoreInfo { UserName = "Skep", Hero = 4, Deck = [4, 5], Portrait = 1, Skin = 0 };
        var put = await guest.CallAsync<PlayerRankingScore>("PUT", "/api/worldranking/ABYSS_TEST/ENDLESS?returnRank=true", new PutRankingWorldRequest { InfoJson = info, Score = 70 });
        Assert.Equal(1, put.Rank);
        Time.Now = Time.Now.AddDays(1);
        var view = await guest.CallAsync<RankingWorldView>("GET", "/api/worldranking/ABYSS_TEST/ENDLESS/?rankScores=101&rankScores=1001&rankScores=5001");
        // Compared as text, so the short keys, their order and the deck must all come back
        // unchanged.
        Assert.Equal("""{"u":"Skep","h":4,"d":[4,5],"p":1,"s":0}""", view.PlayerRank!.InfoJson);
        // Three places were asked for, but 1001 and 5001 are left out of the answer rather than
        // returned empty.
        Assert.Equal(["101"], view.RankScores!.Keys);
    }

    [Theory]
    [InlineData("Wick", true)]
    [InlineData("여관손님", true)]
    [InlineData("<size=900>BIG", false)]
    [InlineData("two\nlines", false)]
    [InlineData("Wi", false)]
    [InlineData("WWWWWWWWWWWWWWWWWWWWW", false)]
    public async Task Nobody_brings_a_name_that_the_others_could_not_show(string name, bool isTaken)
    {
        // Here isTaken means that the server accepts the name. A refused one gets
        // USERNAME_ALREADY_EXISTS even when nobody bears it.
        var expected = isTaken ? ErrorCode.NONE : ErrorCode.USERNAME_ALREADY_EXISTS;
        using var guest = await Guest.SignInAsync(Server);
        Assert.Equal(expected, await guest.CodeAsync("PUT", "/api/player/summary", new PlayerSummary { UserName = name }));
        // The game reads keys without regard to case.
        foreach (var key in (string[])["u", "U"])
            Assert.Equal(expected, await guest.CodeAsync("PUT", "/api/worldranking/DEEP/3", new { Score = 5, InfoJson = new JsonObject { [key] = name } }));
    }

    [Theory]
    [InlineData("Wick")]
    [InlineData("Thimble")]
    public async Task Nobody_stands_Underfloor_under_the_name_of_another_player_or_a_neighbour(string name)
    {
        using var owner = await Guest.SignInAsync(Server);
        using var other = await Guest.SignInAsync(Server);
        // The result is not checked, since the owner may be refused the name too. CodeAsync
        // returns a refusal where CallAsync would throw, and the other player must be turned away
        // in both cases.
        await owner.CodeAsync("PUT", "/api/player/summary", new PlayerSummary { UserName = name });
        var score = new PutRankingWorldRequest { InfoJson = new RankingWorldScoreInfo { UserName = name }, Score = 5 };
        Assert.Equal(ErrorCode.USERNAME_ALREADY_EXISTS, await other.CodeAsync("PUT", "/api/worldranking/DEEP/3", score));
    }

    /// <summary>
    /// On the date set below season 208 is running and 209 has not begun. The extreme scores and
    /// the season 2147483647 also probe for overflow.
    /// </summary>
    [Theory]
    [InlineData("V2/L_RAID_0/208", 4620, true)]
    [InlineData("V2/L_RAID_0/208", int.MinValue, false)]
    [InlineData("V2/L_RAID_0/208", int.MaxValue, false)]
    [InlineData("V2/L_RAID_0/209", 4620, false)]
    [InlineData("V2/L_RAID_0/2147483647", 4620, false)]
    [InlineData("V1/DR_L/208", 9_000_000, true)]
    [InlineData("V1/DR_L/208", -1, false)]
    public async Task A_score_that_nobody_can_have_counts_for_nothing(string board, int score, bool counts)
    {
        Time.Now = new(2027, 1, 23, 12, 0, 0, TimeSpan.Zero);
        using var guest = await Guest.SignInAsync(Server);
        // A score that does not count is still answered with 200, or CallAsync would throw; the
        // missing place is what shows it.
        var place = await guest.CallAsync<PlayerRankingScore?>("PUT", $"/api/ranking{board}?returnRank=true", new PutRankingScoreRequest { Score = score });
        Assert.Equal(counts ? score : null, place?.Score);
    }

    [Fact]
    public async Task A_blocked_account_leaves_the_ranking_until_it_is_let_in_again()
    {
        Time.Now = new(2027, 1, 23, 12, 0, 0, TimeSpan.Zero);
        using var guest = await Guest.SignInAsync(Server);
        using var other = await Guest.SignInAsync(Server);
        await PutAsync(guest, 90_000_000);
        // The blocked guest has the higher score, so the other is first during the block. A null
        // reason lifts it, and the 90,000,000 count again without being sent anew, which puts the
        // other second.
        foreach (var (reason, rank) in new[] { ("cheats", 1), ((string?)null, 2) })
        {
            await guest.SendAsync("POST", "/dev/block", new { guest.Tokens.UserId, Reason = reason });
            Assert.Equal(rank, (await PutAsync(other, 80_000_000))!.Rank);
        }
    }

    private static Task<PlayerRankingScore?> PutAsync(Guest guest, int score) =>
        guest.CallAsync<PlayerRankingScore?>("PUT", "/api/rankingV1/DR_L/208?returnRank=true", new PutRankingScoreRequest { Score = score });

    /// <summary>
    /// The answer is a JSON string holding compressed base64, so CallAsync first reads the string,
    /// and then it is unpacked and read as a board. This is apart from the compression by header
    /// that Guest undoes itself.
    /// </summary>
    private static async Task<RankingView> BoardAsync(Guest guest) => Wire.Read<RankingView>(ApiClientUtils.DecompressFromCompressedBase64(
        await guest.CallAsync<string>("GET", "/api/rankingV1/DR_L/208/base64?page=0&getAllMembers=True")))!;
}
