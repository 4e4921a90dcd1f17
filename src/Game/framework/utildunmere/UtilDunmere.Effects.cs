namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Shows an effect on or at an actor, or with <see cref="TARGET_TYPE.TARGET"/> at whom that actor aims.</summary>
    /// <param name="skillAction">The effect stands where this action works, and grows with its range.</param>
    public static EffectActor? StartEffect(TableEffectData row, Actor targetActor, TARGET_TYPE targetType, string skin, float angle, SkillAction? skillAction, float time)
    {
        if (!UserDataManager.UserOption.IsFx || (targetType == TARGET_TYPE.TARGET ? targetActor.Target.OrNull() : targetActor) is not { } actor) return null;
        if (PoolManager.EffectPool.Spawn<EffectActor>(row.GetPrefab(skin), row.effectSpawn == EFFECT_SPAWN.TARGET ? actor.Object : null) is not { } effect) return null;
        var scale = row.isDirection && actor.Body is { } body ? body.Object.LocalScale : Vector2.One;
        if (!row.isScale) scale = scale.X < 0 ? ResourceManager.FlipXOne : Vector2.One;
        effect.Object.Position = skillAction is null ? GetActorPosition(actor, row.effectPosition) : Grounded(row, skillAction.Origin);
        effect.Object.LocalScale = scale * (skillAction?.RadiusRate ?? 1);
        effect.StartEffect(row, angle, time);
        return effect;
    }

    /// <summary>Skills work at the height of the bodies; what stands on the ground is shown below that.</summary>
    private static Vector2 Grounded(TableEffectData row, Vector2 origin) => row.effectPosition == EFFECT_POS.FOOT ? origin - new Vector2(0, UnitBody.CenterHeight) : origin;

    public static EffectActor? StartEffect(TableEffectData row, Vector2 origin, string skin, float angle, TableRangeDataData? range, float time)
    {
        if (!UserDataManager.UserOption.IsFx || PoolManager.EffectPool.Spawn<EffectActor>(row.GetPrefab(skin), null, Grounded(row, origin)) is not { } effect) return null;
        effect.Object.LocalScale = Vector2.One;
        effect.StartEffect(row, angle, time);
        return effect;
    }

    public static Vector2 GetActorPosition(Actor actor, EFFECT_POS effectPos) => effectPos switch
    {
        EFFECT_POS.HEAD => actor.UI?.Object.Position ?? actor.GetCenterPosition(),
        EFFECT_POS.FOOT => actor.Object.Position,
        _ => actor.Body?.Heart ?? actor.GetCenterPosition(),
    };
}
