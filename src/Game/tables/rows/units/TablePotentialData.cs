namespace Tovrin;

/// <summary>What a hero can still become, in three levels.</summary>
public partial class TablePotentialData
{
    public string[] AllItems => [.. reqItem1.Union(reqItem2).Union(reqItem3)];

    /// <summary>The bonuses of one level.</summary>
    public List<string> GetUpgradeStat(int level) => level switch
    {
        1 => grade1skillKeys1,
        2 => grade1skillKeys2,
        3 => grade1skillKeys3,
        _ => [],
    };

    /// <summary>The bonuses of all levels up to this one, null below the first.</summary>
    public List<string>? GetAddUpgradeStat(int level) => level < 1 ? null : [.. Enumerable.Range(1, level).SelectMany(GetUpgradeStat)];

    public (List<string>? Items, List<int>? Amounts) GetReqItem(int level) => level switch
    {
        1 => (reqItem1, reqAmount1),
        2 => (reqItem2, reqAmount2),
        3 => (reqItem3, reqAmount3),
        _ => (null, null),
    };
}
