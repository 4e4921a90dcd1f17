namespace Tovrin;

/// <summary>Item cells side by side, in a window for five.</summary>
public sealed class RewardRow : Component
{
    private const float PassingSeconds = 0.5f;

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

    /// <inheritdoc cref="Present(SceneObject, IEnumerable{RESOURCE_TYPE})"/>
    public Tween Present() => Present(Object);

    /// <summary>A row that is longer than its window passes by to its end, and comes to rest where the best find is seen: of equals the last, since resources lie at the end.</summary>
    /// <param name="sought">What one went there for: it counts more than any grade.</param>
    /// <returns>Ends when the last cells have shown, also if the player takes hold of the row meanwhile.</returns>
    public static Tween Present(SceneObject row, params IEnumerable<RESOURCE_TYPE> sought)
    {
        Layouts.Refresh();
        var (view, grid) = (row.GetAbove<ScrollView>()!, row.Get<Grid>()!);
        var best = row.GetAllBelow<UIInventoryCell>(alsoInactive: false).Index().OrderBy(cell => (sought.Contains(cell.Item.resourceType), cell.Item.Grade)).LastOrDefault().Index;
        view.ScrollTo(view.Most, PassingSeconds, () => view.ScrollTo(new Vector2(best * (grid.Cell.X + grid.Gap.X), 0), PassingSeconds));
        return Tween.Wait(PassingSeconds, target: row);
    }

    private UIInventoryCell Add()
    {
        _cells.Add(PoolManager.UIPool.Spawn<UIInventoryCell>(Object)!);
        Get<Grid>()!.Columns = _cells.Count;
        return _cells[^1];
    }
}
