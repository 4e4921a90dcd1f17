using System.Collections;

namespace Tovrin;

public sealed partial class ActorSkill
{
    /// <summary>A target may have stepped back a little since the attack began.</summary>
    private const float Slack = 1.2f;

    private const float Least = 1e-4f;

    /// <summary>Without an attack of its unit, which would have chosen the place before its movement began.</summary>
    public void StartAlone(Action? endCallback = null)
    {
        SetOrigin();
        StartSkill(0, endCallback, 0);
    }

    /// <summary>One firing. Index 0 begins a cast; the later hits of the same animation follow with 1, 2 and so on.</summary>
    /// <param name="time">Seconds since the attack began.</param>
    /// <param name="endCallback">When its actions have ended.</param>
    /// <returns>False when the target is out of reach.</returns>
    public bool StartSkill(float time, Action? endCallback, int index)
    {
        if (TableSkillData is not { } row || (!row.isAlways && (Unit?.GetTargetPositionDistance() ?? 0) > Slack * GetSkillDistSqrt()))
        {
            DespawnRange();
            return false;
        }
        TakeTimes(row);
        if (index == 0) Begin(row);
        _endSkill = endCallback;
        switch (row.skillCastType)
        {
            case CAST_TYPE.AOE or CAST_TYPE.AOE_TARGET or CAST_TYPE.AOE_TARGET_EXPAND:
                PlaceArea(row);
                break;
            case CAST_TYPE.CHANNELING:
            case CAST_TYPE.INSTANT or CAST_TYPE.CASTING when row.skillDuration > 0:
                Routine.Start(CorChanneling(row));
                break;
            default:
                SkillAction(index);
                break;
        }
        if (index == 0) Rest(row, time);
        return true;
    }

    private void Begin(TableSkillData row)
    {
        _once = false;
        SetSkillRate(1, -1);
        if (row.startingEffect is { } effect)
        {
            var time = effect.isSkillTime ? Duration : 0;
            if (row.isConst) UtilDunmere.StartEffect(effect, _origin, Unit?.GetSkin() ?? "", 0, null, time);
            else if (Unit is not null) UtilDunmere.StartEffect(effect, Unit, effect.effectTarget, Unit.GetSkin(), 0, null, time);
        }
        _skillCondition.ResetCondition();
    }

    private void Rest(TableSkillData row, float time)
    {
        if (row.skillDelay > 0)
        {
            _delay += MathF.Max(row.skillDelay - time, 0);
            _delayHandle?.Stop();
            if (_delay > 0) _delayHandle = Routine.Start(CorDelay());
        }
        SetCoolTime(row.skillCoolTime);
        _once = true;
    }

    private void PlaceArea(TableSkillData row)
    {
        var target = row.skillCastType == CAST_TYPE.AOE ? null : GetTargetActor(0);
        var place = row.isConst ? _origin : (Unit?.Target.OrNull() ?? (Actor?)Unit)?.GetCenterPosition() ?? _origin;
        AoeActor.Place(this, target, place, Duration);
        _endSkill?.Invoke();
        DespawnRange();
    }

    public void EndSkill()
    {
        _endSkill?.Invoke();
        DespawnRange();
    }

    private IEnumerator CorChanneling(TableSkillData row)
    {
        var life = Unit?.LifeCount;
        for (var (timer, hit) = (0f, 0); Unit?.LifeCount == life; timer += Clock.Delta, Duration -= Clock.Delta)
        {
            if (Duration <= Least)
            {
                EndSkill();
                yield break;
            }
            if (row.skillCastType == CAST_TYPE.CHANNELING && Unit?.GetCurrentState() != UNIT_STATE.ACTION)
            {
                _endSkill?.Invoke();
                yield break;
            }
            if (timer >= Interver - Least)
            {
                timer = 0;
                // A firing ends with its actions, but the channel goes on.
                var end = _endSkill;
                _endSkill = null;
                SkillAction(hit++);
                _endSkill ??= end;
            }
            yield return null;
        }
    }

    // Firing

    /// <summary>Fires the actions, each from where its row says.</summary>
    public void SkillAction(int index)
    {
        if (TableSkillData is not { } row) DespawnRange();
        else if (row.isConst) SkillAction(_origin, index, null, Vector2.Zero);
        else
        {
            // What one half does to its targets must not change whom the other finds.
            if (row.skillActionType == ORDER_TYPE.INSTANT)
                foreach (var action in _skillActions) action.Choose();
            Fire(index, static (action, done, _) => action.StartAction(done), default);
        }
    }

    /// <summary>Fires the actions at a point: areas, bullets, and what crowd control sets off.</summary>
    public void SkillAction(Vector2 origin, int index, Actor? target, Vector2 dir)
    {
        if (TableSkillData is null) DespawnRange();
        else Fire(index, static (action, done, at) => action.StartAction(at.Origin, at.Target, done, at.Dir), (origin, target, dir));
    }

    public void SkillActionIndex(int index, Vector2 pos, Actor? target) => _skillActions[index].StartAction(pos, target, _ => _once = true, Vector2.Zero);

    private void Fire(int index, Action<SkillAction, Action<bool>?, (Vector2 Origin, Actor? Target, Vector2 Dir)> start, (Vector2, Actor?, Vector2) at)
    {
        var done = 0;
        void Count(bool _)
        {
            if (++done == _skillActions.Count) EndSkill();
        }
        switch (TableSkillData!.skillActionType)
        {
            case ORDER_TYPE.INSTANT:
                foreach (var action in _skillActions) start(action, Count, at);
                break;
            case ORDER_TYPE.IN_ORDER:
                Routine.Start(CorStartAction(start, at));
                break;
            case ORDER_TYPE.RANDOM:
                if (_skillActions.Random() is { } any) start(any, null, at);
                EndSkill();
                break;
            case ORDER_TYPE.LIST when index >= 0 && index < _skillActions.Count:
                start(_skillActions[index], index == _skillActions.Count - 1 ? _ => EndSkill() : null, at);
                break;
            case ORDER_TYPE.F_ONCE:
                for (var i = 0; i < _skillActions.Count; i++)
                {
                    if (i == 0 && _once) Count(true);
                    else start(_skillActions[i], Count, at);
                }
                break;
        }
    }

    /// <summary>The first action must end before the others start. One that never reports (it found nobody) ends the firing.</summary>
    private IEnumerator CorStartAction(Action<SkillAction, Action<bool>?, (Vector2, Actor?, Vector2)> start, (Vector2, Actor?, Vector2) at)
    {
        var ended = false;
        for (var i = 0; i < _skillActions.Count; i++)
        {
            start(_skillActions[i], _ => ended = true, at);
            if (i > 0) continue;
            if (!ended && _skillActions[i].IsIdle) yield break;
            while (!ended) yield return null;
        }
        EndSkill();
    }
}
