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
    public Dictionary<string, int>? GetAbyssCurrentBuffs(int category, ABYSS_TYPE tab) => TabOf(category, tab)?.dicBuff;

    public void AddAbyssDungeonBuff(int category, ABYSS_TYPE tab, string newBuffKey, int remainTurn)
    {
        if (GetAbyssCurrentBuffs(category, tab) is { } buffs) buffs[newBuffKey] = buffs.GetValueOrDefault(newBuffKey) + remainTurn;
    }

    /// <summary>Gives each of these buffs a turn back.</summary>
    public void RestoreAbyssDungeonBuff(int category, ABYSS_TYPE tab, Dictionary<string, int> dic)
    {
        foreach (var key in dic.Keys.ToArray()) AddAbyssDungeonBuff(category, tab, key, 1);
    }

    /// <summary>A turn passes. Who holds the map of before, as a run does, keeps its turns.</summary>
    public void MinusAbyssDungeonBuff(int category, ABYSS_TYPE tab)
    {
        if (TabOf(category, tab) is { } way) way.dicBuff = way.dicBuff.Where(static buff => buff.Value > 1).ToDictionary(static buff => buff.Key, static buff => buff.Value - 1);
    }

    public void ClearAbyssDungeonBuff(int category, ABYSS_TYPE tab) => GetAbyssCurrentBuffs(category, tab)?.Clear();

    /// <summary>The stages on offer, each with the buff that it brings.</summary>
    public Dictionary<string, AbyssDungeonBuffs?>? GetAbyssDungeonBuffList(int category, ABYSS_TYPE tab) => TabOf(category, tab)?.dungeonActiveBuff;

    /// <summary>Forgets the offer.</summary>
    public void InitAbssDungeonList(int category, ABYSS_TYPE tab) => GetAbyssDungeonBuffList(category, tab)?.Clear();

    /// <summary>Keeps a copy of an offer.</summary>
    public void SetAbyssRadomDic(int category, ABYSS_TYPE tab, Dictionary<string, AbyssDungeonBuffs?>? placeList)
    {
        if (placeList is not { Count: > 0 } || TabOf(category, tab) is not { } way) return;
        way.dungeonActiveBuff = placeList.ToDictionary(
            static place => place.Key, static place => place.Value is { } buff ? new AbyssDungeonBuffs { upgradeStatKey = buff.upgradeStatKey, showReminTurn = buff.showReminTurn } : null);
    }
}
