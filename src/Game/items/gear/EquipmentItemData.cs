using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One piece of gear: something to wear, a legend charm, the part of an artifact, or gear of the event world.</summary>
public partial class EquipmentItemData
{
    private TableItemData? _item;
    private TableEquipData? _equip;
    private int _power;

    public EquipmentItemData()
    {
    }

    public EquipmentItemData(string key, int level = 0, bool isLock = false, int index = 0, bool isHide = false, bool isPollution = false) =>
        (Key, Level, IsLock, Index, IsHide, IsPollution) = (key, level, isLock, index, isHide, isPollution);

    /// <summary>The key of its Item row.</summary>
    public string Key { get; set; } = "";

    public int Level { get; set; }

    /// <summary>The rolled sub-options: Option keys.</summary>
    public List<string>? Options { get; set; }

    /// <summary>The grade of each sub-option.</summary>
    public List<GRADE_TYPE>? GradeTypes { get; set; }

    /// <summary>The player keeps it from being dismantled.</summary>
    public bool IsLock { get; set; }

    /// <summary>Its slots in all presets, packed; see <see cref="EquipIndex"/>. 0 is worn nowhere.</summary>
    public int Index { get; set; }

    /// <summary>How often it was refined.</summary>
    [JsonPropertyName("A")] public int aLevel { get; set; }

    /// <summary>What is engraved on a legend charm: UpgradeStat keys.</summary>
    public List<string>? MainOptions { get; set; }

    /// <summary>Its main option for the Underfloor: an AbsSt key.</summary>
    [JsonPropertyName("AM")] public string? AbsMain { get; set; }

    [JsonPropertyName("AS")] public List<string>? AbsSub { get; set; }

    /// <summary>Its slot in the preset of the Underfloor.</summary>
    [JsonPropertyName("AI")] public int AbsIndex { get; set; }

    /// <summary>It was found in the Underfloor, and belongs to that bag.</summary>
    [JsonPropertyName("POL")] public bool IsPollution { get; set; }

    /// <summary>Only kept for the file's sake.</summary>
    [JsonPropertyName("ADM")] public string? AddMain { get; set; }

    /// <summary>Further main options for the Underfloor.</summary>
    [JsonPropertyName("ADD")] public List<string> AddMains { get; set; } = [];

    /// <summary>New, and not looked at yet: it cannot be worn before.</summary>
    [JsonIgnore] public bool IsHide { get; set; }

    [JsonIgnore] public TableItemData TableItemData => HasRows() ? _item! : throw new InvalidDataException($"Gear {Key} lacks its row in table Item or Equip");

    [JsonIgnore] public TableEquipData TableEquipData => HasRows() ? _equip! : throw new InvalidDataException($"Gear {Key} lacks its row in table Item or Equip");

    [JsonIgnore] public int TotalLv => Level + aLevel;

    /// <summary>What its levels add to its main option.</summary>
    [JsonIgnore] public float MainGrowth => (TableEquipData.Growth?.addValue ?? 0) * TotalLv;

    [JsonIgnore]
    public int Power
    {
        get
        {
            if (_power <= 0) UpdatePower();
            return _power;
        }
    }

    /// <summary>A piece without its rows is dropped when the save is loaded.</summary>
    public bool HasRows()
    {
        _item ??= TableAccess.GetTableItemData(Key);
        _equip ??= TableAccess.GetTableEquipData(_item?.itemDetailKey);
        return _equip is not null;
    }

    /// <summary>Rolls the options of a new piece.</summary>
    public EquipmentItemData Init()
    {
        CheckOption();
        return this;
    }

    public void UpdatePower()
    {
        _power = TableEquipData.power + RolledOptions().Sum(static option => option.Row.oPower.ElementAtOrDefault(option.Grade));
        if (TotalLv >= 1 && TableEquipData.Growth is { } growth) _power += UtilDunmere.ToIntRound(growth.addPower * TotalLv);
    }

    /// <summary>Refines the piece once. If a material is short, nothing is spent.</summary>
    public bool LevelUp(UserInventory bag)
    {
        var costs = TableEquipData.rfItems.Select((key, i) => (Key: key, Count: GetRequireCnt(i))).ToList();
        if (!costs.TrueForAll(cost => bag.IsEnoughInventoryItem(cost.Key, cost.Count))) return false;
        foreach (var (key, count) in costs) bag.UseInventoryItem(key, 0, count, RSN_KEY.EQUIP_RF);
        aLevel++;
        UpdatePower();
        bag.UpdatePassive(true);
        return true;
    }

    /// <summary>How much of a material the next refinement takes.</summary>
    public int GetRequireCnt(int i) => GetRequireCnt(i, aLevel);

    public int GetRequireCnt(int i, int level) => UtilDunmere.IsValid(TableEquipData.rfValues, i)
        ? UtilDunmere.ToIntRound(MathF.Pow(i < TableEquipData.rfAdds.Count ? TableEquipData.rfAdds[i] : 1, level) * TableEquipData.rfValues[i])
        : 0;

    /// <summary>What dismantling gives: a share of all that refining took, and the piece's own materials.</summary>
    public Dictionary<string, int> GetAllDropItems()
    {
        var row = TableEquipData;
        var yields = new Dictionary<string, int>();
        if (aLevel > 0)
        {
            var share = UtilDunmere.Define("Define_RF_DROP_RATE");
            foreach (var (i, key) in row.rfItems.Index())
                yields[key] = UtilDunmere.ToIntRound(share * Enumerable.Range(0, aLevel).Sum(level => GetRequireCnt(i, level)));
        }
        foreach (var (key, amount) in row.dropItems.Zip(row.dropValues)) yields[key] = yields.GetValueOrDefault(key) + amount;
        return yields;
    }

    /// <summary>The season of the Underfloor is over; only its main option stays.</summary>
    public void ClearAbyss()
    {
        AbsIndex = 0;
        AbsSub = null;
        IsPollution = false;
    }
}
