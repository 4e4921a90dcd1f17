namespace Tovrin;

public enum DIFFICULTY_TYPE
{
    NONE = -1,
    EASY,
    NORMAL,
    HARD,
    HELL,
}

/// <summary>How a dungeon looks to the present party.</summary>
public static class Difficulty
{
    public static DIFFICULTY_TYPE Of(TableDungeonData dungeon) => Of(PartyPower, dungeon.power);

    /// <summary>The first share of the advised power that the party is above.</summary>
    public static DIFFICULTY_TYPE Of(float party, int advised) =>
        TableAccess.GetTableDefineData("Define_DUNGEON_POWER_RATE")?.value.FindIndex(share => party > share * advised) is >= 0 and <= (int)DIFFICULTY_TYPE.HELL and var index
            ? (DIFFICULTY_TYPE)index
            : DIFFICULTY_TYPE.HELL;

    public static float PartyPower => LiveField.Units?.GetPower() ?? 0;

    public static Color ToColor(this DIFFICULTY_TYPE difficulty) => difficulty switch
    {
        DIFFICULTY_TYPE.EASY => ColorSet.EASY,
        DIFFICULTY_TYPE.HARD => ColorSet.HARD,
        DIFFICULTY_TYPE.HELL => ColorSet.HELL,
        _ => ColorSet.NORMAL,
    };

    public static void Show(this Label label, DIFFICULTY_TYPE difficulty)
    {
        label.Key = $"LocalizeUIDifficlty{(int)difficulty:000000}";
        label.Paint(difficulty);
    }

    /// <summary>On a dark chip the dark ones have a white rim.</summary>
    public static void Paint(this Label label, DIFFICULTY_TYPE difficulty) =>
        (label.Color, label.OutlineColor) = (difficulty.ToColor(), difficulty >= DIFFICULTY_TYPE.HARD ? Color.White : Texts.PlainStyle.OutlineColor);
}
