/*
 * Works out where bullets start and where they go, by shoot type, and launches them through
 * BulletActor with the action and its strength. It skips the base Action, so no evasion or hit
 * effect is settled at launch. Complete reports as soon as the bullets are out, not when they
 * land.
 */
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
        var center = UnitActor.GetCenterPosition();
        switch (row.shootType)
        {
            case SHOOT_TYPE.ROTATION or SHOOT_TYPE.ROT_EXPAND:
                foreach (var target in targets)
                {
                    for (var i = 0; i < count; i++)
                    {
                        // Four bullets stand at -180, -90, 0 and 90 degrees. The destination
                        // passed on is no place: both its parts hold the angle of the next step,
                        // -90 for the first bullet.
                        var angle = -180 + (i * 360f / count);
                        Shoot(row, center + (UnitActor.GetCenterForward().Turned(angle) * row.bulletDist), new Vector2(angle + (360f / count)),
                            attach ? target.Object : null);
                    }
                }
                break;
            case SHOOT_TYPE.SHOTGUN:
                var spread = MathF.Abs(row.bulletAngle);
                for (var shot = 0; shot < Math.Max(targets.Length, 1); shot++)
                    for (var i = 0; i < count; i++)
                    {
                        // A spread of 60 over three bullets gives -30, 0 and 30; a single bullet
                        // flies straight, which also avoids dividing by zero.
                        var angle = count > 1 ? (-spread / 2) + (i * spread / (count - 1)) : 0;
                        Shoot(row, UnitActor.GetShootPosition(), center + (UnitActor.GetCenterForward().Turned(angle) * row.bulletDist), null);
                    }
                break;
            default:
                var ahead = OriginPos + (TargetPos * row.bulletDist);
                // The mere presence of ATTACH counts here, while the ring needs a value above 0.5.
                // With it, one bullet leaves even without a target.
                if (row.Parameters.ContainsKey(BULLET_PARAM.ATTACH))
                    for (var shot = 0; shot < Math.Max(targets.Length, 1); shot++) Shoot(row, OriginPos, ahead, null);
                else
                    foreach (var target in targets)
                        Shoot(row, UnitActor.GetShootPosition(), target.GetCenterPosition(), row.shootType == SHOOT_TYPE.GUIDE ? target.Object : null);
                break;
        }
        Complete();
    }

    private void Shoot(TableBulletData row, Vector2 origin, Vector2 destination, SceneObject? follow) =>
        BulletActor.Launch(UnitActor, row, origin, destination, skillAction, actionValue.Value, follow, 0, null);
}
