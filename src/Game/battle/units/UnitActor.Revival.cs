using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    private WorldUIResurrection? _worldUIResurrection;

    private void RemoveRevivalMark()
    {
        if (_worldUIResurrection.Exists()) PoolManager.WorldUIPool.Despawn(_worldUIResurrection);
        _worldUIResurrection = null;
    }

    public void ClearUI()
    {
        RemoveRevivalMark();
        UI?.ClearUI();
    }

    /// <summary>Fallen heroes come to by themselves after some time.</summary>
    public IEnumerator CorField(float time)
    {
        _worldUIResurrection = PoolManager.WorldUIPool.Spawn<WorldUIResurrection>();
        _worldUIResurrection?.Follow(Object);
        _worldUIResurrection?.StartResurrection(time, null);
        yield return Wait.Seconds(time);
        yield return CorResurrectionUnit(1, 0);
    }

    public void ResurrectionUnit(float hpRate, float iTime)
    {
        Routine.StopAll(this, UnitManager.CorField);
        Routine.Start(CorResurrectionUnit(MathF.Min(hpRate, 1), iTime));
    }

    public IEnumerator CorResurrectionUnit(float hpRate, float iTime)
    {
        Body?.OnRebirth();
        if (Vector2.DistanceSquared(Object.Position, HeroManager.Instance.GetHeroCenterPos()) > 100)
            Body?.Warp(HeroManager.Instance.Object.Position + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)));
        ResetUnit(true, true);
        UnitData.CurrentHP = UtilDunmere.ToIntRound(UnitData.MaxHP * hpRate);
        if (iTime > 0) Buff(UNIT_STAT.INVINCIBILITY, 1, iTime, Team);
        HeroManager.Instance.RemoveDeadHero(this);
        GameStateManager.Send("RSRT_HERO", Key);
        yield return null;
        SetState(UNIT_STATE.IDLE);
        Body?.OnRebirth();
    }

    public void WarpPosition(Vector2 pos) => Body?.Warp(pos);

    /// <summary>Another place on its patch to stroll to, short of whatever stands in the way.</summary>
    public void ResetBasePosition(MapGenerator map)
    {
        if (Spawner is not { IncludeTiles: { Count: > 0 } cells }) return;
        var cell = cells.Random();
        var size = MapManager.GetCellSize() / 2;
        var target = map.GetCellPosition(cell.X, cell.Y) + new Vector2(Chance.Range(-size.X, size.X), Chance.Range(-size.Y, size.Y));
        var way = target - Object.Position;
        if (way.LengthSquared() > UnitManager.Instance.MonsterIdleDistSqrt) target = Object.Position + (Vector2.Normalize(way) * UnitManager.Instance.MonsterIdleDist);
        BasePosition = UtilDunmere.IsSeen(Object.Position, target) ? target : Object.Position;
    }
}
