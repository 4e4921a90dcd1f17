namespace Tovrin.Workshop;

/// <summary>Draws from a pool to see how often one lot comes, if it grows heavier with every miss after the fiftieth.</summary>
/// <param name="Wanted">That lot's place among the weights.</param>
public sealed record PityTrial(AbyssPubData Pub, IReadOnlyList<int> Weights, int Wanted)
{
    public const string Reward = "Item006003";

    private const int Patience = 50, WeightForAMiss = 20;

    public int WeightWithPity => Weights[Wanted] + (Math.Max(0, Pub.correctCnt - Patience) * WeightForAMiss);

    /// <summary>A hit sets the count of misses back; only with pity a miss is counted.</summary>
    public int Hits(int draws, bool withPity)
    {
        var (weights, hits) = (Weights.ToArray(), 0);
        for (var i = 0; i < draws; i++)
        {
            if (withPity) weights[Wanted] = WeightWithPity;
            if (UtilDunmere.RandomIndex(weights) == Wanted) (Pub.correctCnt, hits) = (0, hits + 1);
            else if (withPity) Pub.correctCnt++;
        }
        return hits;
    }
}
