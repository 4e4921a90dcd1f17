using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What the ranked modes share: asking the server, and reading a score.</summary>
public static class Rankings
{
    public const int Unranked = 999;

    private const string NoTime = "--:--";

    private static APIManager Api => APIManager.Instance;

    /// <summary>False in the games that are played without a server.</summary>
    public static bool HasAccount => Api.IsSignedIn;

    public static string PlaceText(int rank) => rank == Unranked ? "UNRANK" : $"{rank}";

    public static string TimeText(int seconds) => seconds == 0 ? NoTime : UtilDunmere.GetTimeMSText(seconds);

    /// <summary>The two columns of a row; a null level is one that the ranking doesn't have.</summary>
    public static (string? Level, string Value) Columns(int score, FIELD_TYPE fieldType, string eventKey)
    {
        if (fieldType == FIELD_TYPE.RAID) return (null, UtilDunmere.IntToCommaString(score));
        if (fieldType == FIELD_TYPE.DEFENCE) return (null, TimeText(score));
        return (eventKey.Length == 0 ? EVENT_TYPE.HeroTower : UserDataManager.UserEvent.GetEventData(eventKey)?.eventInfo?.EventType) switch
        {
            EVENT_TYPE.EventWorld or EVENT_TYPE.HeroTower when score == 0 => ("-", NoTime),
            EVENT_TYPE.EventWorld or EVENT_TYPE.HeroTower => (LevelText((score / DungeonManager.PointsForLevel) + 1), UtilDunmere.GetTimeMSText(Seconds())),
            EVENT_TYPE.Fishing or EVENT_TYPE.Infinity_Stairs or EVENT_TYPE.LumberJack or EVENT_TYPE.Pinball => (null, $"{score}"),
            _ => (null, ""),
        };

        int Seconds() => fieldType == FIELD_TYPE.EVENT ? score % DungeonManager.PointsForLevel : DungeonManager.PointsForNoTime - (score % DungeonManager.PointsForLevel);
    }

    public static string LevelText(int shown) => UtilDunmere.LocalizeFormat("LocalizeUICommon000036", shown);

    /// <summary>The player's own row in the list of a finished season.</summary>
    public static RankingEntry OwnRow(RankingView? view) =>
        new() { UserName = Api.Nickname, Summary = Wire.Write(Api.UserInfo), Rank = view?.PlayerRank?.Rank ?? Unranked, Score = view?.PlayerRank?.Score ?? 0 };

    /// <summary>Fetches all lists of this season; without force at most once a minute.</summary>
    public static Task<bool> Refresh(bool force) => Ask(() => Api.UpdateRanking(force, -1));

    /// <summary>Waits for its turn, and marks the server as busy meanwhile.</summary>
    /// <returns>False when the request failed: the caller goes on with what he holds.</returns>
    public static async Task<bool> Ask(Func<Task> request)
    {
        if (!HasAccount) return false;
        if (Api.AsynServer) await Delay.Until(static () => !Api.AsynServer);
        using var busy = Api.CreateScope(new object());
        try
        {
            await request();
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"A request for the rankings failed: {error.Message}");
            return false;
        }
    }

    /// <summary>A ranked player needs an account that cannot get lost: a guest is asked to link one first.</summary>
    public static void WithLinkedAccount(Action goOn)
    {
        if (UserDataManager.User.ggLogin || UserDataManager.User.apLogin) goOn();
        else Question.Ask("LocalizeUICommon000044", UtilDunmere.Localize("LocalizeUILogin000008"), Link, byKey: true);

        void Link()
        {
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenOkCancelPopup);
            UIStateManager.Instance.GetCurState()?.AddPopup(typeof(UILoginPopupState), EventParam.Create(UILoginPopupParam.Create("RANK", true, isLinked =>
            {
                if (isLinked) UtilDunmere.WaitFrame(goOn, 1);
            })));
        }
    }
}
