using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What the abyss adds to runs, drops and the bag.</summary>
public sealed partial class UserAbyss
{
    /// <summary>The effects that hold for the whole of the present run.</summary>
    [JsonIgnore] public Dictionary<UPGRADE_STAT, float> passiveStyle { get; } = [];

    /// <summary>The factor on the season's own drops.</summary>
    [JsonIgnore] public int AbyssDropBonus { get; set; } = 1;

    [JsonIgnore] public int AbyssInvenBonus => privilege.isActive ? (int)UtilDunmere.Define("Define_ABYSS_PASS_INVEN_ADD_COUNT") : 0;

    /// <summary>The turns left of each running buff, by its UpgradeStat key.</summary>
    public Dictionary<string, int>? GetAbyssCurrentBuffs(int category, ABYSS_TYPE tab) =>
        dungeonData.dungeonDicData.GetValueOrDefault(category)?.dicChilds.GetValueOrDefault((int)tab)?.dicBuff;
}
