using System.Globalization;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>An ended event pays for the player's rank by mail. What fails is tried again after the next sign-in.</summary>
public sealed partial class UserEvent
{
    private bool _isSettling;

    /// <summary>Asks the server for the final rank of each event that has ended; nothing happens before the sign-in.</summary>
    public async Task SettleRanks()
    {
        if (_isSettling || rReward.Count == 0 || UserDataAPIManager.Instance.IsSavingBlocked) return;
        _isSettling = true;
        try
        {
            HashSet<EventRankRewardData> tried = [];
            while (rReward.Find(tried.Add) is { } note) await Settle(note);
        }
        finally
        {
            _isSettling = false;
        }
    }

    /// <summary>The mail comes and the note goes in one save.</summary>
    public async Task GetRewardAsync(EventRankRewardData note)
    {
        if (note.CreateMailData() is not { } mail)
        {
            rReward.Remove(note);
            return;
        }
        var (mails, place) = (UserDataManager.UserInventory.MailDatas, rReward.IndexOf(note));
        var stands = await ServerSave.Run(RSN_KEY.EVENT_TOWER, () => UserDataManager.UserEvent.rReward.Contains(note), () =>
        {
            mails.Add(mail);
            rReward.Remove(note);
        }, () =>
        {
            mails.Remove(mail);
            rReward.Insert(Math.Clamp(place, 0, rReward.Count), note);
        });
        if (!stands) return;
        LogManager.Send(LogData.Create("Log_EVENT_REWARD")
            .Add(ParameterKey.ACHIVE_CAT, "EVENT_MAP")
            .Add(ParameterKey.TYPE, "REWARD")
            .Add(ParameterKey.ACHIVE_ID, note.Band?.Key)
            .Add(ParameterKey.RSN, note.eventKey)
            .Add(ParameterKey.ACHIVE_LV, note.rank));
        UIStateManager.Send(EventMessageKeys.UpdateMail);
    }

    private async Task Settle(EventRankRewardData note)
    {
        if (TableAccess.GetTableEventInfoData(note.eventKey) is not { } row) return;
        RankingView? view = null;
        var season = row.Index.ToString(CultureInfo.InvariantCulture);
        if (!await UserDataManager.TryRequestAsync(async () => view = await APIManager.Instance.ApiClient.GetRankingsBase64Async(APIManager.V1, APIManager.EVENT_LEAGUE, season, 0, false)))
            return;
        note.rank = view?.PlayerRank?.Rank ?? EventData.Unranked;
        await GetRewardAsync(note);
    }
}
