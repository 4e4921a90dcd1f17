using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Children in a row or, by default, in a column.</summary>
public sealed class Stack : Arranger
{
    private bool _isRow, _isReversed;
    private float _gap;
    private Side _align, _across;

    /// <summary>From left to right instead of from top to bottom.</summary>
    public bool IsRow { get => _isRow; set => Set(ref _isRow, value); }

    public bool IsReversed { get => _isReversed; set => Set(ref _isReversed, value); }

    public float Gap { get => _gap; set => Set(ref _gap, value); }

    /// <summary>Where the row stands when there is room left; Stretch spreads the gaps.</summary>
    public Side Align { get => _align; set => Set(ref _align, value); }

    /// <summary>The same for each child across the row; Stretch gives all the full width.</summary>
    public Side Across { get => _across; set => Set(ref _across, value); }

    // Along the stack is X here, across it is Y; a column swaps them on the way in and out.
    private Vector2 Turn(Vector2 size) => _isRow ? size : new Vector2(size.Y, size.X);

    public override Vector2? Measure(Room room)
    {
        var inner = room.Size - Padding.Size;
        float along = 0, across = 0;
        var count = 0;
        foreach (var child in Row())
        {
            var wanted = Turn(Wanted(child, inner));
            along += wanted.X;
            across = MathF.Max(across, wanted.Y);
            count++;
        }
        return Turn(new Vector2(along + (MathF.Max(0, count - 1) * _gap), across)) + Padding.Size;
    }

    private Vector2 Wanted(Layout child, Vector2 inner)
    {
        var room = _isRow ? new Vector2(float.PositiveInfinity, inner.Y) : new Vector2(inner.X, float.PositiveInfinity);
        return child.Measure(new Vector2(Finite(inner.X), Finite(inner.Y)), room);
    }

    private bool Shrinks(Layout child) => _isRow && child.Get<Label>() is { CanShrink: true };

    private static float Finite(float length) => float.IsFinite(length) ? length : 0;

    protected internal override void Arrange(Vector2 size)
    {
        var inner = size - Padding.Size;
        float used = 0, grow = 0, texts = 0;
        var count = 0;
        foreach (var child in Row())
        {
            var length = Turn(Wanted(child, inner)).X;
            used += length;
            grow += child.Grow;
            if (Shrinks(child)) texts += length;
            count++;
        }
        if (count == 0) return;
        var room = Turn(inner);
        var rest = room.X - used - ((count - 1) * _gap);
        var gap = _gap;
        var at = 0f;
        var shrink = rest < 0 && texts > 0 ? MathF.Max(0.2f, (texts + rest) / texts) : 1;
        if (shrink < 1) (rest, grow) = (0, 0);
        if (grow == 0)
        {
            if (_align == Side.Stretch && count > 1 && rest > 0) gap += rest / (count - 1);
            else if (_align is Side.Middle) at = rest / 2;
            else if (_align == Side.End) at = rest;
        }
        foreach (var child in _isReversed ? Row().Reverse() : Row())
        {
            var own = Turn(Wanted(child, inner));
            if (shrink < 1 && Shrinks(child)) own.X *= shrink;
            if (grow > 0) own.X = MathF.Max(0, own.X + (rest * child.Grow / grow));
            if (_across == Side.Stretch) own.Y = room.Y;
            var aside = _across switch { Side.Middle => (room.Y - own.Y) / 2, Side.End => room.Y - own.Y, _ => 0 };
            child.Arrange(new Vector2(Padding.Left, Padding.Top) + Turn(new Vector2(at, aside)), Turn(own));
            at += own.X + gap;
        }
    }
}
