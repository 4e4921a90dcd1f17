using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Walks its object over the grid. It looks for a way, follows its corners, and steps aside for other walkers; it never enters
/// what is blocked, except where no grid lies.
/// </summary>
public sealed class Walker : Component
{
    /// <summary>Figures are wider than the feet that find the way.</summary>
    public const float ElbowRoom = 2.45f;

    /// <summary>Of a wall or a cover, in world units, where a way seems straight.</summary>
    private const float WidestCut = 0.25f;

    private static readonly Vector2[] Sides = [WalkGrid.Rising, -WalkGrid.Rising, WalkGrid.Falling, -WalkGrid.Falling];

    internal readonly List<Vector2> Way = [];
    private int _corner;
    private int _gridChanges;
    private float _stuck;
    private float _nearest = float.MaxValue;
    private float _heldUp;

    /// <summary>World units a second.</summary>
    public float Speed { get; set; } = 2;

    /// <summary>With 0 it takes no room, and minds nobody.</summary>
    public float Radius { get; set; } = 0.35f;

    /// <summary>How near to the goal it stops.</summary>
    public float StopDistance { get; set; } = 0.05f;

    /// <summary>Who has the lower number stands his ground, and the other gives way.</summary>
    public int Priority { get; set; } = 50;

    /// <summary>Two who fight keep more room between them. A party at rest could never settle with that much.</summary>
    public bool IsFighting { get; set; }

    /// <summary>It doesn't step onto what the grid calls covered.</summary>
    public bool KeepsOffCover { get; set; }

    /// <summary>It touched another walker in its last step.</summary>
    public bool IsCrowded { get; internal set; }

    /// <summary>Somebody stands in it.</summary>
    internal bool IsTrodden;

    /// <summary>Its place in the crowd's order, and where it stood when that was made.</summary>
    internal int Rank;

    internal Vector2 Seen;

    public Vector2 Goal { get; private set; }

    public bool IsWalking { get; private set; }

    /// <summary>Where it moved in its last step, in units a second.</summary>
    public Vector2 Velocity { get; private set; }

    internal bool IsAsking { get; private set; }

    public void GoTo(Vector2 goal)
    {
        var isSame = IsSame(goal);
        if (IsWalking && isSame) return;
        if (!isSame) TryAgain();
        Goal = goal;
        IsWalking = true;
        _stuck = 0;
        if (IsAsking) return;
        IsAsking = true;
        Ways.Ask(this);
    }

    /// <summary>Others stand at this place, which was its last goal: among them it came no nearer for a while.</summary>
    public bool IsKeptFrom(Vector2 place) => _heldUp > 0.5f && IsSame(place);

    /// <summary>Forgets who stood in its way.</summary>
    public void TryAgain() => (_nearest, _heldUp) = (float.MaxValue, 0);

    private bool IsSame(Vector2 goal) => Vector2.DistanceSquared(goal, Goal) < 0.01f;

    public void Stop()
    {
        IsWalking = false;
        IsAsking = false;
        Way.Clear();
        Velocity = Vector2.Zero;
    }

    /// <summary>Puts it there at once, on the nearest free spot.</summary>
    public void Warp(Vector2 place)
    {
        Stop();
        Object.Position = Ways.GridAt(place)?.NearestFree(place) ?? place;
    }

    /// <summary>One step in a direction, sliding along what is blocked: for a player at the wheel.</summary>
    public void Slide(Vector2 move)
    {
        var place = Object.Position;
        var grid = Ways.GridAt(place);
        if (grid is null) Object.Position = place + move;
        // Who has got into a wall comes out first: a crowd would keep him in there, where nobody sees or hits him.
        else if (!grid.IsFree(place)) Object.Position = place + (grid.NearestFree(place, cells: 2) is { } free ? (free - place).Direction() * move.Length() : move);
        else if (MayStep(grid, place, move)) Object.Position = place + move;
        else if (MayStep(grid, place, new Vector2(move.X, 0))) Object.Position = place + new Vector2(move.X, 0);
        else if (MayStep(grid, place, new Vector2(0, move.Y))) Object.Position = place + new Vector2(0, move.Y);
    }

    private bool MayStep(WalkGrid grid, Vector2 place, Vector2 step) => grid.IsStep(place, place + step) && !(KeepsOffCover && grid.EntersCover(place, place + step));

    /// <summary>A step into a wall goes on along it: for who is pushed with his back to one, and for a way that cuts its corner.</summary>
    private void SlideAlongWall(Vector2 push)
    {
        var place = Object.Position;
        var (rising, falling) = (Vector2.Dot(push, WalkGrid.Rising), Vector2.Dot(push, WalkGrid.Falling));
        var (first, second) = (WalkGrid.Rising * rising, WalkGrid.Falling * falling);
        if (MathF.Abs(rising) < MathF.Abs(falling)) (first, second) = (second, first);
        Slide(first);
        if (Object.Position == place) Slide(second);
    }

    /// <summary>A way may cut a corner by less than the grid can tell, of a wall or a cover. That corner is near, but not always on the side to which the step leans.</summary>
    private void RoundCorner(Vector2 place, Vector2 move)
    {
        // Whoever is frozen stands still by himself.
        if (move == Vector2.Zero || Ways.GridAt(place) is not { } grid || MayStep(grid, place, move)) return;
        var (isWall, slid) = (!grid.IsStep(place, place + move), Object.Position);
        Object.Position = place;
        var (step, ahead) = (move.Length(), move.Direction() * WidestCut);
        var sides = Sides.OrderByDescending(side => Vector2.Dot(side, move)).ToArray();
        // A slow one looks no closer than this: it would look for ever.
        var gap = MathF.Max(step, WidestCut / 8);
        for (var aside = gap; aside < WidestCut + gap; aside += gap)
        {
            foreach (var side in sides)
            {
                var corner = place + (side * aside);
                // A step back from the broad side of a cover always opens a little of the way: he would tremble there.
                if (!grid.IsStraight(place, corner, KeepsOffCover) || !grid.IsStraight(corner, isWall ? corner + ahead : Way[_corner], KeepsOffCover)) continue;
                Slide(side * step);
                return;
            }
        }
        if (isWall) SlideAlongWall(move);
        else Object.Position = slid;
    }

    internal void TakeStraightWay()
    {
        Way.Clear();
        Way.Add(Goal);
    }

    internal void Begin()
    {
        IsAsking = false;
        _corner = 0;
        _gridChanges = Ways.GridAt(Object.Position)?.Changes ?? 0;
        if (Way.Count == 0) Stop();
    }

    protected override void OnSwitchedOn() => Crowd.Add(this);

    protected override void OnSwitchedOff()
    {
        Stop();
        Crowd.Remove(this);
    }

    protected internal override void OnPhysicsStep()
    {
        var place = Object.Position;
        if (!IsWalking || Way.Count == 0)
        {
            Velocity = Vector2.Zero;
            var push = Crowd.Steer(this, Vector2.Zero);
            if (push == Vector2.Zero) return;
            Slide(push);
            // Otherwise another would stand in him for as long as they fight.
            if (IsTrodden && Object.Position == place) SlideAlongWall(push);
            return;
        }
        if (!IsAsking && Ways.GridAt(place) is { } grid && grid.Changes != _gridChanges)
        {
            IsAsking = true;
            Ways.Ask(this);
        }
        var step = Speed * Clock.PhysicsSeconds;
        while (_corner < Way.Count - 1 && Vector2.Distance(place, Way[_corner]) <= MathF.Max(step, 0.1f)) _corner++;
        _corner = Math.Min(_corner, Way.Count - 1);
        var ahead = Way[_corner] - place;
        var left = ahead.Length();
        if (_corner == Way.Count - 1 && left <= MathF.Max(StopDistance, 0.001f))
        {
            Stop();
            return;
        }
        var move = left <= step ? ahead : ahead / left * step;
        var steered = Crowd.Steer(this, move);
        Slide(steered);
        // Pressed against a wall it minds nobody: two abreast in a lane would hold each other there for good.
        if (steered != Vector2.Zero && Object.Position == place) Slide(move);
        if (Object.Position == place || (!IsCrowded && IsHeld())) RoundCorner(place, move);
        var moved = Object.Position - place;
        Velocity = moved / Clock.PhysicsSeconds;
        if (Vector2.Distance(Object.Position, Goal) is var distance && distance < _nearest - 0.1f) (_nearest, _heldUp) = (distance, 0);
        else if (IsCrowded) _heldUp += Clock.PhysicsSeconds;
        // Held up by others who stand at the goal: being near is as good as being there.
        _stuck = IsHeld() ? _stuck + Clock.PhysicsSeconds : 0;
        if (_stuck > 0.6f) Stop();

        bool IsHeld() => Vector2.Dot(Object.Position - place, move) < move.LengthSquared() * 0.25f;
    }
}
