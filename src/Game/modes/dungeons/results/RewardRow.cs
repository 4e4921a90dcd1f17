namespace Tovrin;

/// <summary>Item cells side by side, in a window for five.</summary>
public sealed class RewardRow : Component
{
    private const int CellsInSight = 5;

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
    public Tween ScrollToEnd()
    {
        var (hidden, grid) = (Math.Max(0, _cells.Count - CellsInSight), Get<Grid>()!);
        return Tween.Move(Object, Object.LocalPosition with { X = -hidden * (grid.Cell.X + grid.Gap.X) }, 0.5f);
    }

    private UIInventoryCell Add()
    {
        _cells.Add(PoolManager.UIPool.Spawn<UIInventoryCell>(Object)!);
        Get<Grid>()!.Columns = _cells.Count;
        return _cells[^1];
    }
}
