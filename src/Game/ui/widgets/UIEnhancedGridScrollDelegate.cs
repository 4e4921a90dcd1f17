namespace Tovrin;

/// <summary>Makes a grid of a <see cref="LongList"/> whose rows hold several cells each: it maps the data to rows and cells.</summary>
/// <typeparam name="T1">The row.</typeparam>
/// <typeparam name="T2">The cell.</typeparam>
public abstract class UIEnhancedGridScrollDelegate<T1, T2>(T1 rowTemplate, UIEnhancedGridScrollDelegate<T1, T2>.SetCellDelegate setCellDelegate)
    where T1 : UIEnhancedScrollerRowView<T2>
    where T2 : Component
{
    private float _cacheHeight = -1;

    public delegate void SetCellDelegate(T2 cell, int dataIndex);

    /// <summary>Shows the data in this list, whose pattern is the row template; call it again when the data is other.</summary>
    public void Reload(LongList scroller)
    {
        scroller.Made = row => HandleInstantiatedInitCellView(scroller, row);
        scroller.LengthOf = dataIndex => GetCellViewSize(scroller, dataIndex);
        scroller.Show = (row, dataIndex) => GetCellView(row.Get<T1>()!, dataIndex);
        scroller.Count = GetNumberOfCells(scroller);
    }

    /// <summary>The number of rows.</summary>
    public virtual int GetNumberOfCells(LongList scroller) => (GetTotalDataCount() + GetCellCountInRow() - 1) / GetCellCountInRow();

    /// <summary>All rows are as high as a full one, which is measured once.</summary>
    public virtual float GetCellViewSize(LongList scroller, int dataIndex)
    {
        if (_cacheHeight < 0) RefreshHeightCache(scroller);
        return _cacheHeight;
    }

    /// <summary>Fills a row that the list has made or used before.</summary>
    public virtual T1 GetCellView(T1 row, int dataIndex)
    {
        var first = dataIndex * GetCellCountInRow();
        var showCount = Math.Min(GetCellCountInRow(), GetTotalDataCount() - first);
        row.RefreshCellActive(showCount);
        for (var i = 0; i < showCount; i++) setCellDelegate(row.GetCell(i), first + i);
        return row;
    }

    public abstract int GetCellCountInRow();

    public abstract int GetTotalDataCount();

    /// <summary>Gives a new row its cells.</summary>
    public abstract void OnInstantiated(T1 rowCellView);

    public void HandleInstantiatedInitCellView(LongList scroller, SceneObject rowCellView) => OnInstantiated(rowCellView.Get<T1>()!);

    /// <summary>Measures a row of its own, so that none that is shown changes.</summary>
    public void RefreshHeightCache(LongList scroller)
    {
        var row = Prefab.Copy(rowTemplate, scroller.Object);
        row.Object.SetActive(true);
        OnInstantiated(row);
        row.RefreshCellActive(GetCellCountInRow());
        row.ForceLayoutRecalculate();
        _cacheHeight = row.GetCellViewHeightSize();
        row.OnExit();
        row.Object.DestroyNow();
    }
}
