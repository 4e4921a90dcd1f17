namespace Tovrin;

/// <summary>The chest that bites.</summary>
public sealed partial class AbyssMimicData
{
    /// <summary>Wins until it shows up.</summary>
    public int appearCount { get; set; }

    public string mimicKey { get; set; } = "";

    /// <summary>Its waiting reward, from 1; 0 for none.</summary>
    public int rIdx { get; set; }

    /// <summary>It was fought, and its reward waits.</summary>
    public bool HasAtkRecord() => rIdx > 0;

    public bool HasReward() => HasAtkRecord();

    public bool IsAppearMimic() => appearCount < 1;

    public bool HasMimicKey() => TableAccess.GetTableAbyssMimicData(mimicKey) is not null;

    public int GetRewardIdx() => rIdx - 1;

    public void SetReward(int idx) => rIdx = idx + 1;

    public void SetCategoryKey(string key) => mimicKey = key;

    /// <summary>Draws a countdown unless one is running.</summary>
    public void SetAppearCount()
    {
        if (appearCount <= 0) appearCount = UserAbyss.Draw("Define_ABYSS_MIMIC_APPEAR_RATE");
    }

    /// <summary>A stage was won.</summary>
    public void ClearAbyssDungeon() => appearCount = Math.Max(appearCount - 1, 0);

    /// <summary>The mimic that was fought already, or else one of this tab and season; empty for none.</summary>
    public string GetRandAbyssMimicCategory(int type, int category)
    {
        if (HasMimicKey()) return mimicKey;
        var kinds = TableAccess.RowsOf(TableAccess.GetTableAbyssMimicDictionary()).Where(row => row.type == type && row.abyssCategory == category).ToList();
        return kinds.ElementAtOrDefault(UtilDunmere.RandomIndex(kinds.ConvertAll(static row => row.Weight)))?.Key ?? "";
    }

    public void Clear()
    {
        (appearCount, mimicKey, rIdx) = (0, "", 0);
        SetAppearCount();
    }
}
