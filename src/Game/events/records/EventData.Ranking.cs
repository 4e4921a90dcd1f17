using System.Text.Json.Serialization;
using Tovrin.Protocol;

namespace Tovrin;

public sealed partial class EventData
{
    /// <summary>The event's ranking as it was last fetched; before that an empty one.</summary>
    [JsonIgnore] public RankingView RankingView { get => field ??= APIManager.WithOwnPlace(null); set; }

    public bool HasFlag(EVENT_ELEMENT_FLAG flag) => eventInfo?.HasFlag(flag) == true;
}
