namespace Tovrin;

/// <summary>Where the three reels stop, on a strip of three symbols that repeat.</summary>
public sealed record IdleRewardRoll(params int[] Stops)
{
    public const int Symbols = 3;

    private const int BestSymbol = 0;

    public static IdleRewardRoll Draw() => new(Chance.Range(8, 10), Chance.Range(6, 10), Chance.Range(4, 10));

    public static int SymbolAt(int index) => (index + Symbols) % Symbols;

    /// <summary>What the hourly rewards are multiplied by.</summary>
    public float CheckRollingResult() => Stops.Select(SymbolAt).Distinct().ToArray() switch
    {
        [BestSymbol] => 5,
        [_] => 3,
        [_, _] => 2,
        _ => 1.5f,
    };
}
