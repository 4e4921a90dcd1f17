namespace Tovrin;

/// <summary>How an event looks: its popups, buttons, heroes, and the rows that belong to it.</summary>
public partial class TableEventPresetData
{
    /// <summary>Where a featured hero stands on the screen: the middle one first.</summary>
    public Vector2 GetHeroPos(int idx) => idx switch
    {
        0 => Point(targetHeros2Pos),
        1 => Point(targetHeros1Pos),
        2 => Point(targetHeros3Pos),
        _ => Vector2.Zero,
    };

    private static Vector2 Point(List<float> numbers) => new(numbers[0], numbers[1]);
}
