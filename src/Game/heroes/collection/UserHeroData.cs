using System.ComponentModel;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One hero of the player, or the copy of one in a deck.</summary>
public class UserHeroData
{
    private TableUnitData? _row;
    private TableGrowthData? _growth;
    private UnitData? _stats;

    public UserHeroData()
    {
    }

    public UserHeroData(string key, int lv, int count, int index, bool isNew) => (HeroKey, HeroLv, Count, Index, IsNew) = (key, lv, count, index, isNew);

    public string HeroKey { get; set; } = "";

    /// <summary>The stored level, from 0.</summary>
    public int HeroLv { get; set; }

    /// <summary>The pieces held; level-ups spend them.</summary>
    public int Count { get; set; }

    /// <summary>The party slot, -1 at home; in a deck the position. Slot 0 is left out of the file, so this must start as 0.</summary>
    public int Index { get; set; }

    [JsonPropertyName("S"), DefaultValue("")] public string Skin { get; set; } = "";

    /// <summary>The hero screens have not shown this one yet.</summary>
    public bool IsNew { get; set; }

    /// <summary>Levels by rune key.</summary>
    public Dictionary<string, int> rune { get; set; } = [];

    [JsonPropertyName("PLv")] public int potentialLv { get; set; }

    [JsonIgnore] public TableUnitData? TableUnitData => _row ??= TableAccess.GetTableUnitData(HeroKey);

    /// <summary>What the next level costs; null at the table's end.</summary>
    [JsonIgnore]
    public TableGrowthData? TableGrowthData
    {
        get
        {
            if (_growth?.level != HeroLv + 1) _growth = TableUnitData is { } row ? TableAccess.GetTableGrowthData(row, HeroLv + 1) : null;
            return _growth;
        }
    }

    /// <summary>The level that counts in play: heroes under contract and those from the Underfloor keep up with the player.</summary>
    [JsonIgnore]
    public int Level => TableUnitData?.IsAbyssHero == true || UserDataManager.UserHero.IsContractHero(HeroKey) ? Math.Max(HeroLv, UserDataManager.User.Level) : HeroLv;

    [JsonIgnore] public int DisplayLv => Level + CharmLv;

    /// <summary>The levels that the worn charm lends.</summary>
    [JsonIgnore]
    public int CharmLv
    {
        get
        {
            var charm = TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(HeroKey));
            var bonus = charm?.PassiveDatas.SelectMany(static passive => TableAccess.GetUpgradeStats(passive.stats))
                .FirstOrDefault(static stat => stat.addUpgrade == UPGRADE_STAT.LEVEL);
            return UtilDunmere.ToIntRound(bonus?.addValue ?? 0);
        }
    }

    /// <summary>All stats at the shown level, as of the last <see cref="UpdateStat"/>.</summary>
    [JsonIgnore]
    public UnitData UnitData
    {
        get
        {
            Init();
            return _stats ?? default;
        }
    }

    [JsonIgnore] public float Power => UtilDunmere.GetUnitPower(UnitData);

    /// <summary>The latest grant of this hero made the record: taking that grant back takes the hero, too.</summary>
    internal bool MadeByLastGrant { get; set; }

    public float GetPower() => Power;

    public void Init()
    {
        if (_stats is null) UpdateStat();
    }

    public void UpdateStat()
    {
        if (TableUnitData is { } row) _stats = UtilDunmere.GetUnitStat(row, DisplayLv, true, true, -1);
    }

    public void AddHeroPart(int count)
    {
        MadeByLastGrant = false;
        ChangePieces(count);
    }

    public bool UseHeroPart(int count)
    {
        if (Count < count) return false;
        ChangePieces(-count);
        return true;
    }

    internal void ChangePieces(int change)
    {
        change = Math.Max(change, -Count);
        Count += change;
        SaveJournal.Note((this, nameof(Count)), change, back => ChangePieces((int)back));
        UIBottomTab.ResetNotes();
    }

    /// <summary>Whether the hero can take one level now.</summary>
    public bool CheckLevelup() =>
        HeroLv < UserDataManager.UserHero.LimitLv && TableGrowthData is { } next && Count >= next.partCount
        && UserDataManager.User.CheckResource(next.requiredResource, next.resourceAmount, false);

    public void LevelUp(int level)
    {
        HeroLv += level;
        UpdateStat();
        UIBottomTab.ResetNotes();
    }

    public int GetRuneLevel(string runeKey) => rune.GetValueOrDefault(runeKey);

    public int GetTotalRuneLevel() => rune.Values.Sum();

    public void OnUpgrade(string runeKey, int adder) => rune[runeKey] = GetRuneLevel(runeKey) + adder;

    public void OnRollBack(string runeKey)
    {
        if (rune.TryGetValue(runeKey, out var level)) rune[runeKey] = Math.Max(level - 1, 0);
    }

    public void OnUpgradePotential(int adder) => potentialLv += adder;

    public void OnRollbackPotential() => potentialLv--;

    public int GetPotentialLevel() => potentialLv;
}
