namespace Tovrin;

/// <summary>Two dice: one with pips, one with a multiplier.</summary>
public readonly record struct DiceThrow(int Face, int Weight)
{
    public int Points => Face * Weight;

    public static DiceThrow Draw() => new(SideOf("Define_TOVRINSQUAD_DICE_VALUE"), SideOf("Define_TOVRINSQUAD_DICE_WEIGHT"));

    private static int SideOf(string die) => (int)(TableAccess.GetTableDefineData(die)?.value).Random();
}
