namespace Tovrin;

/// <summary>The row of a guide sheet: nothing but its key. It has no table.</summary>
[Serializable]
public class BaseTableGuideData : ITableData
{
    public override void SetData(IList<object> list) => Key = DBHelper.GetString(list[0], Key);
}
