using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>How a player looks in the rankings. The server keeps it, and other players' entries carry it as text.</summary>
/// <param name="Hero">The category of the hero's unit.</param>
/// <param name="Skin">The number of the hero's skin plus one; 0 for none.</param>
[method: JsonConstructor]
public readonly record struct UserRankInfo(
    int Hero,
    [property: JsonPropertyName("S")] int Skin,
    [property: JsonPropertyName("P")] int Portrait,
    [property: JsonPropertyName("PS")] int PortraitSkin = -1)
{
    /// <summary>The player's own looks: in place of a portrait that he doesn't own, the title that he wears.</summary>
    public static UserRankInfo Own(int hero, int skin, int portrait, int portraitSkin)
    {
        var titles = UserDataManager.User.portrait;
        return new UserRankInfo(hero, skin, titles.FindPortraitData(portrait) is null ? titles.GetEquipTitleIdx() : portrait, portraitSkin);
    }
}
