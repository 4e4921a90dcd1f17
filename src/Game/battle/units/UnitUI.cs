namespace Tovrin;

/// <summary>Over a unit: its bar, from the first scratch until it is well again or gone.</summary>
public sealed class UnitUI : ActorUI
{
    private WorldUIHPBar? _bar;
    private UnitActor? _unitActor;

    private bool HasBar => _bar.Exists() && _bar.BelongsTo(_unitActor);

    public override void Initialize(Actor actor)
    {
        ClearUI();
        _unitActor = actor as UnitActor;
    }

    public override void SetDamage(float current, float max)
    {
        if (_unitActor is not { } unit) return;
        var whole = unit.GetStat(UNIT_STAT.SHIELD) + max;
        if (current <= 0.001f || current == whole || whole < 0.001f)
        {
            ClearUI();
            return;
        }
        // The great bosses have bars of their own, at the top of the screen. Late Checkout's guests have none there in their own rooms.
        var isHunted = UtilDunmere.IsBossHuntBoss(unit.Key) && DungeonManager.FieldType == FIELD_TYPE.BOSSHUNT;
        if (UtilDunmere.IsAbyssBoss(unit)) DungeonManager.CurrentSystem?.OnBossChanged(unit);
        if (UtilDunmere.IsAbyssBoss(unit) || isHunted || unit is BossActor) return;
        if (!HasBar)
        {
            _bar = PoolManager.WorldUIPool.Spawn<WorldUIHPBar>(unit.UnitData.EliteType == ELITE_TYPE.BOSS ? "WorldUIBossHPBar" : "WorldUIHPBar");
            _bar?.SetTransform(unit);
        }
        _bar?.SetValue(false);
    }

    public override void ClearUI()
    {
        if (HasBar) PoolManager.WorldUIPool.Despawn(_bar);
        _bar = null;
    }
}
