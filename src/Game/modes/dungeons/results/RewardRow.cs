namespace Tovrin;

/// <summary>Item cells side by side, in a window for five.</summary>
public sealed class RewardRow : Component
{
    private const float SlidingSeconds = 0.5f;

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

    /// <inheritdoc cref="Present(SceneObject)"/>
    public Tween Present() => Present(Object);

    /// <summary>A row that is longer than its window slides until the last cells show.</summary>
    /// <returns>Ends with that, also if the player takes hold of the row meanwhile.</returns>
    public static Tween Present(SceneObject row)
    {
        Layouts.Refresh();
        var view = row.GetAbove<ScrollView>()!;
        view.ScrollTo(view.Most, SlidingSeconds);
        return Tween.Wait(SlidingSeconds, target: row);
    }

    private UIInventoryCell Add()
    {
        _cells.Add(PoolManager.UIPool.Spawn<UIInventoryCell>(Object)!);
        Get<Grid>()!.Columns = _cells.Count;
        return _cells[^1];
    }
}
