using System.Text.Json.Serialization;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The player's place in the event. None of it is saved.</summary>
public sealed partial class EventData
{
    public const int Unranked = 999;

    private readonly RankingEntry eRank = new();

    /// <summary>The event's ranking as it was last fetched; before that an empty one.</summary>
    [JsonIgnore] public RankingView RankingView { get => field ??= APIManager.WithOwnPlace(null); set; }

    public bool IsRanked => RankingView.PlayerRank is { Rank: not Unranked };

    /// <summary>The player's own line.</summary>
    public RankingEntry ERank => APIManager.Instance.Mine(eRank, RankingView.PlayerRank, Unranked);

    public void UpdateRanking() => UserDataManager.TryRequestAsync(() => APIManager.Instance.UpdateEventRaking(this)).Forget();
}
