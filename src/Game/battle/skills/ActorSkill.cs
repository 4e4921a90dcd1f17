using System.Collections;

namespace Tovrin;

/// <summary>A skill of a unit, built from a row of the Skill table: when it may start, what it does, how long it rests.</summary>
public sealed partial class ActorSkill
{
    private readonly List<SkillAction> _skillActions = [];
    private readonly SkillCondition _skillCondition;
    private SELECT_TYPE _conditionType = SELECT_TYPE.AND;
    private Action? _endSkill;
    private Routine? _coolTimeHandle;
    private Routine? _delayHandle;
    private Vector2 _origin;
    private float _delay;
    private bool _once;

    public ActorSkill(UnitActor? unit, TableSkillData? row)
    {
        Unit = unit;
        TableSkillData = row;
        SkillKey = row is null ? -1 : (row.category * 10) + (row.index % 10);
        _skillCondition = new SkillCondition(row?.condition, unit, SkillKey);
        foreach (var key in row?.skillActions ?? []) _skillActions.Add(new SkillAction(key, unit, SkillKey));
        if (unit is not null) SetSkillRate(1, -1);
    }

    public UnitActor? Unit { get; private set; }

    /// <summary>Never null in a skill that a unit uses.</summary>
    public TableSkillData? TableSkillData { get; }

    /// <summary>By it passives and items find the skill.</summary>
    public int SkillKey { get; }

    /// <summary>A cast of this skill counts as an attack.</summary>
    public bool AtkCnt { get; set; }

    /// <summary>Seconds until it is ready again.</summary>
    public float CoolTime { get; private set; }

    public float Duration { get; private set; }

    public float Interver { get; private set; }

    public bool HasMatchSkillItem(int key) => key == SkillKey;

    public void SetOwner(UnitActor unit)
    {
        Unit = unit;
        _skillCondition.SetOwner(unit);
        foreach (var action in _skillActions) action.SetOwner(unit);
        SetSkillRate(1, -1);
    }

    /// <summary>Takes the row's figures anew, with what the hero has learnt.</summary>
    /// <param name="index">The action that <paramref name="buffVar"/> is for; -1 = all.</param>
    public void SetSkillRate(float buffVar, int index)
    {
        if (TableSkillData is not { } row) return;
        TakeTimes(row);
        _conditionType = row.conditionType;
        AtkCnt = row.atkCnt;
        if (SkillPassive.Of(Unit, SkillKey, SKILL_STAT.ATK_CNT).Add is var count and not 0) AtkCnt = count > 0;
        if (SkillPassive.Of(Unit, SkillKey, SKILL_STAT.CON_TYPE).Add is var type and not 0) _conditionType = type > 0 ? SELECT_TYPE.OR : SELECT_TYPE.AND;
        for (var i = 0; i < _skillActions.Count; i++)
        {
            var rate = _skillActions[i].SkillActionData?.skillRateType == UNIT_STAT.DAMAGE ? 1 + SkillPassive.Of(Unit, SkillKey, SKILL_STAT.DAMAGE).Multi : 1;
            _skillActions[i].UpdateSkillRate(index == -1 || i == index ? rate * buffVar : rate);
        }
    }

    private void TakeTimes(TableSkillData row)
    {
        Duration = SkillPassive.Of(Unit, SkillKey, SKILL_STAT.DURATION).Raise(row.skillDuration);
        Interver = SkillPassive.Of(Unit, SkillKey, SKILL_STAT.INTERVER).Raise(row.skillInterver);
    }

    // Readiness

    public bool IsCoolTime() => TableSkillData is { skillCoolTime: > 0 } && CoolTime > 0;

    public bool IsDelay() => _delay > 0;

    public bool CheckSkill()
    {
        if (TableSkillData is null) return false;
        return _conditionType == SELECT_TYPE.AND ? !IsCoolTime() && _skillCondition.CheckCondition() : !IsCoolTime() || _skillCondition.CheckCondition();
    }

    /// <summary>Measures its condition anew before it answers.</summary>
    public bool IsReadyNow()
    {
        UpdateSkillCondition();
        return CheckSkill();
    }

    /// <summary>For skills that fire beside the unit's own, without a movement of the body.</summary>
    public void StartIfReady()
    {
        if (CheckSkill()) StartAlone();
    }

    /// <summary>Fires if it waits for lost hit points, and enough are lost.</summary>
    public void AnswerHit()
    {
        if (IsHpCondition() && IsReadyNow()) StartAlone();
    }

    public float GetSkillDist()
    {
        if (TableSkillData is not { } row) return 0;
        if (Unit?.Team != TEAM.PLAYER) return row.skillDistance;
        var reach = SkillPassive.Of(Unit, SkillKey, SKILL_STAT.DIST).Raise(row.skillDistance);
        // In the end all heroes stand around the raid boss at once, and must reach him from the second row.
        return DungeonManager.RaidSystem is { LastPhase: true } ? MathF.Max(reach, 3) : reach;
    }

    public float GetSkillDistSqrt() => UtilDunmere.Pow(GetSkillDist());

    public void AddSkillCondition(CONDITION_TYPE type)
    {
        if (TableSkillData is not null) _skillCondition.AddCondition(type);
    }

    public void UpdateSkillCondition()
    {
        if (TableSkillData is not null) _skillCondition.UpdateCondition(-1);
    }

    public bool IsHpCondition() => TableSkillData is not null && _skillCondition.IsHpCondition();

    public bool IsSelfDeadCondition() => TableSkillData is not null && _skillCondition.IsSelfDeadCondition();

    /// <summary>A time of 0 leaves a running rest alone.</summary>
    public void SetCoolTime(float time)
    {
        if (time == 0) return;
        var passive = SkillPassive.Of(Unit, SkillKey, SKILL_STAT.COOLTIME);
        time = (time - passive.Add) * (1 - passive.Multi);
        if (Unit?.GetStat(UNIT_STAT.COOL_TIME) is > 0 and var shorter) time -= time * shorter;
        CoolTime = MathF.Max(time, 0);
        _coolTimeHandle?.Stop();
        if (CoolTime > 0) _coolTimeHandle = Routine.Start(CorCoolTime());
    }

    public void BuffCoolTime(float ratio) => CoolTime = MathF.Max(CoolTime - ((TableSkillData?.skillCoolTime ?? 0) * ratio), 0);

    private IEnumerator CorCoolTime()
    {
        while (CoolTime > 0)
        {
            CoolTime -= Clock.Delta;
            yield return null;
        }
        CoolTime = 0;
        if (TableSkillData is { skillCoolTime: > 0 }) _skillCondition.CheckEffect();
    }

    private IEnumerator CorDelay()
    {
        while (_delay > 0)
        {
            _delay -= Clock.Delta;
            yield return null;
        }
        _delay = 0;
    }

    // Marks on the ground

    public void SpawnRange(float time)
    {
        foreach (var action in _skillActions)
            if (action.SkillActionData is { isRangeCircle: true }) action.SpawnRange(time);
    }

    public void DespawnRange()
    {
        foreach (var action in _skillActions) action.DespawnRange();
    }

    public void SetOrigin()
    {
        if (_skillActions.Count > 0) _origin = _skillActions[0].GetOrigin();
    }

    public Vector2 GetOrigin() => _origin;

    public void SetOnce(bool once) => _once = once;

    public Actor? GetTargetActor(int index)
    {
        if (index < 0 || index >= _skillActions.Count) return null;
        _skillActions[index].CheckTargetActor(null);
        return _skillActions[index].TargetActors.GetFirst();
    }

    public void UpdateAbyssSkillAttribute(CC_TYPE type)
    {
        foreach (var action in _skillActions) action.UpdateSkillAttribute(type);
    }
}
