namespace Tovrin;

/// <summary>Launches bullets; they hit by themselves.</summary>
public sealed class Skill_Bullet : SkillBase
{
    public override void Action()
    {
        if (Row.TableBulletData is not { } row)
        {
            Complete(false);
            return;
        }
        var targets = Targets.Where(target => target.Exists()).ToArray();
        var count = SkillPassive.Of(UnitActor, skillAction.SkillKey, SKILL_STAT.B_CNT).RaiseCount(row.bulletCount);
        var attach = row.Parameters.GetValueOrDefault(BULLET_PARAM.ATTACH) > 0.5f;
        var center = UnitActor.Object.Position;
        switch (row.shootType)
        {
            case SHOOT_TYPE.ROTATION or SHOOT_TYPE.ROT_EXPAND:
                foreach (var target in targets)
                {
                    for (var i = 0; i < count; i++)
                    {
                        var angle = -180 + (i * 360f / count);
                        Shoot(row, center + (Turn(UnitActor.GetCenterForward(), angle) * row.bulletDist), new Vector2(angle + (360f / count)), attach ? target.Object : null);
                    }
                }
                break;
            case SHOOT_TYPE.SHOTGUN:
                var spread = MathF.Abs(row.bulletAngle);
                for (var shot = 0; shot < Math.Max(targets.Length, 1); shot++)
                    for (var i = 0; i < count; i++)
                        Shoot(row, UnitActor.GetShootPosition(), center + (Turn(UnitActor.GetCenterForward(), (-spread / 2) + (count > 1 ? i * spread / (count - 1) : spread / 2)) * row.bulletDist), null);
                break;
            default:
                var ahead = OriginPos + (TargetPos * row.bulletDist);
                if (row.Parameters.ContainsKey(BULLET_PARAM.ATTACH))
                    for (var shot = 0; shot < Math.Max(targets.Length, 1); shot++) Shoot(row, OriginPos, ahead, null);
                else
                    foreach (var target in targets) Shoot(row, UnitActor.GetShootPosition(), target.GetCenterPosition(), row.shootType == SHOOT_TYPE.GUIDE ? target.Object : null);
                break;
        }
        Complete();
    }

    private static Vector2 Turn(Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2((v.X * cos) - (v.Y * sin), (v.X * sin) + (v.Y * cos));
    }

    private void Shoot(TableBulletData row, Vector2 origin, Vector2 destination, SceneObject? follow) =>
        BulletActor.Launch(UnitActor, row, origin, destination, skillAction, actionValue.Value, follow, 0, null);
}
