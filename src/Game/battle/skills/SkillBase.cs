/*
 * Carries out what an action sets off. Create picks the subclass for a row's skill type, and
 * OnSkill stores the action, its target list and the numbers, then runs Action once or lets a
 * routine repeat it. Subclasses do their work in Action; those that call the base version first
 * get evasion and hit effects settled for their units. Complete passes the result to the action's
 * OnComplete.
 */
using System.Collections;

namespace Tovrin;

/// <summary>What an action does to its targets: damage, healing, movement, crowd control.</summary>
public abstract class SkillBase
{
    /// <summary>
    /// After OnSkill this is the action's own list, not a copy, and the next search refills it;
    /// work that spreads over time needs a snapshot.
    /// </summary>
    protected List<Actor> Targets { get; private set; } = [];

    protected SkillActionValue actionValue;

    protected UnitActor UnitActor { get; private set; } = null!;

    protected SkillAction skillAction = null!;

    public Vector2 OriginPos { get; set; }

    public Vector2 TargetPos { get; set; }

    /// <summary>
    /// Usable from OnSkill on, since skillAction is unset before. Create makes no effect without a
    /// row, so an action that fires one has its row.
    /// </summary>
    protected TableSkillActionData Row => skillAction.SkillActionData!;

    /// <summary>The effect of an action's kind; null for those that do nothing by themselves.</summary>
    public static SkillBase? Create(TableSkillActionData? row, UnitActor? unit)
    {
        if (row is null) return null;
        var kind = TableAccess.GetTableCCData(row.ccKey)?.type ?? CC_TYPE.NONE;
        SkillBase? skill = row.skillType switch
        {
            SKILL_TYPE.ATTACK => new Skill_Damage(false),
            SKILL_TYPE.TRUE_ATTACK => new Skill_Damage(true),
            SKILL_TYPE.BULLET => new Skill_Bullet(),
            SKILL_TYPE.TAUNT => new Skill_Taunt(),
            SKILL_TYPE.HEAL => new Skill_Heal(),
            SKILL_TYPE.ATTRACT => new Skill_Attract(),
            SKILL_TYPE.BUFF => new Skill_Buff(false),
            SKILL_TYPE.BUFF_TARGET => new Skill_Buff(true),
            SKILL_TYPE.JUMP => new Skill_Jump(),
            SKILL_TYPE.AIRBORNE => new Skill_Airborne(),
            SKILL_TYPE.DASH => new Skill_Dash(),
            SKILL_TYPE.KNOCKBACK => new Skill_Knockback(),
            SKILL_TYPE.CC => new Skill_CC(kind),
            SKILL_TYPE.CLEAR_CC => new Skill_Clear_CC(kind),
            SKILL_TYPE.ATTACK_RATE => new Skill_DamageRate(),
            SKILL_TYPE.RESURRECTION => new Skill_Resurrection(),
            SKILL_TYPE.SHIELD => new Skill_Shield(),
            _ => null,
        };
        // An effect made without an owner must get one through SetUnit before it fires.
        if (unit is not null) skill?.SetUnit(unit);
        return skill;
    }

    public void SetUnit(UnitActor unitActor) => UnitActor = unitActor;

    public void OnSkill(SkillAction action, List<Actor> targets, SkillActionValue value)
    {
        (skillAction, Targets, actionValue) = (action, targets, value);
        if (!string.IsNullOrEmpty(Row.sound)) SoundManager.OnPlay(Row.sound, place: UnitActor?.Object.Position);
        if (value.Interver > 0) Routine.Start(CorAction());
        else Action();
    }

    private IEnumerator CorAction()
    {
        // A duration of 3 and an interval of 1 tick at 0, 1 and 2 seconds and complete at 3. A
        // duration of 0 completes without a tick.
        while (actionValue.Duration > 0)
        {
            Action();
            // The remaining time is written back, so in that example hit effects that last as long
            // as the skill get 3, then 2, then 1.
            actionValue = actionValue with { Duration = actionValue.Duration - actionValue.Interver };
            yield return Wait.Seconds(actionValue.Interver);
        }
        Complete();
    }

    protected void Complete(bool success = true) => skillAction.OnComplete?.Invoke(success);

    /// <summary>The work of one tick. First of all comes the question who steps aside.</summary>
    public virtual void Action()
    {
        foreach (var target in Targets.Snapshot())
        {
            // Resources and other actors that are not units get neither evasion nor a hit effect
            // here.
            if (target is not UnitActor unit || !unit.Exists() || unit.Evasion) continue;
            if (unit.Team != UnitActor.Team && Chance.Unit > 1 - unit.GetStat(UNIT_STAT.EVASION_RATE) - UnitActor.GetStat(UNIT_STAT.ATTACK_RATE))
                unit.SetEvasion();
            else HitEffect(unit);
        }
    }

    public void HitEffect(Actor actor)
    {
        if (Row.HitEffect is { } effect)
            UtilDunmere.StartEffect(effect, effect.effectTarget == TARGET_TYPE.MINE ? UnitActor : actor, TARGET_TYPE.MINE,
                UnitActor.GetSkin(), 0, effect.isRangeData ? skillAction : null, effect.isSkillTime ? actionValue.Duration : 0);
    }

    /// <summary>The row's figure, made from a unit's own block.</summary>
    protected float OwnValue(UnitActor unit) =>
        Row.skillAdditional + (Row.skillRateType == UNIT_STAT.NONE ? 0 : unit.UnitData.GetStat(Row.skillRateType) * Row.skillRateValue);

    /// <summary>
    /// Copied into an array at each call, so a routine can keep it while the list changes, but must
    /// ask Exists again later.
    /// </summary>
    protected IEnumerable<UnitActor> Units => Targets.OfType<UnitActor>().Where(unit => unit.Exists()).ToArray();
}

/// <summary>The numbers of one firing.</summary>
public readonly record struct SkillActionValue(float Value, float Duration, float Interver);
