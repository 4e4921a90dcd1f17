using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>How often one recipe was crafted in its present period.</summary>
public class CraftData
{
    public CraftData()
    {
    }

    public CraftData(string key) => Key = key;

    /// <summary>Only kept for the file's sake, like <see cref="isEternal"/>.</summary>
    [SavedTime(SavedTime.Fixed)] public long expireTime { get; set; }

    public string Key { get; set; } = "";

    public bool isEternal { get; set; }

    public int CraftCount { get; set; }

    public PURCHASE_RESET_TYPE ResetType { get; set; }

    /// <summary>Recipes of one group share their limit; 0 stands alone.</summary>
    public int craftGroup { get; set; }

    [JsonIgnore] public TableCraftData? tblCraftData => TableAccess.GetTableCraftData(Key);

    public void Init()
    {
        if (tblCraftData is { } row) (ResetType, craftGroup) = (row.craftResetType, row.craftGroup);
    }

    /// <summary>Despite its name: true while the recipe may still be crafted.</summary>
    public bool IsExpire() => ResetType == PURCHASE_RESET_TYPE.NONE || CraftCount < tblCraftData?.craftCount;

    public void ChangeDay() => Renew(PURCHASE_RESET_TYPE.DAILY);

    public void ChangeWeek() => Renew(PURCHASE_RESET_TYPE.WEEKLY);

    public void ChangeMonth() => Renew(PURCHASE_RESET_TYPE.MONTHLY);

    private void Renew(PURCHASE_RESET_TYPE period)
    {
        if (ResetType == period) CraftCount = 0;
    }
}
