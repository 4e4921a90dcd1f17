namespace Tovrin;

/// <summary>
/// Whether somebody who walks gets anywhere. Held up by a crowd, his feet are jostled to and fro many times a second; what is seen of
/// him stands still there and waits. Only the view asks it: the fight goes by the feet.
/// </summary>
public sealed class Footing
{
    /// <summary>Seconds over which the jostling evens out.</summary>
    private const float Calm = 0.15f;

    private const float Patience = 0.2f;
    private const float Memory = 0.15f;

    /// <summary>Whoever is rooted to the ground has no speed at all.</summary>
    private const float Creep = 0.2f;

    /// <summary>Longer than a hero takes to decide where to walk next.</summary>
    private const float Pause = 0.1f;

    /// <summary>A longer step is a warp, and a figure never stands farther from its feet.</summary>
    private const float Farthest = 0.4f;

    private Vector2 _feet;
    private Vector2 _middle;
    private Vector2 _velocity;
    private float _heldUp;
    private float _stood;
    private float _share;

    public bool IsHeldUp => _heldUp > Patience;

    /// <summary>He has arrived, and isn't just between two steps of a longer way.</summary>
    public bool HasStopped => _stood > Pause;

    /// <summary>From the feet to where the figure stands.</summary>
    public Vector2 Shift { get; private set; }

    /// <param name="speed">That of its walk, if nobody were in the way.</param>
    public void Follow(Vector2 feet, bool walks, float speed)
    {
        if (Clock.Delta <= 0) return;
        var (step, rate) = (feet - _feet, MathF.Min(Clock.Delta / Calm, 1));
        _feet = feet;
        if (step.LengthSquared() > Farthest * Farthest)
        {
            (_middle, _velocity, _heldUp, _share, Shift) = (feet, Vector2.Zero, 0, 0, Vector2.Zero);
            return;
        }
        _velocity = Vector2.Lerp(_velocity, step / Clock.Delta, rate);
        _middle = Vector2.Lerp(_middle, feet, rate);
        _stood = walks ? 0 : _stood + Clock.Delta;
        // Now and then he gives up for a moment and tries again: that is still the same wait.
        if (!walks) _heldUp = MathF.Max(_heldUp - Clock.Delta, 0);
        else _heldUp = _velocity.Length() < MathF.Max(speed * 0.3f, Creep) ? MathF.Min(_heldUp + Clock.Delta, Patience + Memory) : 0;
        _share = Math.Clamp(_share + (IsHeldUp ? rate : -rate), 0, 1);
        var away = (_middle - feet) * _share;
        Shift = away.Length() > Farthest ? away.Direction() * Farthest : away;
    }
}
