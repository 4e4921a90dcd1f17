namespace Tovrin;

/// <summary>One row of a scrolling grid, with a fixed number of cells.</summary>
public abstract class UIEnhancedScrollerRowView<T> : Component where T : Component
{
    private readonly List<T> _cells = [];
    private Stack _layoutGroup = null!;

    /// <summary>Adds copies of a cell until the row has so many.</summary>
    public void InitialCellCount(int cellCount, T originalCell) => InitialCellCount(cellCount, parent => Prefab.Copy(originalCell, parent));

    /// <summary>The other cells keep their places and show nothing.</summary>
    public void RefreshCellActive(int showCount)
    {
        for (var i = 0; i < _cells.Count; i++) ChangeChildRootActive(i, i < showCount);
    }

    public T GetCell(int i) => _cells[_layoutGroup.IsReversed ? _cells.Count - 1 - i : i];

    public void ForceLayoutRecalculate() => Layouts.Refresh();

    public float GetCellViewHeightSize() => _layoutGroup.Object.Layout!.WantedSize.Y;

    public virtual void OnExit() => _cells.Clear();

    /// <param name="cellCount">A row that has enough stays as it is.</param>
    /// <param name="instantiateFunc">Makes one cell under this parent.</param>
    protected void InitialCellCount(int cellCount, Func<SceneObject, T> instantiateFunc)
    {
        while (_cells.Count < cellCount)
        {
            var cell = instantiateFunc(_layoutGroup.Object);
            cell.Object.SetActive(true);
            _cells.Add(cell);
        }
    }

    protected void ChangeChildRootActive(int index, bool active)
    {
        foreach (var child in GetCell(index).Object.Children) child.SetActive(active);
    }
}
