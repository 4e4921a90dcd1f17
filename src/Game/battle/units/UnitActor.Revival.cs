/*
 * Brings fallen heroes back, either after a wait shown by a mark (CorField) or at once
 * (ResurrectionUnit). Both end in CorResurrectionUnit, which fetches a distant hero, resets him,
 * sets his hit points and takes him off the list of the dead.
 */
using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    /// <summary>Who gets up farther than this from the party is fetched by a beam.</summary>
    private const float FetchDistance = 10;

    private WorldUIResurrection? _worldUIResurrection;

    private void RemoveRevivalMark()
    {
        PoolManager.WorldUIPool.Despawn(_worldUIResurrection);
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
        RemoveRevivalMark();
        _worldUIResurrection = PoolManager.WorldUIPool.Spawn<WorldUIResurrection>();
        // The mark is display only: if the pool gives none, the wait and the revival go on.
        _worldUIResurrection?.Follow(Object);
        _worldUIResurrection?.StartResurrection(time, null);
        yield return Wait.Seconds(time);
        StartRoutine(CorResurrectionUnit(1, 0));
    }

    /// <param name="iTime">Seconds in which nothing can hurt him.</param>
    public void ResurrectionUnit(float hpRate, float iTime)
    {
        // A wait still running would revive him a second time.
        Routine.StopAll(this, UnitManager.CorField);
        StartRoutine(CorResurrectionUnit(MathF.Min(hpRate, 1), iTime), runsWhileOff: true);
    }

    public IEnumerator CorResurrectionUnit(float hpRate, float iTime)
    {
        var party = HeroManager.Instance;
        Body?.OnRebirth();
        if (Vector2.DistanceSquared(Object.Position, party.GetHeroCenterPos()) > FetchDistance * FetchDistance)
            yield return CorBeam(() => UnitManager.Beside(party.Object.Position));
        ResetUnit(true, true);
        // Has to follow ResetUnit, which fills the hit points: 250 at a rate of 0.3 gives 75, and
        // a rate of 0 still gives 1. The buff below comes after it too, because ResetUnit clears
        // the buffs.
        UnitData.CurrentHP = Math.Max(1, UtilDunmere.ToIntRound(UnitData.MaxHP * hpRate));
        ShowHP();
        if (iTime > 0) Buff(UNIT_STAT.INVINCIBILITY, 1, iTime, Team);
        party.RemoveDeadHero(this);
        GameStateManager.Send(EventMessageKeys.RSRT_HERO, Key);
        yield return null;
        // He may have fallen again during that frame.
        if (IsDead()) yield break;
        SetState(UNIT_STATE.IDLE);
        Body?.OnRebirth();
    }
}
