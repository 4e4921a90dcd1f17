using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// The flat ground, painted once into square pictures at the size it is seen at. Moving the camera paints only what
/// comes into view; zooming stretches the pictures until it comes to rest.
/// </summary>
internal sealed class GroundPages(ScreenPainter painter, GroundBrush brush) : IDisposable
{
    private const int Side = 512;
    private const int Most = 48;
    private const int RestingPictures = 12;
    private readonly PageStack _stack = new(painter.Gl, Side, Side, Most);
    private readonly RenderTarget?[] _targets = new RenderTarget?[Most];
    private readonly Dictionary<(int X, int Y), int> _pages = [];
    private readonly (int X, int Y)?[] _shown = new (int X, int Y)?[Most];
    private readonly long[] _used = new long[Most];
    private long _picture;
    private float _scale; // pixels of a page for one world unit
    private float _seenScale;
    private int _restedFor;

    /// <param name="visible">Counted from the map's origin, as the painter's space.</param>
    public void Draw(Box visible)
    {
        _picture++;
        Adapt(visible);
        var size = Side / _scale;
        for (var y = (int)MathF.Floor(visible.Y / size); y * size < visible.Bottom; y++)
            for (var x = (int)MathF.Floor(visible.X / size); x * size < visible.Right; x++)
            {
                var page = PageOf(x, y, size);
                painter.Stretch(_targets[page]!.Sprite, Matrix3x2.Identity, new Box(x * size, (y + 1) * size, size, -size), Color.White);
            }
    }

    public void Forget() => _pages.Clear();

    /// <summary>The pages that a changed cell may touch.</summary>
    public void Forget(Vector2 place)
    {
        if (_scale <= 0) return;
        var size = Side / _scale;
        for (var y = (int)MathF.Floor((place.Y - 3) / size); y <= (int)MathF.Floor((place.Y + 3) / size); y++)
            for (var x = (int)MathF.Floor((place.X - 3) / size); x <= (int)MathF.Floor((place.X + 3) / size); x++)
                _pages.Remove((x, y));
    }

    private void Adapt(Box visible)
    {
        var scale = painter.WorldScale;
        _restedFor = scale == _seenScale ? _restedFor + 1 : 0;
        _seenScale = scale;
        var ratio = _scale == 0 ? 0 : scale / _scale;
        var size = Side / MathF.Max(_scale, .001f);
        var needed = ((visible.Width / size) + 1) * ((visible.Height / size) + 1);
        var rested = _restedFor > RestingPictures && ratio != 1 && !painter.IsInTarget;
        if (ratio is > .4f and < 1.3f && needed <= Most && !rested) return;
        _scale = scale;
        Forget();
    }

    private int PageOf(int x, int y, float size)
    {
        if (_pages.TryGetValue((x, y), out var page))
        {
            _used[page] = _picture;
            return page;
        }
        page = 0;
        for (var i = 1; i < Most; i++)
            if (_used[i] < _used[page]) page = i;
        if (_shown[page] is { } old && _pages.TryGetValue(old, out var still) && still == page) _pages.Remove(old);
        _shown[page] = (x, y);
        _used[page] = _picture;
        var misses = painter.Pages.Misses;
        painter.BeginTarget(_targets[page] ??= new RenderTarget(painter, _stack, page));
        painter.PushWorld(new Matrix3x2(_scale, 0, 0, -_scale, -x * Side, (y + 1) * Side));
        brush.Paint(painter, new Box(x * size, y * size, size, size));
        painter.PopWorld();
        painter.EndTarget();
        // While tiles are still on their way it is painted anew for each picture.
        if (painter.Pages.Misses == misses) _pages[(x, y)] = page;
        return page;
    }

    public void Dispose()
    {
        foreach (var target in _targets) target?.Dispose();
        _stack.Dispose();
    }
}
