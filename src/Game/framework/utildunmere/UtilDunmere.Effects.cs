namespace Tovrin;

public static partial class UtilDunmere
{
    public static EffectActor? StartEffect(TableEffectData row, Actor targetActor, TARGET_TYPE targetType, string skin, float angle, SkillAction? skillAction, float time)
    {
        if (UserDataManager.UserOption?.IsFx == false) return null;
        if (targetType == TARGET_TYPE.TARGET)
        {
            if (targetActor.Target.OrNull() is not { } other) return null;
            targetActor = other;
        }
        var body = targetActor.Body;
        var effect = row.effectSpawn == EFFECT_SPAWN.TARGET
            ? PoolManager.EffectPool.Spawn<EffectActor>(row.GetPrefab(skin), targetActor.Object, row.effectPosition switch
            {
                EFFECT_POS.FOOT => body?.LocalOrigin ?? default,
                EFFECT_POS.HEAD => targetActor.UI?.Object.LocalPosition ?? Vector2.UnitY,
                _ => body?.Center?.LocalPosition ?? default,
            })
            : PoolManager.EffectPool.Spawn<EffectActor>(row.GetPrefab(skin), null, GetActorPosition(targetActor, row.effectPosition));
        if (effect is null) return null;
        var scale = row.isDirection && body is not null ? body.Object.LocalScale : Vector2.One;
        if (!row.isScale) scale = new Vector2(scale.X < 0 ? -1 : 1, 1);
        if (skillAction is not null)
        {
            effect.Object.Position = skillAction.Origin;
            scale *= skillAction.RadiusRate;
        }
        effect.Object.LocalScale = scale;
        effect.StartEffect(row, angle, time);
        return effect;
    }

    public static EffectActor? StartEffect(TableEffectData row, Vector2 origin, string skin, float angle, TableRangeDataData? range, float time)
    {
        if (UserDataManager.UserOption?.IsFx == false || PoolManager.EffectPool.Spawn<EffectActor>(row.GetPrefab(skin), null, origin) is not { } effect) return null;
        effect.Object.LocalScale = Vector2.One;
        effect.StartEffect(row, angle, time);
        return effect;
    }

    public static Vector2 GetActorPosition(Actor actor, EFFECT_POS effectPos) => effectPos switch
    {
        EFFECT_POS.HEAD => actor.UI?.Object.Position ?? actor.GetCenterPosition(),
        EFFECT_POS.FOOT => actor.Object.Position,
        _ => actor.GetCenterPosition(),
    };
}
