/*
 * Keeps the latest view of each ranking and the player's own entry, name and looks for display.
 * UpdateRanking fetches the views one after another, and GetViewAsync gives each a place for the
 * player and the name of its board. The My properties then combine the place in a view with
 * Nickname and UserInfo, so UpdateSummary should have run before their looks mean anything. Failed
 * requests aren't caught here and reach the caller.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The last views of all rankings, and how the player looks in them.</summary>
public sealed partial class APIManager
{
    private const int Unranked = 999;
    private const int AbyssUnranked = 10001;
    private const int RefreshSeconds = 60;

    /// <summary>
    /// These entries are reused: each read of the matching property refills the same object, so a
    /// caller that keeps one sees it change later.
    /// </summary>
    private readonly RankingEntry myRanking = new();
    private readonly RankingEntry myDefRanking = new();
    private readonly RankingEntry myRaidRanking = new();
    private readonly RankingEntryDeck myAbyssRanking = new();
    /// <summary>
    /// Set only at the end of UpdateRanking. A refresh that fails halfway leaves it alone, and the
    /// next unforced call tries again at once.
    /// </summary>
    private long rankTime;

    public UserRankInfo UserInfo { get; set; }

    /// <summary>The dimension ranking.</summary>
    public RankingView? RankingView { get; set; }

    public RankingView? DefenceRankingView { get; set; }

    public RankingView? RaidRankingView { get; set; }

    public RankingWorldView? AbyssRankingView { get; set; }

    public RankingEntry MyRanking => Mine(myRanking, RankingView?.PlayerRank, Unranked);

    public RankingEntry MyDefRanking => Mine(myDefRanking, DefenceRankingView?.PlayerRank, Unranked);

    public RankingEntry RaidRanking => Mine(myRaidRanking, RaidRankingView?.PlayerRank, Unranked);

    public RankingEntryDeck MyAbyssRanking
    {
        get
        {
            // Copied here because Mine fills only name, summary, rank and score.
            myAbyssRanking.InfoJson = AbyssRankingView?.PlayerRank?.InfoJson;
            return Mine(myAbyssRanking, AbyssRankingView?.PlayerRank, AbyssUnranked);
        }
    }

    /// <param name="force">Also when the last refresh is less than a minute old.</param>
    /// <param name="season">The current one if negative.</param>
    public async Task UpdateRanking(bool force, int season)
    {
        // With a last refresh at 1000, an unforced call returns up to 1059 and fetches again at
        // 1060.
        if (!force && GetNowUnixTime() < rankTime + RefreshSeconds) return;
        if (season < 0) season = GetCurrentSeason();
        RankingView = await GetViewAsync(V1, LEAGUE_ID, season, false);
        DefenceRankingView = await GetViewAsync(V1, DEF_LEAGUE_ID, season, false);
        // Copied because the events may change while each request is awaited.
        foreach (var running in UserDataManager.UserEvent.eData.Values.ToArray()) await UpdateEventRaking(running);
        RaidRankingView = await GetViewAsync(V2, RaidLeague, season, true);
        if (ABYSS_LEAGUE is { } league)
        {
            // Read before the request, so that the board names the season that was asked for even
            // if the state changes meanwhile.
            var abyssSeason = ABYSS_SEASON;
            AbyssRankingView = await ApiClient.GetAbyssRankingsAsync(league, Season(abyssSeason));
            AbyssRankingView?.Board = BoardOf(league, abyssSeason);
        }
        AbyssRankingView ??= new RankingWorldView();
        // A rank of 0 counts as no place here and becomes 10001, whereas WithOwnPlace replaces
        // only a missing place.
        if (AbyssRankingView.PlayerRank is not { Rank: > 0 }) AbyssRankingView.PlayerRank = new RankingEntryDeck { Rank = AbyssUnranked };
        rankTime = GetNowUnixTime();
    }

    /// <summary>
    /// Leaves rankTime alone, so the next full refresh isn't put off by this one.
    /// </summary>
    public async Task UpdateDimensionRanking() => RankingView = await GetViewAsync(V1, LEAGUE_ID, GetCurrentSeason(), false);

    public async Task UpdateRaidRanking() => RaidRankingView = await GetViewAsync(V2, RaidLeague, GetCurrentSeason(), true);

    /// <summary>Nothing for an event without a ranking.</summary>
    public async Task UpdateEventRaking(EventData? eventData)
    {
        // The event's index serves as the season, so each event has its own board.
        if (eventData?.HasFlag(EVENT_ELEMENT_FLAG.RANKING) == true) eventData.RankingView = await GetViewAsync(V1, EVENT_LEAGUE, eventData.eventInfo!.Index, false);
    }

    /// <summary>Takes name and looks from the server, or from the party when the player has chosen no name yet.</summary>
    public async Task UpdateSummary()
    {
        var summary = await ApiClient.GetPlayerSummaryAsync();
        Nickname = summary?.UserName ?? NO_NICKNAME;
        TableUnitData? hero;
        int category;
        if (summary is null)
        {
            // Without a summary the strongest hero of the current party stands in; if none is
            // found, the category is 1.
            hero = TableAccess.GetTableUnitData(UserDataManager.UserHero.GetCurrentHero().MaxBy(static member => member.Power)?.HeroKey);
            category = hero?.category ?? 1;
        }
        else
        {
            // A summary without details gives category 0.
            category = summary.Summary?.Deserialize<UserRankInfo>(Wire.Options).Hero ?? 0;
            hero = TableAccess.GetCategoryUnit(category);
        }
        UserInfo = Looks(category, hero);
        UIWorldMainView.Current?.UITopTab.OnRefreshUserInfo();
    }

    /// <summary>Tells the server how the player's hero and portrait look now.</summary>
    public Task PutSummaryAsync()
    {
        // Keeps the chosen hero but works out skin, title and portrait again, since these may have
        // changed since UserInfo was last set.
        UserInfo = Looks(UserInfo.Hero, TableAccess.GetCategoryUnit(UserInfo.Hero));
        return ApiClient.PutPlayerSummaryAsync(new PlayerSummary { UserName = Nickname, Summary = JsonSerializer.SerializeToNode(UserInfo, Wire.Options)!.AsObject() });
    }

    private static string RaidLeague => RAID_LEAGUE_ID + Season(UserDataManager.UserRaid.RaidTier);

    /// <summary>The player's best score counts on its own board only, and the next season has another.</summary>
    internal static string BoardOf(string league, int season) => $"{league}/{Season(season)}";

    private async Task<RankingView> GetViewAsync(string version, string league, int season, bool all)
    {
        // Asks for page 0. An empty answer still becomes a view, with the player at rank 999.
        var view = WithOwnPlace(await ApiClient.GetRankingsBase64Async(version, league, Season(season), 0, all));
        view.Board = BoardOf(league, season);
        return view;
    }

    /// <summary>Screens always find a view, and a place for the player in it.</summary>
    internal static RankingView WithOwnPlace(RankingView? view)
    {
        view ??= new RankingView();
        view.PlayerRank ??= new PlayerRankingScore { Rank = Unranked };
        return view;
    }

    /// <summary>
    /// Generic so that the abyss entry keeps its own type. Without a place the rank is the given
    /// unranked number and the score 0.
    /// </summary>
    internal T Mine<T>(T entry, PlayerRankingScore? place, int unranked) where T : RankingEntry
    {
        entry.UserName = Nickname;
        entry.Summary = Wire.Write(UserInfo);
        (entry.Rank, entry.Score) = (place?.Rank ?? unranked, place?.Score ?? 0);
        return entry;
    }

    private static UserRankInfo Looks(int category, TableUnitData? hero) =>
        UserRankInfo.Own(category, SkinNumber(hero), UserDataManager.User.portrait.GetEquipTitleIdx(), UserDataManager.User.portrait.GetEquipSkinIdx());

    /// <summary>
    /// The row's index plus one, so that 0 is left for no skin: index 0 gives 1 and index 2 gives
    /// 3. A null or unowned hero, no worn skin, or a skin missing from the table for this category
    /// all give 0.
    /// </summary>
    private static int SkinNumber(TableUnitData? hero) =>
        hero is not null && UserDataManager.UserHero.FindHero(hero.Key)?.Skin is { } worn
        && TableAccess.GetTableUnitSkinDictionary()?.Values.FirstOrDefault(skin => skin.category == hero.category && skin.Key == worn) is { } row
            ? row.index + 1
            : 0;
}
