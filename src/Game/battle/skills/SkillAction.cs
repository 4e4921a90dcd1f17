/*
 * Runs one row of the action table for its owner. UpdateSkillRate prepares the strength, Choose
 * may settle the targets ahead of time, and one of the two StartAction methods fills TargetActors,
 * plays the start effect and passes everything to the SkillBase made from the row. The first
 * starts from the owner, the second from a given point. The effect reports its end through
 * OnComplete. The mark on the ground is spawned and ended apart from all this.
 */
namespace Tovrin;

/// <summary>One action of a skill: where it happens, whom it reaches, how strong it is, and the effect that it hands this to.</summary>
public sealed partial class SkillAction
{
    private UnitActor? _unit;
    private SkillBase? _skill;
    private RangeCircle.Loan _rangeMark;
    private float _skillRate;
    /// <summary>
    /// Set by Choose and used up by the next start from the owner; the start from a point ignores
    /// it.
    /// </summary>
    private bool _hasChosen;

    public SkillAction(string key, UnitActor? unit, int skillKey)
    {
        SkillActionData = TableAccess.GetTableSkillActionData(key);
        if (SkillActionData is null) Log.Error($"Table SkillAction has no row {key}");
        _unit = unit;
        SkillKey = skillKey;
        Attribute = SkillActionData?.Attribute ?? CC_TYPE.NONE;
        _skill = SkillBase.Create(SkillActionData, unit);
    }

    public TableSkillActionData? SkillActionData { get; }

    public int SkillKey { get; }

    /// <summary>Whom the last firing reached, in order.</summary>
    public List<Actor> TargetActors { get; } = [];

    public Vector2 Origin { get; private set; }

    /// <summary>How much larger than in the table the last search was.</summary>
    public float RadiusRate { get; private set; } = 1;

    public CC_TYPE Attribute { get; private set; }

    public Action<bool>? OnComplete { get; private set; }

    /// <summary>The last firing came to nothing, and nobody will report its end.</summary>
    public bool IsIdle { get; internal set; }

    public void SetOwner(UnitActor unit)
    {
        _unit = unit;
        _skill?.SetUnit(unit);
    }

    public void UpdateSkillRate(float buff)
    {
        if (SkillActionData is not { } row) return;
        // A stat of 200 with a rate of 0.5 and a buff of 1.2 gives 120. Without an owner the stat
        // counts as 0.
        _skillRate = row.skillRateType == UNIT_STAT.NONE ? 0 : (_unit?.TotalStat.GetStat(row.skillRateType) ?? 0) * row.skillRateValue * buff;
        Attribute = SkillPassive.Of(_unit, SkillKey, SKILL_STAT.A_ATTRIBUTE).Add is > 0 and var attribute
            ? (CC_TYPE)UtilDunmere.ToIntRound(attribute) : row.Attribute;
    }

    public void UpdateSkillAttribute(CC_TYPE type)
    {
        Attribute = type;
        if (SkillActionData is null) return;
        // The row itself takes the new type, so a later UpdateSkillRate falls back to it.
        SkillActionData.Attribute = type;
        _skill = SkillBase.Create(SkillActionData, _unit);
    }

    /// <summary>Settles whom the next start reaches.</summary>
    public void Choose()
    {
        CheckTargetActor(null);
        _hasChosen = true;
    }

    public void StartAction(Action<bool>? onComplete)
    {
        OnComplete = onComplete;
        IsIdle = _skill is null;
        if (SkillActionData is not { } row || _unit is null) return;
        // Targets chosen earlier may have died or left since, so they are sifted again. Fallen
        // ranges are spared because their targets are meant to be dead, and a directly given
        // target is kept as it was.
        if (!_hasChosen) CheckTargetActor(null);
        else if (row.TableRangeData is { category: not Fallen, startPos: not TARGET_TYPE.TARGET }) TargetActors.RemoveAll(static actor => !actor.Exists() || actor.IsDead());
        _hasChosen = false;
        var value = Value(row);
        if (row.StartEffect is { } effect)
            UtilDunmere.StartEffect(effect, _unit, effect.effectTarget, _unit.GetSkin(), FacingAngle, effect.isRangeData ? this : null,
                effect.isSkillTime ? value.Duration : 0);
        if (_skill is null) return;
        // The position goes in before OnSkill, because without an interval the effect does its
        // work inside that call.
        _skill.TargetPos = _unit.Object.Position;
        _skill.OnSkill(this, TargetActors, value);
    }

    public void StartAction(Vector2 origin, Actor? targetActor, Action<bool>? onComplete, Vector2 dir)
    {
        OnComplete = onComplete;
        // Idle is assumed until the effect is about to run, so every early return below leaves it
        // true.
        IsIdle = true;
        if (SkillActionData is not { } row || _unit is null) return;
        TargetActors.Clear();
        if (row.TableRangeData?.startPos == TARGET_TYPE.TARGET && targetActor is not null) TargetActors.Add(targetActor);
        else
        {
            SetTarget(origin);
            // The list keeps its length: a hit D with A, B, C found gives D, A, B. When the search
            // found nobody, the hit actor is not added either.
            if (targetActor is not null && TargetActors.Count > 0)
            {
                // The one who was hit leads the list.
                if (!TargetActors.Remove(targetActor)) TargetActors.RemoveAt(TargetActors.Count - 1);
                TargetActors.Insert(0, targetActor);
            }
        }
        if (TargetActors.Count == 0) return;
        var value = Value(row);
        if (row.StartEffect is { } effect)
            UtilDunmere.StartEffect(effect, origin, _unit.GetSkin(), FacingAngle, effect.isRangeData ? row.TableRangeData : null,
                effect.isSkillTime ? value.Duration : 0);
        if (_skill is null) return;
        IsIdle = false;
        _skill.OriginPos = origin;
        // For bullets with a DIRECTION parameter this holds a direction instead of a place;
        // Skill_Bullet multiplies it by the bullet's distance.
        _skill.TargetPos = row.TableBulletData?.Parameters.ContainsKey(BULLET_PARAM.DIRECTION) == true ? dir : origin;
        _skill.OnSkill(this, TargetActors, value);
    }

    /// <summary>
    /// Raise leaves a duration or interval of 0 at 0, so passives cannot turn a single hit into a
    /// repeating one.
    /// </summary>
    private SkillActionValue Value(TableSkillActionData row) => new(
        row.skillAdditional + _skillRate,
        SkillPassive.Of(_unit, SkillKey, SKILL_STAT.A_DURATION).Raise(row.skillDuration),
        SkillPassive.Of(_unit, SkillKey, SKILL_STAT.A_INTERVER).Raise(row.skillInterver));

    /// <summary>Where the owner looks, in degrees.</summary>
    private float FacingAngle => _unit?.GetCenterForward().Degrees() ?? 0;

    public void SpawnRange(float time)
    {
        DespawnRange();
        if (SkillActionData?.TableRangeData is not { } range || _unit is null) return;
        // Blows are measured at the height of the bodies; their marks lie on the ground.
        var ground = GetOrigin() - new Vector2(0, UnitBody.CenterHeight);
        var mark = PoolManager.ActorPool.Spawn<RangeCircle>(range.rangeType == RANGE_TYPE.BOX ? "RangeBox" : "RangeCircle", null, ground);
        mark?.SetRange(range, _unit.Team, FacingAngle, time);
        _rangeMark = new RangeCircle.Loan(mark);
    }

    public void DespawnRange()
    {
        // SpawnRange comes through here first, so this also runs on an empty loan.
        _rangeMark.End();
        _rangeMark = default;
    }
}
