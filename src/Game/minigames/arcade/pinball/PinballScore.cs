namespace Tovrin;

/// <summary>The points of one ball.</summary>
public sealed class PinballScore(int bet)
{
    private const int HitsInBonus = 10;

    private readonly int _hit = UtilDunmere.DefineInt("Define_PINBALL_DEFAULT_VALUE") * bet;

    public int Bet => bet;

    public int Points { get; private set; }

    public bool HasBonus { get; private set; }

    /// <summary>Of the pocket; 0 before it falls into one.</summary>
    public int Multiplier { get; private set; }

    /// <returns>What it added.</returns>
    public int Hit() => Add(_hit);

    /// <inheritdoc cref="Hit"/>
    public int Bonus()
    {
        HasBonus = true;
        return Add(HitsInBonus * _hit);
    }

    /// <summary>A ball without a hit counts as its bet. Only the first pocket counts.</summary>
    public void Goal(int multiplier)
    {
        if (Multiplier == 0) (Multiplier, Points) = (multiplier, multiplier * (Points == 0 ? bet : Points));
    }

    private int Add(int points)
    {
        Points += points;
        return points;
    }
}
