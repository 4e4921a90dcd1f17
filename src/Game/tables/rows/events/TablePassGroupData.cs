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
}
