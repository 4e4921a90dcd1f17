namespace Tovrin;

/// <summary>The main quests that have code of their own.</summary>
public static class QuestKeys
{
    public const string First = "Quest000000";
    public const string Second = "Quest000001";
    public const string BuildHearth = "Quest000006";

    /// <summary>Its helper is not named until the player has met them.</summary>
    public const string HelpStranger = "Quest000008";
    public const string ShowQuestBox = "Quest000010";
    public const string GoHome = "Quest000014";
    public const string HuntBehindPortal = "Quest000015";
    public const string Given = "Quest000021";
    public const string CoatStand = "Quest000029";
    public const string ShowFinger = "Quest000038";
    public const string OpenWorldMap = "Quest000095";

    /// <summary>Korean devices lead the player further: an arrow points at each of the first quests, and <see cref="GoHome"/> presses the way home itself.</summary>
    public static bool AreGuided => SystemLanguages.OfDevice == SystemLanguage.Korean;

    /// <summary>Some of that goes by the language that the player has chosen.</summary>
    public static bool AreReadInKorean => QuenrikContext.SystemLanguage == SystemLanguage.Korean;
}
