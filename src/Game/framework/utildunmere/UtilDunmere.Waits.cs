using System.Collections;

namespace Tovrin;

/// <summary>Something done later. The action itself checks whether what it needs is still there.</summary>
public static partial class UtilDunmere
{
    /// <summary>After some seconds of game time.</summary>
    public static Routine WaitSecond(Action? onComplete, float second) => Routine.Start(After(Wait.Seconds(second), onComplete));

    /// <summary>After some real seconds, also while the game stands still.</summary>
    public static Routine WaitFixedSecond(Action? onComplete, float second) => Routine.Start(After(Wait.RealSeconds(second), onComplete));

    /// <summary>After some frames; at once for none.</summary>
    public static Routine WaitFrame(Action? onComplete, int frame) => Routine.Start(After(Wait.Frames(frame), onComplete));

    /// <summary>Switches an object off and on two frames later, so that it is laid out anew.</summary>
    public static void RefreshCell(SceneObject obj) => WaitFrame(() =>
    {
        if (!obj.Exists()) return;
        obj.SetActive(false);
        obj.SetActive(true);
    }, 2);

    public static void DespawnUIParticle(Component particle, float time) => WaitSecond(() => PoolManager.EffectPool.Despawn(particle), time);

    private static IEnumerator After(Wait wait, Action? onComplete)
    {
        yield return wait;
        onComplete?.Invoke();
    }
}
