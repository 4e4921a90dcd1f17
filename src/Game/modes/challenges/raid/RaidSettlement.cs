using System.Globalization;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What a finished week of Closing Time has come to, and what it brings the player.</summary>
/// <param name="Winners">Of the lottery: the first has the reward of the league's first level, and so on.</param>
public sealed record RaidSettlement(RankingView Ranking, IReadOnlyList<RankingEntry> Winners)
{
    /// <summary>The one season that old saves may still have to settle.</summary>
    private const int RepairedSeason = 45;

    public int RaidLv => UserRaid.GetRaidLv(Ranking);

    public List<RewardData> Rewards =>
        [.. UserRaid.Row.RewardDatas.Where((_, index) => index == LotteryPlace - 1), .. RankReward?.AtRaidLevel(RaidLv).Where(static one => !one.IsLocked).Select(static one => one.Reward) ?? []];

    private static UserRaid Record => UserDataManager.UserRaid;

    private static APIManager Api => APIManager.Instance;

    private TableRankRewardData? RankReward => UserDataManager.FindRankReward(TableRankRewardData.Raid, Ranking.PlayerRank?.Rank ?? Rankings.Unranked);

    /// <summary>From 1; 0 when he has won nothing.</summary>
    private int LotteryPlace => Winners.Take(UserRaid.Row.RewardDatas.Count).ToList().FindIndex(static winner => winner.UserName == Api.Nickname) + 1;

    /// <summary>Pays a week that has ended, and fetches the present one. A request that fails changes nothing.</summary>
    public static async Task Run()
    {
        if (!Record.FixReward && Record.LastSeason >= APIManager.GetCurrentSeason())
        {
            await Rankings.Refresh(force: false);
            return;
        }
        using var cover = new BlockLoadingScope(UIManager.Instance);
        var (season, isRepair) = (Record.LastSeason, Record.FixReward);
        RaidSettlement? week = null;
        if (!await Rankings.Ask(async () => week = await Fetch(isRepair ? RepairedSeason : season, isRepair))) return;
        // A second call may have been quicker.
        if ((Record.LastSeason, Record.FixReward) != (season, isRepair)) return;
        week?.Pay();
        (Record.LastSeason, Record.FixReward, Record.Contribution) = (APIManager.GetCurrentSeason(), false, 0);
        Api.RaidRankingView = APIManager.WithOwnPlace(null);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        if (isRepair && week is not null) await UtilDunmere.WaitSaveServerAsync("HOTFIX", 0.35f);
        if (await Rankings.Refresh(force: true)) Record.Contribution = Api.RaidRanking.Score;
    }

    /// <returns>Null when he took no part.</returns>
    private static async Task<RaidSettlement?> Fetch(int season, bool mayBeInOtherTier)
    {
        var name = season.ToString(CultureInfo.InvariantCulture);
        var ranking = await In(Record.RaidTier) ?? (mayBeInOtherTier ? await In(1 - Record.RaidTier) : null);
        if (ranking is null) return null;
        return new RaidSettlement(ranking, await Api.ApiClient.GetRankingsLotteryAsync(APIManager.V2, League(Record.RaidTier), name, UserRaid.GetRaidLv(ranking)) ?? []);

        async Task<RankingView?> In(int tier) =>
            await Api.ApiClient.GetRankingsBase64Async(APIManager.V2, League(tier), name, 0, true) is { PlayerRank.Rank: not Rankings.Unranked } view ? view : null;

        static string League(int tier) => $"{APIManager.RAID_LEAGUE_ID}{tier}";
    }

    /// <summary>Nothing waits in here: rewards and the season's end reach the file together.</summary>
    private void Pay()
    {
        var (tier, keepsTier) = (Record.RaidTier, Record.LastSeason == APIManager.GetCurrentSeason());
        foreach (var reward in Rewards) UtilDunmere.GetReward(reward, Vector2.Zero, "RAID_RWD");
        LogManager.Send(LogData.Create("Log_RAID_REWARD").Add(ParameterKey.ACHIVE_CAT, "RAID").Add(ParameterKey.TYPE, "REWARD").Add(ParameterKey.ACHIVE_ID, RankReward?.Key ?? "")
            .Add(ParameterKey.RSN, $"{tier}_{APIManager.GetCurrentSeason()}").Add(ParameterKey.ACHIVE_LV, $"{Api.RaidRanking.Rank}_{RaidLv}").Add(ParameterKey.CNT, LotteryPlace));
        // The finished week's list decides the tier.
        Api.RaidRankingView = Ranking;
        UserDataManager.Instance.EndSeason(FIELD_TYPE.RAID);
        if (keepsTier) Record.RaidTier = tier;
        UIStateManager.Send(EventMessageKeys.OpenRaidResultPopup, UIRaidResultPopupParam.Create(this));
    }
}
