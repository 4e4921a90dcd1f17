/*
 * Turns an action's value into damage, as an amount in Skill_Damage or as a part of the target's
 * health in Skill_DamageRate. Both let the base Action settle evasion and hit effects first, then
 * go through a snapshot of the targets. Resources are damaged directly; other targets go through
 * the shared Strike, which rolls the critical, deals and records the damage and answers with life
 * steal and thorns. However many criticals land in one run, the owner's CRITICAL condition is
 * raised once.
 */
namespace Tovrin;

/// <summary>A hit: elements, bosses and criticals raise it; life steal and thorns answer it.</summary>
public sealed class Skill_Damage(bool trueDmg) : SkillBase
{
    public override void Action()
    {
        base.Action();
        var stats = UnitActor.TotalStat;
        var element = ElementFactor(stats, skillAction.Attribute);
        // The floor of 1 applies to units; resources below take the plain value plus the tool's
        // stat.
        var basis = MathF.Max(actionValue.Value, 1);
        var critical = false;
        foreach (var target in Targets.Snapshot())
        {
            if (!target.Exists()) continue;
            if (target is ResourceActor resource)
            {
                var tool = resource.ResourceData.ResourceType == RESOURCE_TYPE.TREE ? UNIT_STAT.TREE_DAMAGE : UNIT_STAT.STONE_DAMAGE;
                resource.Damage(actionValue.Value + stats[tool], critical: false, skillAction.Attribute, show: true, trueDamage: false, addDps: true);
                continue;
            }
            // With BS_DMG 0.5, an element factor of 1.2 and a basis of 100, a boss is struck for
            // 180 before criticals.
            var boss = target is UnitActor { UnitData.EliteType: ELITE_TYPE.BOSS } ? 1 + stats.GetStat(UNIT_STAT.BS_DMG) : 1;
            critical |= Strike(UnitActor, target, boss * element * basis, stats, skillAction.Attribute, true, trueDmg, true);
        }
        if (critical) UnitActor.AddCondition(CONDITION_TYPE.CRITICAL);
        Complete();
    }

    private static float ElementFactor(in UnitData stats, CC_TYPE attribute)
    {
        // Bonuses add up: 0.2 for bleeding and 0.1 for burn give 1.3. FROSTBITE and FROZEN share
        // one stat, counted once even when both are set.
        var factor = 1f;
        if ((attribute & CC_TYPE.BLEEDING) != 0) factor += stats[UNIT_STAT.BLD_DMG];
        if ((attribute & CC_TYPE.POISON) != 0) factor += stats[UNIT_STAT.PSN_DMG];
        if ((attribute & (CC_TYPE.FROSTBITE | CC_TYPE.FROZEN)) != 0) factor += stats[UNIT_STAT.FST_DMG];
        if ((attribute & CC_TYPE.BURN) != 0) factor += stats[UNIT_STAT.BRN_DMG];
        return factor;
    }

    /// <returns>Whether a critical landed.</returns>
    internal static bool Strike(UnitActor owner, Actor target, float amount, in UnitData stats, CC_TYPE attribute, bool show, bool isTrue, bool thornsByDamage)
    {
        var (unit, isFoe) = (target as UnitActor, target.Team != owner.Team);
        // A rate of 0.3 against an immunity of 0.1 leaves a chance of 0.2; at 0 or below nothing
        // is rolled.
        var critical = unit is not null && isFoe && stats.CriticalRate - unit.GetStat(UNIT_STAT.IMMUNE_CRITICAL) is > 0 and var chance && Chance.Unit <= chance;
        if (critical) amount *= stats.CriticalDamage;
        if (isFoe) target.Body?.AimFlinch(owner.Object.Position);
        var done = target.Damage(amount, critical, attribute, show, isTrue, isFoe);
        DPS.AddDPSValue(owner, DPSType.DMG, done, isFoe);
        // A hit that did nothing reports no critical and sets off neither life steal nor thorns.
        if (done <= 0 || unit is null) return false;
        if (!isFoe) return critical;
        // Measured on the damage done, not the amount sent: 80 done with 0.1 asks for a heal of 8.
        if (stats.Vampiric > 0) DPS.AddDPSValue(owner, DPSType.HEAL, owner.Heal(done * stats.Vampiric, show: false), true);
        // Thorns reach the owner through Damage and not Strike, so the critical roll and life
        // steal above are not run for them. With thornsByDamage a thorn of 0.2 and a DAMAGE of 50
        // give 10; otherwise the stat itself is the amount.
        if (unit.GetStat(UNIT_STAT.THORN) is > 0.001f and var thorn)
            DPS.AddDPSValue(unit, DPSType.DMG,
                owner.Damage(thornsByDamage ? thorn * unit.GetStat(UNIT_STAT.DAMAGE) : thorn, critical: false, CC_TYPE.NONE, show: true, trueDamage: false, addDps: true), true);
        return critical;
    }
}

/// <summary>Takes a part of the target's health.</summary>
public sealed class Skill_DamageRate : SkillBase
{
    private const int AbyssCategory = 3;
    private const int BottomLevel = 999;

    public override void Action()
    {
        base.Action();
        var stats = UnitActor.TotalStat;
        var critical = false;
        foreach (var target in Targets.Snapshot())
        {
            if (!target.Exists()) continue;
            if (target is ResourceActor resource) resource.Damage(resource.GetHP() * actionValue.Value, critical: false, skillAction.Attribute, show: true, trueDamage: false, addDps: true);
            else critical |= Skill_Damage.Strike(UnitActor, target, actionValue.Value * Health(target), stats, skillAction.Attribute,
                target.Team != UnitActor.Team, false, false);
        }
        if (critical) UnitActor.AddCondition(CONDITION_TYPE.CRITICAL);
        Complete();
    }

    /// <summary>Great bosses count as an ordinary unit of their level, or a tenth of them would end every fight.</summary>
    private static float Health(Actor target)
    {
        var rows = TableAccess.GetTableBaseStatDictionary()?.Values;
        if (UtilDunmere.IsBossHuntBoss(target.Key) || DungeonManager.FieldType == FIELD_TYPE.DPS) return (int)(rows?.FirstOrDefault(row => row.level == target.Level)?.hp ?? 0);
        // The ordinary case takes what GetHP gives at that moment, so with a value of 0.1 a target
        // at 1000 is struck for 100, and at 900 for 90.
        if (target is not UnitActor unit || !UtilDunmere.IsAbyssBoss(unit)) return target.GetHP();
        TableBaseStatData? At(int? level) => rows?.FirstOrDefault(row => row.category == AbyssCategory && row.level == level);
        // Without an abyss level, or without a row for it, the row of BottomLevel is used; if that
        // is missing too, the result is 0.
        return (int)((At(DungeonManager.AbyssSystem?.Level) ?? At(BottomLevel))?.hp ?? 0);
    }
}
