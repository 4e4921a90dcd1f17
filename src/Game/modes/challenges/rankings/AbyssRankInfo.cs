using Tovrin.Protocol;

namespace Tovrin;

public enum EAbyssRankGroup
{
    None,
    Group100,
    Group1001,
    Group5001,
}

/// <summary>A row of the Underfloor's ranking: one player, or the score at which a range of places begins.</summary>
public sealed record AbyssRankInfo(EAbyssRankGroup eAbyssRankGroup, RankingEntryDeck? RankingEntryDeck, int Score)
{
    public AbyssRankInfo(EAbyssRankGroup group, RankingEntryDeck entry) : this(group, entry, entry.Score) { }

    public AbyssRankInfo(EAbyssRankGroup group, int score) : this(group, null, score) { }
}
