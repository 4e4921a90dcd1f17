/*
 * Moves the bullet along one of five paths, each a routine that advances once a frame from the
 * origin, destination, distance and speed stored before it starts. Each calls Open before touches
 * count, and each ends in OnDespawn. The direct and arc flights also fire the skill at their end;
 * the other three leave that to touches and pulses. A touch that ends the bullet stops its
 * routine, so the last lines of the flight don't run then.
 */
using System.Collections;

namespace Tovrin;

public sealed partial class BulletActor
{
    private void Open()
    {
        _complete = false;
        Collider.SwitchedOn = true;
    }

    /// <summary>Drawings of what flies look to the right.</summary>
    private void Face(Vector2 dir)
    {
        if (dir.LengthSquared() <= 1e-8f) return;
        Object.LocalRotation = dir.Degrees();
        // Bees and crows don't fly on their backs.
        Object.LocalScale = new Vector2(1, dir.X < 0 ? -1 : 1);
    }

    private Vector2 Aim => _targetActor?.GetCenterPosition() ?? _target!.Position;

    private IEnumerator CorDirect()
    {
        Open();
        var dir = (_destination - _origin).Direction();
        if (_row.shootType != SHOOT_TYPE.DIRECT_EXP) Face(dir);
        while (Vector2.DistanceSquared(Object.Position, _origin) < _dist * _dist && !HasLostTarget)
        {
            if (_target is not null)
            {
                // It closes in by a part of the way, but never slower than it flies.
                dir = Aim - Object.Position;
                // At speed 5 and 4 away it moves at 20 a second; closer than 1 the direction is
                // brought to length 1 and it flies at 5.
                if (dir.Length() < 1) dir = dir.Direction();
                Face(dir);
            }
            else if (_row.bulletAngle > 0 && _row.shootType == SHOOT_TYPE.DIRECT) Object.LocalRotation += 360 * _row.bulletAngle * Clock.Delta;
            Object.Position += dir * _speed * Clock.Delta;
            yield return null;
        }
        StartSkill(null);
        OnDespawn();
    }

    private IEnumerator CorArc()
    {
        _complete = true;
        Collider.SwitchedOn = false;
        // Later hops of a chain fly flatter: 1 for the first bullet, 0.6 for the next, then 0.2
        // from there on.
        var height = MathF.Max(0.2f, 1 - (0.4f * _chainCount));
        var control = ((_origin + _destination) / 2) + new Vector2(0, _dist * height);
        // Time grows with the square of the distance: at speed 10, a distance of 10 takes 1
        // second, 20 takes 4, and 5 is held at 0.35.
        var seconds = MathF.Max(Vector2.DistanceSquared(_origin, _destination) / MathF.Max(_speed * _speed, 0.01f), 0.35f);
        for (var time = Clock.Delta; time < seconds; time += Clock.Delta)
        {
            var place = UtilDunmere.GetBezier(_origin, control, _destination, time / seconds);
            Face(place - Object.Position);
            Object.Position = place;
            yield return null;
        }
        Object.Position = _destination;
        Open();
        // The collider was off in flight; these frames give it time to report whoever stands at
        // the landing point.
        yield return Wait.Frames(3);
        StartSkill(null);
        if (_row.HitEffect is { } effect) UtilDunmere.StartEffect(effect, Object.Position, _owner.GetSkin(), 0, null, 0);
        OnDespawn();
    }

    private IEnumerator CorBoomerang()
    {
        Open();
        var (dir, speed) = ((_destination - _origin).Direction(), _speed);
        var slowing = _speed / MathF.Max(_dist, 0.01f) * _speed;
        Face(dir);
        while (Vector2.DistanceSquared(Object.Position, _origin) is var away && away < _dist * _dist)
        {
            Object.Position += dir * speed * Clock.Delta;
            Object.LocalRotation += 360 * speed * Clock.Delta;
            // Slowing starts past the root of 0.3, about 55% of the way out. The floor of a fifth
            // of the speed lets it still reach the turning point.
            if (away > 0.3f * _dist * _dist) speed = MathF.Max(speed - (slowing * Clock.Delta), 0.2f * _speed);
            yield return null;
        }
        while (_owner.IsActive && _owner.GetCenterPosition() - Object.Position is var home && home.Length() > 1)
        {
            speed = MathF.Min(speed + (slowing * Clock.Delta), _speed);
            // The farther out, the faster it comes back.
            Object.Position += home * speed * Clock.Delta;
            Object.LocalRotation += 360 * speed * Clock.Delta;
            yield return null;
        }
        OnDespawn();
    }

    private IEnumerator CorRotation()
    {
        Open();
        var life = _row.Parameters.GetValueOrDefault(BULLET_PARAM.REMAIN_TIME, 3);
        // Here bulletAngle serves as the upright radius of an ellipse; near 0 the path is a
        // circle.
        var radius = new Vector2(_dist, _row.bulletAngle < 1e-4f ? _dist : _row.bulletAngle);
        // The approximate length of the ellipse over the speed: a circle of radius 2 at speed 4
        // takes about 3.14 seconds.
        var period = MathF.Sqrt(radius.LengthSquared() / 2) * 2 * MathF.PI / MathF.Max(_speed, 0.01f);
        // The destination's X is a starting angle in degrees: 90 begins a quarter of the way
        // round.
        var offset = _destination.X / 360 * period;
        for (var time = 0f; time < life; time += Clock.Delta)
        {
            var (sin, cos) = MathF.SinCos((time + offset) % period / period * 2 * MathF.PI);
            if (_target is not null && !HasLostTarget) _origin = Aim;
            var place = _origin + (new Vector2(cos, sin) * radius);
            Face(place - Object.Position);
            Object.Position = place;
            yield return null;
        }
        OnDespawn();
    }

    private IEnumerator CorExpand()
    {
        Open();
        var (center, radius, angle) = (Object.Position, _dist, _destination.X);
        var life = _row.Parameters.GetValueOrDefault(BULLET_PARAM.REMAIN_TIME, 3);
        for (var time = 0f; time < life; time += Clock.Delta)
        {
            // Here bulletAngle is a turning rate: with 180, speed 2 and distance 1, the bullet is
            // half a turn on at radius 3 after one second.
            angle += _row.bulletAngle * Clock.Delta;
            radius += _speed * Clock.Delta;
            if (_target is not null && !HasLostTarget) center = Aim;
            var place = center + new Vector2(radius, 0).Turned(angle);
            Face(place - Object.Position);
            Object.Position = place;
            yield return null;
        }
        OnDespawn();
    }
}
