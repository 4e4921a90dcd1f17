namespace Tovrin;

/// <summary>One block of the resource page.</summary>
public sealed class UIShopResourceTab : Component
{
    private List<UIProductCell> ProductCells = [];

    public RESOURCE_TYPE ResourceType { get; set; }

    /// <summary>Whether it offers an advertisement that is counted as seen.</summary>
    public bool IsAvailable() => ResourceType switch
    {
        RESOURCE_TYPE.GOLD => ProductCells[1].IsNote(),
        RESOURCE_TYPE.MAP => ProductCells[0].IsNote(),
        _ => false,
    };

    public void OnRefresh()
    {
        var rows = ResourceShelf.IsOpen(ResourceType) ? ResourceShelf.RowsOf(ResourceType) : [];
        Object.SetActive(rows.Count > 0);
        foreach (var (i, cell) in ProductCells.Index()) cell.Initialize(rows.ElementAtOrDefault(i)?.Key ?? "");
        if (ResourceType != RESOURCE_TYPE.GOLD) return;
        // The gifts come first; only when they are taken is gold sold.
        var shown = ProductCells.Find(static cell => cell.IsNote()) ?? ProductCells[^1];
        foreach (var cell in ProductCells) cell.Object.SetActive(cell == shown);
    }

    public bool CheckNote() => ResourceType is not (RESOURCE_TYPE.DIA or RESOURCE_TYPE.AD_TICKET) && ProductCells.Exists(static cell => cell.Object.IsSwitchedOn && cell.IsNote());
}
