/*
 * Gives a skill's targets an effect: taunt, healing, a stat buff, a shield, revival, or crowd
 * control put on or taken off. Each action runs the base step first, goes through Units, and calls
 * Complete last, also when there was nobody to act on. Buffs and crowd control pass over units in
 * invincibility; the other actions don't ask.
 */
namespace Tovrin;

public sealed class Skill_Taunt : SkillBase
{
    public override void Action()
    {
        base.Action();
        foreach (var unit in Units)
        {
            unit.Target = UnitActor;
            unit.Buff(UNIT_STAT.TAUNT, 1, actionValue.Duration, UnitActor.Team);
        }
        Complete();
    }
}

public sealed class Skill_Heal : SkillBase
{
    public override void Action()
    {
        base.Action();
        // At least 1, so a figure of 0.4 still heals 1. Heal hands the negated amount to Damage,
        // where a figure below 0 would count as a hit.
        var amount = MathF.Max(actionValue.Value, 1);
        foreach (var unit in Units) DPS.AddDPSValue(UnitActor, DPSType.HEAL, unit.Heal(amount, show: true), true);
        Complete();
    }
}

/// <summary>Raises a stat for some time, by the caster's figures or by the target's own.</summary>
public sealed class Skill_Buff(bool byTarget) : SkillBase
{
    public override void Action()
    {
        base.Action();
        foreach (var unit in Units)
            if (!unit.IsInVincibility()) unit.Buff(Row.skillRateType, OwnValue(byTarget ? unit : UnitActor), actionValue.Duration, UnitActor.Team);
        Complete();
    }
}

public sealed class Skill_Shield : SkillBase
{
    public override void Action()
    {
        base.Action();
        var amount = OwnValue(UnitActor);
        foreach (var unit in Units)
        {
            unit.Buff(UNIT_STAT.SHIELD, amount, actionValue.Duration, UnitActor.Team);
            unit.UI?.SetDamage(unit.GetHP(), unit.GetStat(UNIT_STAT.HP));
        }
        Complete();
    }
}

public sealed class Skill_Resurrection : SkillBase
{
    public override void Action()
    {
        base.Action();
        foreach (var unit in Units) unit.ResurrectionUnit(actionValue.Value, actionValue.Duration + 0.1f);
        Complete();
    }
}

/// <summary>Puts crowd control on its targets; without a kind, all eight.</summary>
public sealed class Skill_CC(CC_TYPE kind) : SkillBase
{
    public override void Action()
    {
        base.Action();
        // Taken once, from the caster, so the targets all get the same strength.
        var value = OwnValue(UnitActor);
        foreach (var unit in Units)
        {
            if (unit.IsInVincibility()) continue;
            // NONE works as a wildcard: STUN gives a single dose, NONE one dose for each other
            // value of the enum.
            foreach (var one in Enum.GetValues<CC_TYPE>())
                if (one != CC_TYPE.NONE && (kind == one || kind == CC_TYPE.NONE)) unit.AddCC(UnitActor, one, value, actionValue.Duration);
        }
        Complete();
    }
}

public sealed class Skill_Clear_CC(CC_TYPE kind) : SkillBase
{
    public override void Action()
    {
        base.Action();
        foreach (var unit in Units)
        {
            // As in Skill_CC, NONE is no kind of its own but means no restriction.
            if (kind == CC_TYPE.NONE) unit.CCClear();
            else unit.CCClear(kind);
        }
        Complete();
    }
}
