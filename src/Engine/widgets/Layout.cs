using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// The rectangle of a widget and its place in the parent. On each axis: two edges stretch it between them, one edge or
/// <see cref="CenterX"/> pins it; without any it is centred. Without a size it is as large as its content. A parent with an
/// <see cref="Arranger"/> places its children itself, unless they stand <see cref="Apart"/>.
/// The layout writes <see cref="SceneObject.Origin"/>; the local position stays free for movements.
/// </summary>
public sealed class Layout : Component
{
    private Length? _left, _top, _right, _bottom, _width, _height;
    private Length _centerX, _centerY;
    private Vector2 _pivot = new(0.5f), _least;
    private Vector2 _most = new(float.PositiveInfinity);
    private float _grow;
    private bool _apart;
    private bool _isStale = true;
    private bool _isPlaced;
    private bool _isMeasured;
    private (Vector2 Basis, Vector2 Room) _measuredFor;
    private Vector2 _measured;

    // Settings

    public Length? Left { get => _left; set => Set(ref _left, value); }

    public Length? Top { get => _top; set => Set(ref _top, value); }

    public Length? Right { get => _right; set => Set(ref _right, value); }

    public Length? Bottom { get => _bottom; set => Set(ref _bottom, value); }

    public Length? Width { get => _width; set => Set(ref _width, value); }

    public Length? Height { get => _height; set => Set(ref _height, value); }

    /// <summary>How far its middle lies from the parent's, where no edge is given.</summary>
    public Length CenterX { get => _centerX; set => Set(ref _centerX, value); }

    public Length CenterY { get => _centerY; set => Set(ref _centerY, value); }

    public float MinWidth { get => _least.X; set => Set(ref _least, _least with { X = value }); }

    public float MinHeight { get => _least.Y; set => Set(ref _least, _least with { Y = value }); }

    public float MaxWidth { get => _most.X; set => Set(ref _most, _most with { X = value }); }

    public float MaxHeight { get => _most.Y; set => Set(ref _most, _most with { Y = value }); }

    /// <summary>The point that scaling and turning keep in place, from (0, 0) top left to (1, 1).</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>Its share of the room that a stack has left over.</summary>
    public float Grow { get => _grow; set => Set(ref _grow, value); }

    /// <summary>The parent's stack or grid leaves it alone: badges, backgrounds.</summary>
    public bool Apart { get => _apart; set => Set(ref _apart, value); }

    /// <summary>Pins all four edges.</summary>
    public void Stretch(float margin = 0)
    {
        (Width, Height) = (null, null);
        (Left, Top, Right, Bottom) = (margin, margin, margin, margin);
    }

    /// <summary>A fixed rectangle in the parent.</summary>
    public void Place(float x, float y, float width, float height)
    {
        (Right, Bottom) = (null, null);
        (Left, Top, Width, Height) = (x, y, width, height);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    // Results

    /// <summary>As the last layout made it; <see cref="Layouts.Refresh"/> brings it up to date.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>As large as its settings and its content ask for, whatever room there is.</summary>
    public Vector2 WantedSize => Measure(Object.Parent?.Layout?.Size ?? Vector2.Zero, new Vector2(float.PositiveInfinity));

    /// <summary>The rectangle in the object's own space, where the pivot is (0, 0).</summary>
    public Box Box => new(-_pivot.X * Size.X, -_pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>The rectangle on the canvas; a turned one gives the box around it.</summary>
    public Box CanvasBox
    {
        get
        {
            var box = Box;
            var place = Object.WorldMatrix;
            Vector2 a = Vector2.Transform(new(box.X, box.Y), place), b = Vector2.Transform(new(box.Right, box.Y), place);
            Vector2 c = Vector2.Transform(new(box.X, box.Bottom), place), d = Vector2.Transform(new(box.Right, box.Bottom), place);
            var least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            var most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            return new Box(least.X, least.Y, most.X - least.X, most.Y - least.Y);
        }
    }

    // Work

    internal bool IsListed;

    /// <summary>It changed while it was switched off, and has its turn when it is seen again.</summary>
    internal bool IsWaiting;

    protected override void OnCreated() => Layouts.Start();

    protected override void OnSwitchedOn()
    {
        if (IsWaiting) Layouts.Add(this);
        IsWaiting = false;
    }

    /// <summary>Its own settings are others: the parent places it anew in the next late step.</summary>
    public void Changed()
    {
        if (!HasObject) return;
        _isMeasured = false;
        _isStale = true;
        if (Object.Parent?.Layout is { } above) above.ContentChanged();
        else Layouts.Add(this);
    }

    /// <summary>Its text, its picture or its children are others. Who has a fixed size keeps that to itself.</summary>
    public void ContentChanged()
    {
        if (!HasObject) return;
        for (var at = this; ; at = at.Object.Parent!.Layout!)
        {
            at._isMeasured = false;
            if (at._isStale && at != this) return;
            at._isStale = true;
            if (!at.IsFixed && at.Object.Parent?.Layout is not null) continue;
            Layouts.Add(at);
            return;
        }
    }

    /// <summary>Nothing inside can change its size.</summary>
    private bool IsFixed => (_width is not null || (_left is not null && _right is not null)) &&
                            (_height is not null || (_top is not null && _bottom is not null));

    /// <summary>Whether a parent decides over it; otherwise it starts from its own settings.</summary>
    internal bool HasParent => Object.Parent?.Layout is not null;

    /// <summary>Lays out what is inside once more, in the same size.</summary>
    internal void RefreshInside()
    {
        if (_isStale && _isPlaced) ArrangeInside(resized: false);
    }

    /// <summary>The size it would like in this room. Shares count from the basis, the parent's inner size.</summary>
    internal Vector2 Measure(Vector2 basis, Vector2 room)
    {
        if (_isMeasured && _measuredFor == (basis, room)) return _measured;
        _measured = Measure(_width?.Of(basis.X), _height?.Of(basis.Y), room);
        (_isMeasured, _measuredFor) = (true, (basis, room));
        return _measured;
    }

    private Vector2 Measure(float? width, float? height, Vector2 room)
    {
        var size = new Vector2(width ?? 0, height ?? 0);
        if (width is null || height is null)
        {
            var most = Vector2.Min(room, _most);
            var content = MeasureContent(new Room(width ?? most.X, height ?? most.Y, width is not null, height is not null));
            size = new Vector2(width ?? content.X, height ?? content.Y);
        }
        return Vector2.Max(_least, Vector2.Min(size, _most));
    }

    private Vector2 MeasureContent(Room room)
    {
        var size = Vector2.Zero;
        var isOwn = false;
        foreach (var component in Object.Components)
        {
            if (component is not IMeasured { } measured || !component.SwitchedOn) continue;
            if (measured.Measure(room) is not { } wanted) continue;
            size = Vector2.Max(size, wanted);
            isOwn = true;
        }
        if (isOwn) return size;
        foreach (var child in Object.Children)
        {
            if (child.Layout is not { } layout || !child.IsSwitchedOn) continue;
            // Who is stretched takes what there is, and asks for its margins only.
            var wanted = layout.Measure(Vector2.Zero, room.Size);
            if (layout._left is not null && layout._right is not null) wanted.X = layout._least.X;
            if (layout._top is not null && layout._bottom is not null) wanted.Y = layout._least.Y;
            wanted.X += (layout._left?.Pixels ?? 0) + (layout._right?.Pixels ?? 0);
            wanted.Y += (layout._top?.Pixels ?? 0) + (layout._bottom?.Pixels ?? 0);
            size = Vector2.Max(size, wanted);
        }
        return size;
    }

    /// <summary>Gives it its rectangle, counted from the parent's top left.</summary>
    internal void Arrange(Vector2 topLeft, Vector2 size)
    {
        var corner = Object.Parent?.Layout is { } above ? new Vector2(above.Box.X, above.Box.Y) : Vector2.Zero;
        Object.Origin = corner + topLeft + (_pivot * size);
        var resized = size != Size;
        if (!resized && !_isStale) return;
        Size = size;
        _isPlaced = true;
        ArrangeInside(resized);
    }

    private void ArrangeInside(bool resized)
    {
        var size = Size;
        _isStale = false;
        var arranger = Object.Get<Arranger>();
        if (arranger is { SwitchedOn: true }) arranger.Arrange(size);
        foreach (var child in Object.Children)
            if (child.IsSwitchedOn && child.Layout is { } layout && (arranger is not { SwitchedOn: true } || layout._apart)) layout.ArrangeIn(size);
        if (!resized) return;
        foreach (var component in Object.Components)
            if (component is IResized listener) listener.OnResized(size);
    }

    /// <summary>Places it in its parent by its own settings.</summary>
    internal void ArrangeIn(Vector2 parent)
    {
        float? left = _left?.Of(parent.X), top = _top?.Of(parent.Y), right = _right?.Of(parent.X), bottom = _bottom?.Of(parent.Y);
        var isWide = left is not null && right is not null;
        var isHigh = top is not null && bottom is not null;
        var between = new Vector2(parent.X - (left ?? 0) - (right ?? 0), parent.Y - (top ?? 0) - (bottom ?? 0));
        var room = parent.X > 0 ? between : new Vector2(float.PositiveInfinity);
        var size = isWide || isHigh
            ? Measure(isWide ? between.X : _width?.Of(parent.X), isHigh ? between.Y : _height?.Of(parent.Y), room)
            : Measure(parent, room);
        Arrange(new Vector2(
            left ?? (right is not null ? parent.X - right.Value - size.X : ((parent.X - size.X) / 2) + _centerX.Of(parent.X)),
            top ?? (bottom is not null ? parent.Y - bottom.Value - size.Y : ((parent.Y - size.Y) / 2) + _centerY.Of(parent.Y))), size);
    }
}

/// <summary>The room that a widget may take. A fixed side is given; the other follows from it.</summary>
public readonly record struct Room(float Width, float Height, bool IsWidthFixed = false, bool IsHeightFixed = false)
{
    public Vector2 Size => new(Width, Height);
}

/// <summary>A component that knows how large its object should be.</summary>
public interface IMeasured
{
    /// <returns>Null when it has no wish.</returns>
    Vector2? Measure(Room room);
}

/// <summary>Hears when the layout gave its object another size.</summary>
public interface IResized
{
    void OnResized(Vector2 size);
}

/// <summary>Lays out what has changed: once in every step, after all late steps.</summary>
public static class Layouts
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public List<Layout> Stale = [];
        public List<Layout> Other = [];
        public bool IsStarted;
    }

    internal static void Start()
    {
        if (Now.Value.IsStarted) return;
        Now.Value.IsStarted = true;
        Frame.AddLate(Refresh);
    }

    internal static void Add(Layout layout)
    {
        if (layout.IsListed) return;
        layout.IsListed = true;
        Now.Value.Stale.Add(layout);
    }

    /// <summary>At once, for who needs the new sizes within this step.</summary>
    public static void Refresh()
    {
        var now = Now.Value;
        // A widget may change another while it is laid out: a few rounds settle that.
        for (var round = 0; round < 8 && now.Stale.Count > 0; round++)
        {
            (now.Stale, now.Other) = (now.Other, now.Stale);
            var stale = now.Other;
            foreach (var layout in stale) layout.IsListed = false;
            // Trees first: what they reach is done by then.
            foreach (var layout in stale)
                if (!layout.IsDestroyed && layout.Object.IsActive && !layout.HasParent) Arrange(layout);
            foreach (var layout in stale)
            {
                if (layout.IsDestroyed || !layout.HasParent) continue;
                if (layout.Object.IsActive) Arrange(layout);
                else layout.IsWaiting = true;
            }
            stale.Clear();
        }
    }

    private static void Arrange(Layout layout)
    {
        try
        {
            if (layout.HasParent) layout.RefreshInside();
            else layout.ArrangeIn(Vector2.Zero);
        }
        catch (Exception error)
        {
            Faults.Report(error, $"Layout of {layout.Name}");
        }
    }
}
