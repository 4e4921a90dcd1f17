/*
 * Settles seasons that have ended: it asks the server for the player's rank, finds the reward row
 * for it, hands out the goods and saves. Dimension and defence share one path, which puts the
 * goods straight into the inventory and then opens the popups; the abyss sends a mail instead.
 * Progress is kept in the player's data, as a season number for the first two and a key with a
 * flag for the abyss. Since other calls can run during a request, that progress is compared again
 * after the wait, before anything is granted.
 */
using System.Globalization;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Pays for the place on which the player ended a season. A request that fails changes nothing, so nothing is lost or paid twice.</summary>
public sealed partial class UserDataManager
{
    /// <summary>
    /// As a rank in the dimension or the defence, this counts as having no place.
    /// </summary>
    private const int Unranked = 999;
    private const int AbyssUnranked = 10001;
    private const int AbyssMailSeconds = 7 * 86400;

    /// <summary>Settles the last season of the dimension.</summary>
    /// <param name="onComplete">Is told whether the player had a place in it.</param>
    public void SeasonReward(Action<bool>? onComplete) => SettleAsync(FIELD_TYPE.DIMENSION, onComplete).Forget();

    /// <summary>The same for the defence.</summary>
    public void SeasonDefenceReward(Action<bool>? onComplete) => SettleAsync(FIELD_TYPE.DEFENCE, onComplete).Forget();

    /// <summary>The abyss pays by mail.</summary>
    public async Task AbyssSeasonReward(TableAbyssScheduleData scheduleInfo)
    {
        var api = APIManager.Instance;
        await Delay.Until(() => !api.CheckDisable(RequestDisableType.ApiClientHasAccessToken));
        RankingWorldView? ranking = null;
        // On failure the flag below is still unset, so a later call can try again.
        if (!await TryRequestAsync(async () => ranking = await api.ApiClient.GetAbyssRankingsAsync(scheduleInfo.rankingLeague, Text(scheduleInfo.eventCategory)))) return;

        if (UserAbyss.AbsSeasonReward || UserAbyss.AbsSeasonKey != scheduleInfo.Key) return; // a second call was quicker
        // Set before the rank is looked at, so a player without a place is settled too and isn't
        // asked about again.
        UserAbyss.AbsSeasonReward = true;
        // No answer, no rank, 0, 10001 and a rank that no row covers all end here without a mail.
        if (ranking?.PlayerRank?.Rank is not ({ } rank and not (0 or AbyssUnranked)) || FindRankReward(scheduleInfo.worldID, rank) is not { } row) return;
        var now = APIManager.GetNowUnixTime();
        UserAbyss.AbsPaid.Add(scheduleInfo.Key);
        UserInventory.MailDatas.Add(new MailData
        {
            Title = scheduleInfo.Key,
            Desc = Text(rank),
            RewardDatas = [.. row.RewardDatas],
            SendTime = now,
            ExpireTime = now + AbyssMailSeconds,
        });
        OnSaveData(UserDataType.ALL);
        LogRankReward("Log_ABYSS_REWARD", "ABYSS", row, scheduleInfo.Key, rank);
        ServerSave.Upload("ABYSS_END").Forget();
    }

    /// <summary>The first row that covers the rank; a highest rank of 0 is an open end.</summary>
    public static TableRankRewardData? FindRankReward(int category, int rank) => TableAccess.GetTableRankRewardDictionary()?.Values.FirstOrDefault(
        row => row.category == category && row.Holds(rank));

    private async Task SettleAsync(FIELD_TYPE field, Action<bool>? onComplete)
    {
        // Stays false when no season is due, when the request fails and when the player had no
        // place; the callback runs in all three cases, after the loading cover is gone.
        var wasRanked = false;
        if (OpenSeason(field) < APIManager.GetCurrentSeason())
        {
            using var cover = new BlockLoadingScope(UIManager.Instance);
            wasRanked = await SettleAsync(field, OpenSeason(field));
        }
        onComplete?.Invoke(wasRanked);
    }

    private async Task<bool> SettleAsync(FIELD_TYPE field, int season)
    {
        var api = APIManager.Instance;
        var isDimension = field == FIELD_TYPE.DIMENSION;
        RankingView? ranking = null;
        using (api.CreateScope(new object()))
        {
            var league = isDimension ? APIManager.DimensionLeagueOf(season) : APIManager.DEF_LEAGUE_ID;
            // A failed request leaves the season open, unlike an answer without a place, which
            // closes it below.
            if (!await TryRequestAsync(async () => ranking = await api.ApiClient.GetRankingsBase64Async(APIManager.V1, league, Text(season), 0, false))) return false;
        }
        if (OpenSeason(field) != season) return false; // a second call was quicker

        if (ranking?.PlayerRank is not { Rank: not Unranked } place)
        {
            SkipSeason(field);
            return false;
        }

        // The end comes first, since it empties the dimension stones; and nothing waits between it and the save.
        EndSeason(field);
        // Without a row for the rank the season still ends and is saved, and the result is true,
        // but no goods are given and no popup opens.
        var row = FindRankReward(isDimension ? TableRankRewardData.Dimension : TableRankRewardData.Defence, place.Rank);
        foreach (var reward in row?.RewardDatas ?? []) UserInventory.AddInventoryItem(reward.RewardID, 0, reward.RewardAmount, "");
        OnSaveData(UserDataType.ALL);

        if (row is not null) ShowSeason(field, ranking, place, row);
        if (row is not null && isDimension)
        {
            LogRankReward("Log_RIFT_REWARD", "RIFT", row, Text(season), place.Rank);
            await TryRequestAsync(api.PutSummaryAsync);
        }
        // The results of these last requests are ignored: the goods are already granted, so a
        // failure here must not undo the settlement.
        await TryRequestAsync(() => api.UpdateRanking(true, -1));
        return true;
    }

    private static int OpenSeason(FIELD_TYPE field) => field == FIELD_TYPE.DIMENSION ? User.lastSeason : User.ldefSeason;

    /// <summary>Whoever had no place keeps their levels.</summary>
    private static void SkipSeason(FIELD_TYPE field)
    {
        // Jumps straight to the current season: with 9 open and 12 running, 10 and 11 are passed
        // over as well.
        if (field == FIELD_TYPE.DEFENCE)
        {
            User.ldefSeason = APIManager.GetCurrentSeason();
            return;
        }
        User.lastSeason = APIManager.GetCurrentSeason();
        UserShop.EndSeason(field);
    }

    /// <summary>
    /// Only displays what was already granted. The reward popup is handed to the ranking popup as a
    /// callback, so it doesn't open by itself.
    /// </summary>
    private static void ShowSeason(FIELD_TYPE field, RankingView ranking, PlayerRankingScore place, TableRankRewardData row)
    {
        UIStateManager.Send(EventMessageKeys.OpenDimensionRankPopup, UIDimensionRankPopupParam.Create(
            field, Rankings.OwnRow(ranking), ranking, () => UIStateManager.Send(EventMessageKeys.OpenSeasonRewardPopup, UISeasonRewardPopupParam.Create(row, place.Rank))));
    }

    private static void LogRankReward(string key, string mode, TableRankRewardData row, string season, int rank) => LogManager.Send(LogData.Create(key)
        .Add(ParameterKey.ACHIVE_CAT, mode)
        .Add(ParameterKey.TYPE, "REWARD")
        .Add(ParameterKey.ACHIVE_ID, row.Key)
        .Add(ParameterKey.RSN, season)
        .Add(ParameterKey.ACHIVE_LV, rank));

    /// <summary>
    /// Turns the listed failures into false; any other exception still reaches the caller. The
    /// answer travels through a variable that the request captures, so it is only meaningful after
    /// true.
    /// </summary>
    internal static async Task<bool> TryRequestAsync(Func<Task> request)
    {
        try
        {
            await request();
            return true;
        }
        catch (Exception failure) when (failure is ClientErrorCodeException or HttpStatusCodeException or JsonException or InvalidDataException or FormatException)
        {
            Log.Warning($"A request about a season failed: {failure.Message}");
            return false;
        }
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
