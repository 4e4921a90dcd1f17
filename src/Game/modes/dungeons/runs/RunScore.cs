using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What a run has reached, and the board on which it counts if it beats the player's best.</summary>
/// <param name="Board">As the server last sent it.</param>
public sealed record RunScore(int Points, Func<RankingView?> Board, string Version, string League)
{
    /// <summary>The season whose boards are loaded anew; none for that of the run.</summary>
    public int? ReloadedSeason { get; init; }

    /// <summary>Also when the player's rank has stayed.</summary>
    public bool AlwaysReloads { get; init; }
}
