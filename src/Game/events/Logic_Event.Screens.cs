/*
 * Opens the shared event popups by sending UIStateManager a message with a filled parameter
 * object, and posts scores to the event league. OnClickRank shows the ranking view that the event
 * record already holds, without asking the server. UpdateRangking writes the server's answer into
 * the player's own place, and calls UpdateEventRaking only when the rank has changed.
 */
using System.Globalization;
using static Tovrin.EVENT_ELEMENT_FLAG;

namespace Tovrin;

/// <summary>The screens and the ranking that all events share.</summary>
public static partial class Logic_Event
{
    private static readonly EVENT_ELEMENT_FLAG[] RankedByScore = [TOWER, FISHING, PINBALL, INFINITY_STAIRS, LUMBER_JACK];

    public static void OnClickEventPass(string key) => UIStateManager.Send(EventMessageKeys.OpenEventPassPopup, UIEventPassPopupParam.Create(key));

    /// <summary>The shop that takes the event's currency.</summary>
    public static void OnClickRewardShop(string key) => UIStateManager.Send(EventMessageKeys.OpenPopSeasonEvent, UIPopSeasonEventShopParam.Create(key));

    /// <summary>The event's shelf of the great shop.</summary>
    public static void OnClickEventShop(TableEventInfoData info) => UIStateManager.Send(EventMessageKeys.OpenShopPopup, UIShopPopupParam.Create(info));

    public static void OnClickCollection(string key) => UIStateManager.Send(EventMessageKeys.OpenEventCollectionPopup, UIEventCollectionViewParam.Create(key));

    /// <summary>Only for a player who has a place.</summary>
    public static void OnClickRank(EventData? eData)
    {
        // A null record fails the pattern too. Besides a place, the event needs WORLD_LEVEL or one
        // flag of RankedByScore; otherwise the click does nothing.
        if (eData is not { IsRanked: true } || !(eData.HasFlag(WORLD_LEVEL) || RankedByScore.Any(eData.HasFlag))) return;
        // WORLD_LEVEL wins when an event also carries a score flag.
        var mode = eData.HasFlag(WORLD_LEVEL) ? FIELD_TYPE.EVENT : FIELD_TYPE.EVENT_TOWER;
        UIStateManager.Send(EventMessageKeys.OpenDimensionRankPopup, UIDimensionRankPopupParam.Create(mode, eData.ERank, eData.RankingView, null, eData.eventKey ?? ""));
    }

    public static bool IsUpdateWorldLevelRanking(TableEventInfoData info) => info.HasFlag(RANKING | WORLD_LEVEL);

    /// <summary>Posts a score. After a failure the former place stays.</summary>
    public static Task UpdateRangking(int score, EventData? eData) => eData?.eventInfo is not { } row ? Task.CompletedTask : UserDataManager.TryRequestAsync(async () =>
    {
        var (api, place) = (APIManager.Instance, APIManager.WithOwnPlace(eData.RankingView).PlayerRank!);
        if (await api.ApiClient.PutRankingScoreAsync(APIManager.V1, APIManager.EVENT_LEAGUE, row.Index.ToString(CultureInfo.InvariantCulture), score) is not { } taken) return;
        // Compared before the next line overwrites place.Rank: a move from 8 to 5 gives true,
        // while a new score at the same rank gives false and spares the second call.
        var hasMoved = taken.Rank != place.Rank;
        (place.Rank, place.Score) = (taken.Rank, taken.Score);
        if (hasMoved) await api.UpdateEventRaking(eData);
    });
}
