namespace Tovrin;

/// <summary>One season of a pass, with its levels in order.</summary>
public partial class TablePassGroupData
{
    public List<TablePassItemData> PassItemDatas { get; private set; } = [];

    public override void Initialize()
    {
        PassItemDatas = TableAccess.GetCategoryPassItem(category);
        PassItemDatas.Sort(static (a, b) => a.index.CompareTo(b.index));
    }

    /// <summary>Spends experience on levels for as long as it lasts.</summary>
    public (int Level, int Exp) Climb(int level, int exp)
    {
        while (PassItemDatas.Find(step => step.index == level + 1) is { } next && exp >= next.requireExp) (level, exp) = (level + 1, exp - next.requireExp);
        return (level, exp);
    }
}
