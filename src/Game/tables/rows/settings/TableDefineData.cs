namespace Tovrin;

/// <summary>A constant of the game: numbers, texts, or both, by position.</summary>
public partial class TableDefineData
{
    public int GetIntOrDefaultZero(int index = 0) => index < value.Count ? UtilDunmere.ToIntRound(value[index]) : 0;

    public int GetIntOrDefaultMax(int index = 0) => index < value.Count ? UtilDunmere.ToIntRound(value[index]) : int.MaxValue;

    public int GetFloatValueCount() => value.Count;
}
