namespace Tovrin;

/// <summary>
/// An endless zigzag out of a ring of stairs. The climber never moves: every step shifts them all, and the lowest goes on top.
/// Places count from the middle of the field.
/// </summary>
public sealed class Staircase
{
    public const int defaultStairsCount = 30;

    private const float xMargin = 2.4f, yMargin = 1.4f, Lowest = -20;

    private readonly Vector2[] _places = new Vector2[defaultStairsCount];
    private readonly bool[] _isChangeDir = new bool[defaultStairsCount];
    private bool _goesLeft = true;

    /// <summary>The first two stairs lead left.</summary>
    public Staircase()
    {
        _places[0] = new Vector2(-xMargin, -1.5f);
        for (var i = 1; i < defaultStairsCount; i++) SpawnStair(i, mayTurn: i < defaultStairsCount - 1);
    }

    public IReadOnlyList<Vector2> Places => _places;

    /// <summary>For each stair, whether stepping on it needs a turn.</summary>
    public IReadOnlyList<bool> IsChangeDir => _isChangeDir;

    /// <summary>How the stairs move for a step to this side.</summary>
    public static Vector2 ShiftOf(bool isLeft) => new(isLeft ? xMargin : -xMargin, -yMargin);

    /// <returns>Whether there is a stair. If not, the shift stays until it is taken back.</returns>
    public bool Step(int stairIndex, bool isChange, bool isLeft)
    {
        Shift(ShiftOf(isLeft));
        for (var i = 0; i < defaultStairsCount; i++)
            if (_places[i].Y < Lowest) SpawnStair(i, mayTurn: true);
        return _isChangeDir[stairIndex] == isChange;
    }

    public void TakeBack(bool isLeft) => Shift(-ShiftOf(isLeft));

    private void Shift(Vector2 by)
    {
        for (var i = 0; i < defaultStairsCount; i++) _places[i] += by;
    }

    private void SpawnStair(int num, bool mayTurn)
    {
        _places[num] = _places[(num + defaultStairsCount - 1) % defaultStairsCount] - ShiftOf(_goesLeft);
        var turns = mayTurn && Chance.Range(1, 9) <= 2;
        _isChangeDir[(num + 1) % defaultStairsCount] = turns;
        _goesLeft ^= turns;
    }
}
