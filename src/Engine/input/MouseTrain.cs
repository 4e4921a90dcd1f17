using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A button of the mouse goes down or up.</summary>
public readonly record struct MouseChange(bool IsRight, bool IsDown, Vector2 Place);

/// <summary>
/// What the mouse's buttons did between two pictures. Each step sees one change, in its order and at its place: a click counts however short it
/// was, and wherever the pointer is by the next picture.
/// </summary>
public sealed class MouseTrain
{
    private readonly Queue<MouseChange> _coming = new();
    private Vector2 _seenAt = new(-1);
    private (bool Left, bool Right) _end;
    private bool _differed;

    public Vector2 Place { get; private set; } = new(-1);

    public bool IsDown { get; private set; }

    public bool IsRightDown { get; private set; }

    public void Note(MouseChange change)
    {
        _coming.Enqueue(change);
        _end = change.IsRight ? (_end.Left, change.IsDown) : (change.IsDown, _end.Right);
    }

    /// <summary>What is so at the moment of a picture.</summary>
    /// <param name="areChangesNoted">Then only what still differs at the next picture has been missed: one of the two may be a little behind.</param>
    public void See(Vector2 place, bool isDown, bool isRightDown, bool areChangesNoted)
    {
        var differs = (isDown, isRightDown) != _end;
        if (differs && (_differed || !areChangesNoted))
        {
            if (isDown != _end.Left) Note(new MouseChange(false, isDown, PlaceOf(isDown)));
            if (isRightDown != _end.Right) Note(new MouseChange(true, isRightDown, PlaceOf(isRightDown)));
        }
        (_seenAt, _differed) = (place, differs);

        // It was let go where it was last seen down, not where the pointer has got to since.
        Vector2 PlaceOf(bool goesDown) => goesDown ? place : _seenAt;
    }

    public void Step()
    {
        Place = _seenAt;
        if (!_coming.TryDequeue(out var change)) return;
        Place = change.Place;
        if (change.IsRight) IsRightDown = change.IsDown;
        else IsDown = change.IsDown;
    }
}
