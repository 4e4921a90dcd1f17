using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// The flat ground, painted once into square pictures at the size it is seen at. What comes into view is painted a little earlier;
/// changed cells, and the finer pictures after a zoom, follow one by one, so that no frame paints a whole screen.
/// </summary>
internal sealed class GroundPages(ScreenPainter painter, GroundBrush brush) : IDisposable
{
    private const int Side = 500;

    /// <summary>So many pixels beyond the view are painted already: half a second's way of a fast party.</summary>
    private const int Ahead = 128;

    private const int RestingPictures = 12;

    /// <summary>How many are painted anew at once when tiles have come that they lacked.</summary>
    private const int FinishedAtOnce = 3;

    private RenderTarget?[] _targets = [];
    private (Grid Grid, int X, int Y)?[] _shown = [];
    private long[] _used = [];
    private Grid _grid = new(0);

    /// <summary>Takes over as soon as it covers the view.</summary>
    private Grid? _next;

    private long _picture;
    private float _seenScale;
    private int _restedFor;

    /// <param name="scale">Pixels of a page for one world unit.</param>
    private sealed class Grid(float scale)
    {
        public readonly Dictionary<(int X, int Y), int> Pages = [];

        /// <summary>Still good enough to be shown.</summary>
        public readonly HashSet<(int X, int Y)> Outdated = [];

        /// <summary>Painted while some of their tiles were on their way, and how many pages had come by then.</summary>
        public readonly Dictionary<(int X, int Y), long> Unfinished = [];

        public float Scale => scale;

        public float Size => Side / scale;

        public IEnumerable<(int X, int Y)> In(Box part)
        {
            for (var y = (int)MathF.Floor(part.Y / Size); y * Size < part.Bottom; y++)
                for (var x = (int)MathF.Floor(part.X / Size); x * Size < part.Right; x++)
                    yield return (x, y);
        }

        public void Forget()
        {
            Pages.Clear();
            Outdated.Clear();
            Unfinished.Clear();
        }

        public void Forget((int X, int Y) place, int page)
        {
            if (!Pages.TryGetValue(place, out var still) || still != page) return;
            Pages.Remove(place);
            Outdated.Remove(place);
            Unfinished.Remove(place);
        }
    }

    /// <param name="visible">Counted from the map's origin, as the painter's space.</param>
    public void Draw(Box visible)
    {
        _picture++;
        Adapt(visible);
        var size = _grid.Size;
        var (hasPainted, isWhole) = (false, true);
        foreach (var place in _grid.In(visible))
        {
            if (Find(_grid, place) is not { } page || (painter.WaitsForPages && (_grid.Outdated.Contains(place) || _grid.Unfinished.ContainsKey(place))))
            {
                page = Paint(_grid, place);
                hasPainted = true;
            }
            isWhole &= !_grid.Unfinished.ContainsKey(place);
            painter.Stretch(_targets[page]!.Sprite, Matrix3x2.Identity, new Box(place.X * size, (place.Y + 1) * size, size, -size), Color.White);
        }
        if (!isWhole) painter.Pages.NoteMiss();
        if (!hasPainted) PaintOneMore(visible);
    }

    public void Forget()
    {
        _grid.Forget();
        _next = null;
    }

    /// <summary>The pages that a changed cell may touch.</summary>
    public void Forget(Vector2 place)
    {
        _next = null;
        if (_grid.Scale <= 0) return;
        foreach (var page in _grid.In(new Box(place.X - 3, place.Y - 3, 6, 6)))
            if (_grid.Pages.ContainsKey(page)) _grid.Outdated.Add(page);
    }

    private void Adapt(Box visible)
    {
        var scale = painter.WorldScale;
        _restedFor = scale == _seenScale ? _restedFor + 1 : 0;
        _seenScale = scale;
        if (!painter.IsInTarget) MakeRoom(visible, scale);
        var ratio = _grid.Scale == 0 ? 0 : scale / _grid.Scale;
        // A small copy of the view, as for the blur behind popups, takes the pictures that are there.
        var isGood = ratio is > 0 and < 1.3f && (ratio > .4f || painter.IsInTarget);
        if (!isGood || _grid.In(visible).Count() > _targets.Length)
        {
            MakeRoom(visible, scale);
            (_grid, _next) = (new Grid(scale), null);
        }
        else if (ratio == 1 || _restedFor == 0) _next = null;
        else if (_restedFor > RestingPictures && !painter.IsInTarget)
        {
            if (painter.WaitsForPages) _grid = new Grid(scale);
            else _next ??= new Grid(scale);
        }
    }

    /// <summary>For the view with what lies ahead, and once more for the pictures that follow a zoom. A window that grows needs more.</summary>
    private void MakeRoom(Box visible, float scale)
    {
        var needed = Touched(Ahead * 2) + Touched(0);
        if (needed <= _targets.Length) return;
        Array.Resize(ref _targets, needed);
        Array.Resize(ref _shown, needed);
        Array.Resize(ref _used, needed);

        int Touched(int more) => (((int)((visible.Width * scale) + more) / Side) + 2) * (((int)((visible.Height * scale) + more) / Side) + 2);
    }

    private int? Find(Grid grid, (int X, int Y) place)
    {
        if (!grid.Pages.TryGetValue(place, out var page)) return null;
        _used[page] = _picture;
        return page;
    }

    /// <summary>What is seen comes first, then what will be.</summary>
    private void PaintOneMore(Box visible)
    {
        if (_grid.Outdated.Count > 0)
            foreach (var place in _grid.In(visible))
                if (_grid.Outdated.Contains(place))
                {
                    Paint(_grid, place);
                    Redraw.Ask();
                    return;
                }
        var finished = 0;
        if (_grid.Unfinished.Count > 0)
            foreach (var place in _grid.In(visible))
                if (_grid.Unfinished.TryGetValue(place, out var arrivals) && arrivals < painter.Pages.Arrivals && finished++ < FinishedAtOnce) Paint(_grid, place);
        if (finished > 0) return;
        if (_next is { } next && !painter.IsInTarget)
        {
            Redraw.Ask();
            foreach (var place in next.In(visible))
                if (Find(next, place) is null)
                {
                    Paint(next, place);
                    return;
                }
            (_grid, _next) = (next, null);
            return;
        }
        var ahead = Ahead / _grid.Scale;
        foreach (var place in _grid.In(new Box(visible.X - ahead, visible.Y - ahead, visible.Width + (2 * ahead), visible.Height + (2 * ahead))))
            if (Find(_grid, place) is null)
            {
                Paint(_grid, place);
                return;
            }
    }

    private int Paint(Grid grid, (int X, int Y) place)
    {
        if (!grid.Pages.TryGetValue(place, out var page))
        {
            for (var i = 1; i < _used.Length; i++)
                if (_used[i] < _used[page]) page = i;
            if (_shown[page] is var (owner, x, y)) owner.Forget((x, y), page);
            _shown[page] = (grid, place.X, place.Y);
            grid.Pages[place] = page;
        }
        _used[page] = _picture;
        var (size, misses) = (grid.Size, painter.Pages.Misses);
        painter.BeginTarget(_targets[page] ??= new RenderTarget(painter, Side, Side));
        painter.PushWorld(new Matrix3x2(grid.Scale, 0, 0, -grid.Scale, -place.X * Side, (place.Y + 1) * Side));
        brush.Paint(painter, new Box(place.X * size, place.Y * size, size, size));
        painter.PopWorld();
        painter.EndTarget();
        grid.Outdated.Remove(place);
        if (painter.Pages.Misses == misses) grid.Unfinished.Remove(place);
        else grid.Unfinished[place] = painter.Pages.Arrivals;
        return page;
    }

    public void Dispose()
    {
        foreach (var target in _targets) target?.Dispose();
    }
}
