namespace Tovrin;

/// <summary>One row of a table.</summary>
[Serializable]
public abstract class ITableData
{
    private string _key = "";

    protected ITableData()
    {
    }

    protected ITableData(string key) => _key = key;

    public string Key
    {
        get => _key;
        set => _key = value;
    }

    /// <summary>Fills the row from its cells; cell 0 is the key.</summary>
    public abstract void SetData(IList<object> list);

    /// <summary>Takes over what a published sheet has no columns for.</summary>
    internal virtual void KeepOwn(ITableData former) { }
}
