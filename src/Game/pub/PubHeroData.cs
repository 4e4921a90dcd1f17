using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>One card of the pub's line-up.</summary>
public sealed class PubHeroData(string key, int count, bool purchase, int mile)
{
    public string Key { get; set; } = key;

    /// <summary>Pieces of a single pick, before the account's bonus.</summary>
    public int Count { get; set; } = count;

    public bool Purchase { get; set; } = purchase;

    public int Mile { get; set; } = mile;

    [JsonIgnore] public TableUnitData? TableUnitData => TableAccess.GetTableUnitData(Key);

    [JsonIgnore] public GRADE_TYPE Grade => TableUnitData?.gradeType ?? GRADE_TYPE.NORMAL;

    /// <summary>What the account's upgrades add to every pick.</summary>
    [JsonIgnore] public int BonusPieces => TotalGlobalStat.AddPubHeroCardCount(Grade);

    public int GetTotalPubHeroCardCont() => Count + BonusPieces;
}
