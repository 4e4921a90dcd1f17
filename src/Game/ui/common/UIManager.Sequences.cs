/*
 * Runs two kinds of flight as routines: icons to a counter and a spark that bursts at its target.
 * CorSequence spawns the icons, and each one's arrival sends its share of the amount to the
 * counters; the last also ends the flight and calls back. Flyers and sparks come from the effect
 * pool and go back there when they land.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Icons that fly from where something was earned to its counter. All places are those of the canvas.</summary>
public partial class UIManager
{
    public const string SequenceSpreadObject = "SequenceObjectSpreadTrail";
    public const string SequenceStraightObject = "SequenceObjectMoveTrail";
    public const string SequenceObjectJumpCurve = "SequenceObjectJumpCurve";

    private const int MostIcons = 20;

    /// <summary>Canvas pixels of one unit of a trail's bend.</summary>
    private const float TrailUnit = 20;

    /// <summary>While above 0 the HUD's counters roll up with the icons and don't show the true values yet.</summary>
    public int SequenceCount { get; private set; }

    public void ShowSequence(SequenceData sequenceData, SEQUENCE_TYPE type, Action<int>? onComplete = null) =>
        StartRoutine(CorSequence(sequenceData, type, onComplete));

    /// <summary>Only for the eye: no counter changes.</summary>
    public void ShowSequence(Sprite? sprite, Vector2 pos, Vector2 destPos, int count)
    {
        // All icons start in the same frame, and SequenceCount is left alone.
        for (var i = 0; i < count; i++) SpawnIcon(SequenceSpreadObject, sprite, EffectCanvas).Play(pos, destPos, Land);
    }

    /// <summary>A spark flies in a bow to the target and bursts there.</summary>
    public void SetTargetTrail(Vector2 startPos, SceneObject targetObj, float duration, SceneObject? p, int maxX)
    {
        if (PoolManager.EffectPool.Spawn<Particles>("TrailEffect", p ?? EffectCanvas) is not { } trail) return;
        Layouts.Refresh();
        trail.Object.Position = startPos;
        // The target's place is taken once, here; the spark doesn't follow a target that moves
        // later.
        StartRoutine(MoveTrailBezier(trail, UtilDunmere.GetRectToWorldPos(targetObj), duration, maxX));
    }

    private IEnumerator CorSequence(SequenceData data, SEQUENCE_TYPE type, Action<int>? onComplete)
    {
        // At least one icon flies even for an amount of 0, since only an arrival can end the
        // flight.
        var max = Math.Clamp(data.amount, 1, MostIcons);
        // Whole-number division; the last icon carries the rest. A spend of 50 over 8 icons gives
        // 6 for each of the first seven and 50 - 42 = 8 for the last. A spend of 3 over 20 gives 0
        // nineteen times, then 3.
        var piece = data.spend / max;
        var (resource, icon) = IconOf(data.key);
        var name = type switch
        {
            SEQUENCE_TYPE.JUMP_CURVE => SequenceObjectJumpCurve,
            SEQUENCE_TYPE.STRAIGHT => SequenceStraightObject,
            _ => SequenceSpreadObject,
        };
        var arrived = 0;

        // Counts flights, not icons: one up here, one down when the last icon has arrived.
        SequenceCount++;
        for (var i = 0; i < max; i++)
        {
            SpawnIcon(name, icon, type == SEQUENCE_TYPE.STRAIGHT ? NewsCanvas : EffectCanvas).Play(data.startPos, data.destPos, Arrive);
            // One icon leaves per frame, which draws them out into a row.
            yield return null;
        }

        void Arrive(SequenceObject flyer)
        {
            Land(flyer);
            var isLast = ++arrived == max;
            if (data.spend != 0) UIStateManager.Send(EventMessageKeys.Sequence_Resource, resource, isLast ? data.spend - (piece * (max - 1)) : piece);
            if (!isLast) return;
            // Lowered before the callback and Update_Resource, so that counters refreshed by them
            // see this flight as over.
            SequenceCount--;
            onComplete?.Invoke(data.spend);
            UIStateManager.Send(EventMessageKeys.Update_Resource);
        }
    }

    /// <summary>
    /// A resource can be named by its item row or directly by its own name. Any other key gives
    /// NONE and the picture of its row, if it has one.
    /// </summary>
    private static (RESOURCE_TYPE Resource, Sprite? Icon) IconOf(string key)
    {
        var row = TableAccess.GetTableItemData(key);
        var name = row is { itemType: ITEM_TYPE.RESOURCE } ? row.itemDetailKey : key;
        return Enum.TryParse<RESOURCE_TYPE>(name, ignoreCase: true, out var resource)
            ? (resource, ResourceManager.GetResourceSprite(resource))
            : (RESOURCE_TYPE.NONE, ResourceManager.GetSprite(row?.image));
    }

    /// <param name="canvas">What comes from the field flies below the windows.</param>
    private static SequenceObject SpawnIcon(string name, Sprite? sprite, SceneObject canvas)
    {
        var flyer = PoolManager.EffectPool.Spawn<SequenceObject>(name, canvas)!;
        flyer.SetSprite(sprite);
        // Its place counts from where the layout puts it.
        Layouts.Refresh();
        return flyer;
    }

    private static void Land(SequenceObject flyer)
    {
        SoundManager.OnPlay("SOUND_ETC_0003");
        PoolManager.EffectPool.Despawn(flyer);
    }

    private static IEnumerator MoveTrailBezier(Particles trail, Vector2 target, float duration, int maxX)
    {
        // The parent is noted before the trail goes back to the pool, because the burst needs it
        // afterwards.
        var (start, parent) = (trail.Object.Position, trail.Object.Parent);
        // The bend starts from the midpoint. With maxX 0 it is shifted by 10 * 20 = 200 across and
        // by 120 to 320 along the other axis.
        var control = ((start + target) / 2) + (new Vector2(10 + Chance.Range(0f, maxX), 1 + Chance.Range(5f, 15f)) * TrailUnit);
        // A duration of 0 skips the loop, and with it the division, and goes straight to the
        // burst.
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            trail.Object.Position = Easing.Bezier(EaseType.Linear, start, control, target, elapsed / duration);
            yield return null;
        }
        PoolManager.EffectPool.Despawn(trail);
        // The parent may have been destroyed during the flight; the trail is already back in the
        // pool by then, and only the burst is dropped.
        if (!parent.Exists() || PoolManager.EffectPool.Spawn<Particles>("UpgradeFx", parent) is not { } burst) yield break;
        Layouts.Refresh();
        burst.Object.Position = target;
        yield return Wait.Seconds(1);
        PoolManager.EffectPool.Despawn(burst);
    }
}
