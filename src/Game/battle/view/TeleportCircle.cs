/*
 * Moves a beam of light through a list of poses while it follows a unit, and hides, shows or
 * stretches the unit's body to match. Enter and Exit run the same routine with different lists,
 * and at the end the beam goes back to the pool.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The beam of light that takes a unit away, or sets it down.</summary>
public sealed class TeleportCircle : Component
{
    /// <summary>
    /// The seconds in Leaving add up to this, and those in Arriving to ArriveSeconds; a change to a
    /// list needs the same change here.
    /// </summary>
    public const float LeaveSeconds = 0.7f;
    public const float ArriveSeconds = 0.3f;

    private static readonly Pose[] Leaving =
    [
        new(0, new(1, 2), 0.69f, 0, Vector2.One),
        new(0.175f, new(2.5f, 2.2f), 0.69f, 1, Vector2.One),
        new(0.0875f, new(1, 3.5f), 1.69f, 1, new(0.5f, 2)),
        new(0.175f, new(0.5f, 4), 2.2f, 1),
        new(0.0875f, new(0.25f, 5), 3.8f, 1),
        new(0.0875f, new(0.1f, 1), 6.1f, 1),
        new(0.0875f, new(0.1f, 0.5f), 7.7f, 0),
    ];

    private static readonly Pose[] Arriving =
    [
        new(0, new(0.5f, 0.7402f), 7.7f, 0),
        new(0.05f, new(0.5f, 2), 6.48f, 1),
        new(0.05f, new(1, 5), 3.27f, 1),
        new(0.1f, new(2.5f, 2.2f), 0.69f, 1),
        new(0.1f, new(1, 0.3f), 0, 1, Vector2.One),
    ];

    /// <summary>Where the beam is after so many more seconds.</summary>
    /// <param name="Body">How the body is stretched; it is hidden on the way to a pose without.</param>
    private readonly record struct Pose(float Seconds, Vector2 Size, float Height, float Opacity, Vector2? Body = null);

    public SpriteRenderer SpriteView { get; set; } = null!;

    /// <summary>The unit leaves: its body stays hidden.</summary>
    public void Enter(UnitActor unitActor) => StartRoutine(CorPlay(unitActor, Leaving));

    /// <summary>The unit arrives.</summary>
    public void Exit(UnitActor unitActor) => StartRoutine(CorPlay(unitActor, Arriving));

    private IEnumerator CorPlay(UnitActor unit, Pose[] poses)
    {
        // LifeCount is noted at the start: once it differs, the beam stops touching the unit and
        // ends.
        var (life, time) = (unit.LifeCount, 0f);
        // What a frame overshoots is carried into the next pose: with steps of 0.02 a pose of 0.05
        // ends at 0.06, and the next starts at 0.01.
        for (var i = 1; i < poses.Length; time -= poses[i++].Seconds)
        {
            var (from, to) = (poses[i - 1], poses[i]);
            if (unit.LifeCount != life) break;
            // The body flashes only if the beam was already visible: when leaving, on the second
            // move rather than the first; when arriving, on the last, as the body appears.
            ShowBody(unit, to.Body is not null, flash: from.Opacity > 0);
            // The small margin keeps a rounding error from adding a frame.
            for (; time < to.Seconds - 1e-4f && unit.LifeCount == life; time += Clock.Delta)
            {
                var part = time / to.Seconds;
                Object.Position = unit.Object.Position;
                SpriteView.Object.LocalScale = Vector2.Lerp(from.Size, to.Size, part);
                SpriteView.Object.LocalPosition = new Vector2(0, float.Lerp(from.Height, to.Height, part));
                SpriteView.Tint = Color.White.Faded(float.Lerp(from.Opacity, to.Opacity, part));
                if (from.Body is { } was && to.Body is { } will && was != will) Stretch(unit, Vector2.Lerp(was, will, part));
                yield return null;
            }
        }
        PoolManager.ActorPool.Despawn(this);
    }

    private static void ShowBody(UnitActor unit, bool shown, bool flash)
    {
        unit.UnitBody?.RestoreScale();
        unit.ShowBody(shown);
        if (shown && flash) unit.Body?.SetDamage(Color.White);
    }

    private static void Stretch(UnitActor unit, Vector2 by)
    {
        if (unit.UnitBody is not { } body) return;
        // The factor is meant for the normal scale. Without this, two frames at 1.5 would make
        // 2.25.
        body.RestoreScale();
        body.Object.LocalScale *= by;
    }
}
