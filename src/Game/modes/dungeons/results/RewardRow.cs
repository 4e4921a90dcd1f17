namespace Tovrin;

/// <summary>Item cells side by side, in a window for five.</summary>
public sealed class RewardRow : Component
{
    private readonly List<UIInventoryCell> _cells = [];

    /// <summary>Says that there is nothing.</summary>
    public SceneObject? EmptyObj { get; set; }

    public IReadOnlyList<UIInventoryCell> Cells => _cells;

    public void Show(IEnumerable<RewardData> rewards)
    {
        Clear();
        foreach (var reward in rewards.Where(static reward => reward.RewardAmount != 0)) Add().Initialize(reward);
        EmptyObj?.SetActive(_cells.Count == 0);
    }

    /// <summary>What may be found, without amounts.</summary>
    public void Preview(IEnumerable<string> itemKeys)
    {
        Clear();
        foreach (var key in itemKeys)
        {
            var cell = Add();
            cell.Initialize(key);
            cell.SetCount(-1);
        }
    }

    public void Clear()
    {
        foreach (var cell in _cells) cell.OnExit();
        _cells.Clear();
    }

    /// <summary>Moves a row that is longer than its window, until its last cells show.</summary>
    public Tween ScrollToEnd() => ScrollToEnd(Object);

    public static Tween ScrollToEnd(SceneObject row)
    {
        Layouts.Refresh();
        var grid = row.Get<Grid>()!;
        var step = grid.Cell.X + grid.Gap.X;
        var inSight = (int)((row.Parent!.Layout!.Size.X - grid.Padding.Size.X + grid.Gap.X + 0.5f) / step);
        return Tween.Move(row, row.LocalPosition with { X = -step * Math.Max(0, grid.Columns - inSight) }, 0.5f);
    }

    private UIInventoryCell Add()
    {
        _cells.Add(PoolManager.UIPool.Spawn<UIInventoryCell>(Object)!);
        Get<Grid>()!.Columns = _cells.Count;
        return _cells[^1];
    }
}
