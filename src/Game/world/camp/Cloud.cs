using System.Collections;

namespace Tovrin;

/// <summary>Drifts over a camp from left to right, again and again. It hangs on the camera.</summary>
public sealed class Cloud : Component
{
    private const float Speed = 0.7f;

    private SpriteRenderer Picture => Get<SpriteRenderer>()!;

    /// <param name="baseY">Its lane: 0 at the foot of the screen, 1 at its top.</param>
    public void SetCloud(float baseY) => StartRoutine(Drift(baseY));

    public void Despawn()
    {
        StopRoutines();
        Tween.StopAll(Picture);
        Tween.Fade(Picture, 0, 1).OnEnd(() =>
        {
            Tween.StopAll(Object);
            PoolManager.WorldUIPool.Despawn(this);
        });
    }

    private IEnumerator Drift(float lane)
    {
        for (var x = Chance.Range(-0.3f, 1f); ; x = Chance.Range(-0.3f, -0.1f))
        {
            var (from, to) = (OnScreen(x, lane), OnScreen(1.3f, lane));
            (Object.LocalPosition, Object.LocalScale, Picture.Tint) = (from, new Vector2(Chance.Range(2.5f, 3f)), Color.White.Faded(0));
            yield return Wait.Seconds(Chance.Range(0.5f, 1f));
            Tween.Fade(Picture, Chance.Range(0.6f, 0.8f), Chance.Range(2.5f, 4f));
            yield return Tween.Move(Object, to, Vector2.Distance(from, to) / (Speed * Chance.Range(0.5f, 1f))).With(Ease.Linear).Ended;
            yield return Tween.Fade(Picture, 0, 1).Ended;
        }
    }

    /// <summary>From parts of the screen to a place seen from the camera.</summary>
    private static Vector2 OnScreen(float x, float y)
    {
        var seen = CameraManager.Instance.MainCamera.Visible;
        return new Vector2((x - 0.5f) * seen.Width, (y - 0.5f) * seen.Height);
    }
}
