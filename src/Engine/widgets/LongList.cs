using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Any number of rows in a <see cref="ScrollView"/>, of which only the visible ones exist: a row that leaves the view is used
/// for one that enters it. Set <see cref="Show"/>, then <see cref="Count"/>. With <see cref="Columns"/> it is a grid.
/// </summary>
public sealed class LongList : Component, IResized
{
    private readonly Dictionary<int, SceneObject> _shown = [];
    private readonly Stack<SceneObject> _spare = new();
    private readonly List<int> _gone = [];
    private float[] _starts = [0];
    private int _count;
    private bool _hasBegun;
    private (int First, int End) _range;

    public ScrollView View { get; set; } = null!;

    /// <summary>What rows are copied from; it is hidden itself.</summary>
    public SceneObject Pattern { get; set; } = null!;

    public int Columns { get; set; } = 1;

    public Vector2 Gap { get; set; } = new(8);

    public Margins Padding { get; set; }

    /// <summary>Fills a row with the entry of this index.</summary>
    [ByCode]
    public Action<SceneObject, int>? Show { get; set; }

    /// <summary>Told once for each new row.</summary>
    [ByCode]
    public Action<SceneObject>? Made { get; set; }

    /// <summary>Told when a row leaves the view.</summary>
    [ByCode]
    public Action<SceneObject>? Left { get; set; }

    /// <summary>The length of an entry, where they differ; only with one column.</summary>
    [ByCode]
    public Func<int, float>? LengthOf { get; set; }

    /// <summary>Setting it shows all rows anew and keeps the place, as far as there is still content.</summary>
    public int Count
    {
        get => _count;
        set
        {
            _count = Math.Max(0, value);
            Reload();
        }
    }

    public int FirstVisible => _range.First;

    /// <summary>The row that shows an entry, or null while that is out of view.</summary>
    public SceneObject? RowAt(int index) => _shown.GetValueOrDefault(index);

    public IEnumerable<(int Index, SceneObject Row)> Rows => _shown.Select(pair => (pair.Key, pair.Value));

    /// <summary>Sizes, count or entries are others: all rows are filled anew.</summary>
    public void Reload()
    {
        if (!HasObject || Show is null) return;
        Begin();
        Measure();
        foreach (var index in _shown.Keys.ToArray()) Drop(index);
        Follow();
    }

    /// <summary>Fills the visible rows anew, in place.</summary>
    public void RefreshRows()
    {
        foreach (var (index, row) in _shown.ToArray()) Show?.Invoke(row, index);
    }

    /// <summary>Brings an entry to a place in the view: 0 = its start, 0.5 = the middle, 1 = its end.</summary>
    public void ScrollTo(int index, float seconds = 0, Action? end = null, float place = 0)
    {
        if (_count == 0)
        {
            end?.Invoke();
            return;
        }
        var line = Math.Clamp(index, 0, _count - 1) / Columns;
        var (start, length) = (_starts[line], _starts[line + 1] - _starts[line] - Along(Gap));
        var offset = start - ((Along(View.ViewSize) - length) * place);
        View.ScrollTo(Turn(offset, 0), seconds, end);
    }

    private bool IsAcross => View.IsHorizontal;

    private float Along(Vector2 size) => IsAcross ? size.X : size.Y;

    private Vector2 Turn(float along, float across) => IsAcross ? new Vector2(along, across) : new Vector2(across, along);

    private int Lines => (_count + Columns - 1) / Columns;

    protected override void OnCreated() => Begin();

    /// <summary>A view above may fill the list while it is created itself: before the list's own turn.</summary>
    private void Begin()
    {
        if (_hasBegun) return;
        _hasBegun = true;
        Pattern.SetActive(false);
        View.Scrolled += Follow;
    }

    void IResized.OnResized(Vector2 size) => Follow();

    private void Measure()
    {
        var layout = Pattern.Layout!;
        var usual = Along(layout.Measure(View.ViewSize, View.ViewSize));
        Array.Resize(ref _starts, Lines + 1);
        _starts[0] = IsAcross ? Padding.Left : Padding.Top;
        for (var line = 0; line < Lines; line++)
            _starts[line + 1] = _starts[line] + (LengthOf is not null && Columns == 1 ? LengthOf(line) : usual) + Along(Gap);
        var whole = _starts[Lines] - (Lines > 0 ? Along(Gap) : 0) + (IsAcross ? Padding.Right : Padding.Bottom);
        if (IsAcross) View.Content.Width = whole;
        else View.Content.Height = whole;
        Layouts.Refresh();
        if (View.Offset != Vector2.Clamp(View.Offset, Vector2.Zero, View.Most)) View.Offset = View.Offset;
    }

    /// <summary>The line at this distance from the start.</summary>
    private int LineAt(float place)
    {
        var found = Array.BinarySearch(_starts, 0, Lines + 1, place);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Lines);
    }

    private void Follow()
    {
        if (Show is null || !HasObject) return;
        var from = Along(View.Offset);
        var first = LineAt(from) * Columns;
        var end = _count == 0 ? 0 : Math.Min(_count, (LineAt(from + Along(View.ViewSize) - 0.01f) + 1) * Columns);
        _range = (first, end);
        _gone.Clear();
        foreach (var index in _shown.Keys)
            if (index < first || index >= end) _gone.Add(index);
        foreach (var index in _gone) Drop(index);
        for (var index = first; index < end; index++)
            if (!_shown.ContainsKey(index)) Enter(index);
        // Only what nobody needed is switched off.
        foreach (var row in _spare)
            if (row.IsSwitchedOn) row.SetActive(false);
    }

    private void Drop(int index)
    {
        var row = _shown[index];
        _shown.Remove(index);
        _spare.Push(row);
        Left?.Invoke(row);
    }

    private void Enter(int index)
    {
        if (!_spare.TryPop(out var row))
        {
            row = Prefab.Copy(Pattern, View.Content.Object);
            var layout = row.Layout!;
            (layout.Left, layout.Top) = (0, 0);
            (layout.Bottom, layout.Apart) = (null, true);
            if (Columns > 1 || IsAcross) layout.Right = null;
            row.SetActive(true);
            Made?.Invoke(row);
        }
        var (line, column) = (index / Columns, index % Columns);
        var pattern = Pattern.Layout!.Measure(View.ViewSize, View.ViewSize);
        var across = IsAcross ? pattern.Y + Gap.Y : pattern.X + Gap.X;
        // Moving it costs no new layout.
        row.LocalPosition = Turn(_starts[line], (IsAcross ? Padding.Top : Padding.Left) + (column * across));
        row.SetActive(true);
        _shown[index] = row;
        if (LengthOf is not null && Columns == 1)
        {
            if (IsAcross) row.Layout!.Width = LengthOf(index);
            else row.Layout!.Height = LengthOf(index);
        }
        Show!(row, index);
    }
}
