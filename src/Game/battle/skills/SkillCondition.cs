/*
 * Keeps one number for every check in a condition row and compares it with a threshold.
 * AddCondition raises counters or takes fresh measurements when something happens to the owner,
 * UpdateCondition measures on demand, and both end in CheckEffect, which flashes the body when the
 * whole condition first holds. CheckCondition joins the single checks by the row's select type.
 * ResetCondition empties the numbers and must run before the flash can come again.
 */
namespace Tovrin;

/// <summary>When a skill or a passive comes into force: counts what happens to its owner, or measures the field.</summary>
public class SkillCondition
{
    private readonly TableSkillConditionData? _row;
    /// <summary>
    /// In the order of SkillCheckDatas, so one index serves both; empty without a row.
    /// </summary>
    private readonly float[] _checkValue = [];
    private readonly int _skillKey;
    private UnitActor? _unit;
    private bool _effect;

    public SkillCondition(string key) : this(key, null, -1) { }

    public SkillCondition(string? key, UnitActor? unit, int skillKey)
    {
        (_unit, _skillKey) = (unit, skillKey);
        if (string.IsNullOrEmpty(key)) return;
        _row = TableAccess.GetTableSkillConditionData(key);
        if (_row is not null) _checkValue = new float[_row.SkillCheckDatas.Count];
    }

    public void SetOwner(UnitActor? unit) => _unit = unit;

    /// <summary>Without a row it always holds.</summary>
    public bool CheckCondition()
    {
        if (_row is null) return true;
        // OR stops at the first check that holds, other types at the first that fails. With no
        // checks at all, OR gives false and the rest true.
        for (var i = 0; i < _checkValue.Length; i++)
            if (CheckCondition(i) == (_row.selectType == SELECT_TYPE.OR)) return _row.selectType == SELECT_TYPE.OR;
        return _row.selectType != SELECT_TYPE.OR;
    }

    public virtual bool CheckCondition(int index)
    {
        if (_row is null || index < 0 || index >= _checkValue.Length || _unit is null) return false;
        var check = _row.SkillCheckDatas[index];
        // Passives lower these two count thresholds for heroes: 10 with Add 2 and Multi 0.25
        // becomes 8 - 2, so 6.
        var value = check.ConditionType switch
        {
            CONDITION_TYPE.ATTACK_COUNT when _unit.Team == TEAM.PLAYER => SkillPassive.Of(_unit, _skillKey, SKILL_STAT.CN_ATK_CNT).Lower(check.ConditionValue),
            CONDITION_TYPE.DAMAGE_COUNT when _unit.Team == TEAM.PLAYER => SkillPassive.Of(_unit, _skillKey, SKILL_STAT.CN_DMG_CNT).Lower(check.ConditionValue),
            _ => check.ConditionValue,
        };
        return Holds(index, value);
    }

    /// <param name="against">In place of the check's own value.</param>
    protected bool Holds(int index, float? against)
    {
        if (_row is null || index < 0 || index >= _checkValue.Length) return false;
        var check = _row.SkillCheckDatas[index];
        var (measured, value) = (_checkValue[index], against ?? check.ConditionValue);
        // Flags combine: GREATER with EQUAL means at least, so 5 against 5 holds. With none of the
        // three set, nothing holds.
        return ((check.CompareType & COMPARE_TYPE.GREATER) != 0 && measured > value)
            || ((check.CompareType & COMPARE_TYPE.EQUAL) != 0 && measured == value)
            || ((check.CompareType & COMPARE_TYPE.LOWER) != 0 && measured < value);
    }

    public void AddCondition(CONDITION_TYPE type)
    {
        if (_row is null) return;
        for (var i = 0; i < _checkValue.Length; i++)
        {
            if (_row.SkillCheckDatas[i].ConditionType != type) continue;
            // Counters go up by one. Other kinds are measured afresh if they stand no later than
            // HP_RATE in the enum, so its order matters here.
            if (type is CONDITION_TYPE.ATTACK_COUNT or CONDITION_TYPE.DAMAGE_COUNT or CONDITION_TYPE.EVASION or CONDITION_TYPE.CRITICAL) _checkValue[i]++;
            else if (type <= CONDITION_TYPE.HP_RATE) Measure(i);
        }
        CheckEffect();
    }

    /// <summary>Counts in the first check of that kind.</summary>
    protected void CountFirst(CONDITION_TYPE type)
    {
        // FindIndex gives -1 when no check fits and the pattern then fails, as it does without a
        // row.
        if (_row?.SkillCheckDatas.FindIndex(check => check.ConditionType == type) is >= 0 and { } index) _checkValue[index]++;
    }

    /// <param name="index">One check, or -1 for all.</param>
    public void UpdateCondition(int index)
    {
        if (_row is null || _unit is null) return;
        for (var i = 0; i < _checkValue.Length; i++)
            if (index < 0 || i == index) Measure(i);
        CheckEffect();
    }

    private void Measure(int index)
    {
        if (_unit is null) return;
        var type = _row!.SkillCheckDatas[index].ConditionType;
        // The shift maps crowd control kinds by position: BLEEDING gives 256, the second after it
        // 1024, so both enums must keep the same order. Kinds not handled here keep their number,
        // which is why measuring does not wipe counters.
        _checkValue[index] = type switch
        {
            CONDITION_TYPE.DIST => _unit.GetTargetPositionDistance(),
            >= CONDITION_TYPE.BLEEDING and <= CONDITION_TYPE.BONDAGE when _unit.Target is UnitActor target =>
                target.GetCC((CC_TYPE)(256 << (type - CONDITION_TYPE.BLEEDING))),
            CONDITION_TYPE.HP_RATE => _unit.GetHPRateNonShield(),
            CONDITION_TYPE.DEAD_COUNT => HeroManager.IsValid() ? HeroManager.Instance.DeadHeroesCount() : 0,
            CONDITION_TYPE.SELF_DEAD => _unit.GetCurrentState() == UNIT_STATE.DEAD ? 1 : 0,
            _ => _checkValue[index],
        };
    }

    public void ResetCondition()
    {
        _effect = false;
        Array.Clear(_checkValue);
    }

    /// <summary>The body flashes once when the skill becomes ready.</summary>
    public void CheckEffect()
    {
        if (_effect || !CheckCondition()) return;
        _effect = true;
        if (_unit?.IsDead() == false) _unit.Body?.SetDamage(Color.White);
    }

    /// <summary>
    /// Looks at the first check alone; an empty list or no row gives false.
    /// </summary>
    public bool IsHpCondition() => _row?.SkillCheckDatas is [{ ConditionType: CONDITION_TYPE.HP_RATE or CONDITION_TYPE.SELF_DEAD }, ..];

    public bool IsSelfDeadCondition() => _row?.SkillCheckDatas is [{ ConditionType: CONDITION_TYPE.SELF_DEAD }, ..];
}
