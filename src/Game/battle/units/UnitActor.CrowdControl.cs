/*
 * Keeps the timed conditions, such as burns, slows and stuns, that hamper or hurt a unit. AddCC
 * records a dose in _ccDatas and, through AddCCEffect, adds its strength to AddUnitData and shows
 * it on the body. GetCC reads the strength less immunities, and slows, wounds and looks follow
 * from it. CorCC runs while doses are left, counts them down, hands spent ones to Expire and lets
 * CCDamage hurt. The list and the summed strengths describe the same doses, so whoever drops a
 * dose must take its strength out too.
 */
using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    /// <summary>
    /// Kinds that stop a unit instead of stacking: a second dose lengthens the one that runs, and
    /// expiry clears the whole strength at once.
    /// </summary>
    private const CC_TYPE Holds = CC_TYPE.FROZEN | CC_TYPE.STUN | CC_TYPE.BONDAGE;
    private static readonly CC_TYPE[] Kinds = [.. Enum.GetValues<CC_TYPE>().Where(kind => kind != CC_TYPE.NONE)];

    /// <summary>Kinds that hurt: the burst that shows each second's damage.</summary>
    private static readonly (CC_TYPE Kind, string Burst)[] Wounds =
        [(CC_TYPE.BLEEDING, "Fx_DeBuff_Bleeding_02"), (CC_TYPE.POISON, "Fx_DeBuff_Posion_02"), (CC_TYPE.BURN, "Fx_DeBuff_Fire_02")];

    private static readonly Wait CcTick = Wait.Seconds(UnitManager.BT_TIME);
    private Routine? _ccHandle;

    /// <summary>Kinds whose last skill is being fired: it may bring the same kind again.</summary>
    private CC_TYPE _bursting;

    /// <summary>
    /// Reads the raw strength, before immunities. A dose that GetCC reports as 0 because the unit
    /// is immune still counts here.
    /// </summary>
    private bool HasCC(CC_TYPE kind) => UnitData.CcStat.CheckCC(kind) || AddUnitData.CcStat.CheckCC(kind);

    /// <summary>The strength of a kind after immunities; for a curse the factor that it leaves.</summary>
    public float GetCC(CC_TYPE kind)
    {
        // Immunity is subtracted from most strengths but added to the factor of a curse. A curse
        // of 0.3 with an immunity of 0.1 leaves min(0.7 + 0.1, 1) = 0.8 of the health.
        float Immune(UNIT_STAT stat) => UnitData[stat] + AddUnitData[stat];
        var value = UnitData.CcStat[kind] + AddUnitData.CcStat[kind];
        return kind switch
        {
            CC_TYPE.CURSE => MathF.Min(Math.Clamp(1 - value, 0, 1) + Immune(UNIT_STAT.IMMUNE_CURSE), 1),
            CC_TYPE.BLEEDING => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_BLEEDING), 0),
            CC_TYPE.POISON => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_POISON), 0),
            CC_TYPE.BURN => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_BURN), 0),
            CC_TYPE.FROSTBITE => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_SLOW), 0),
            CC_TYPE.FROZEN => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_FROZEN), 0),
            CC_TYPE.STUN => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_STUN), 0),
            CC_TYPE.BONDAGE => MathF.Max(value - Immune(UNIT_STAT.IMMUNE_BONDAGE), 0),
            _ => 0,
        };
    }

    /// <summary>Whether a kind still shows. A curse is read raw: its strength is a factor, never 0.</summary>
    private bool Suffers(CC_TYPE kind) => kind == CC_TYPE.CURSE ? AddUnitData.CcStat.Curse > Least : GetCC(kind) > Least;

    /// <summary>
    /// A factor for speed: frostbite of 0.3 leaves 0.7, and being frozen gives 0 whatever the
    /// frostbite.
    /// </summary>
    public float GetSlow() => IsFrozen() ? 0 : Math.Clamp(1 - GetCC(CC_TYPE.FROSTBITE), 0, 1);

    public bool IsFrozen() => GetCC(CC_TYPE.FROZEN) > Least;

    public bool IsStun() => GetCC(CC_TYPE.STUN) > Least;

    public bool IsBondage() => GetCC(CC_TYPE.BONDAGE) > Least;

    /// <summary>
    /// Taunt needs a living target to be bound to; the stat alone does not count.
    /// </summary>
    public bool IsTaunt() => UnitData.Taunt + AddUnitData.Taunt > 0 && Target.Exists() && !Target.IsDead();

    public void AddCC(UnitActor caster, CC_TYPE ccType, float value, float time)
    {
        if (ccType == CC_TYPE.NONE || IsInVincibility() || IsDead()) return;
        if (!HasCC(ccType)) AddCCEffect(ccType, value, time, caster);
        else if ((ccType & Holds) != 0)
        {
            if (_ccDatas.Find(data => data.CcType == ccType) is { } held)
            {
                // The larger of the two times wins, they are not added: 2 seconds left and a new
                // dose of 3 give 3. The strength in AddUnitData stays untouched here.
                held.Value += value;
                held.Timer = MathF.Max(held.Timer, time);
            }
        }
        else
        {
            AddCCEffect(ccType, value, time, caster);
            KeepLimit(caster, ccType);
        }
        // One countdown serves all doses, so it is started again only after the last one has
        // ended. A second one running beside it would count time and wounds twice.
        if (_ccHandle is not { IsRunning: true }) _ccHandle = StartRoutine(CorCC(), runsWhileOff: true);
    }

    /// <summary>Too many doses of a kind set off its last skill; without one the shortest fall out.</summary>
    private void KeepLimit(UnitActor caster, CC_TYPE kind)
    {
        if (!SkillSystem.Instance.Skills.TryGetValue(kind, out var rule) || !rule.IsMax(_ccDatas.Count(dose => dose.CcType == kind))) return;
        if (rule.Skill is null)
        {
            // Longest first, so what is skipped over stays: timers 5, 3 and 1 with a limit of 2
            // lose the 1. The copy is needed because the loop removes from the list that it
            // queries.
            foreach (var dose in _ccDatas.Where(dose => dose.CcType == kind).OrderByDescending(dose => dose.Timer).Skip(rule.TableCcData!.maxCount).ToArray())
            {
                _ccDatas.Remove(dose);
                AddUnitData.RemoveCC(kind, dose.Value);
            }
        }
        else if (GetCC(kind) > 0 && (_bursting & kind) == 0)
        {
            // The mark is set before the skill starts, since the skill may add the same kind to
            // this unit and come back here through AddCC. Without it the skill could set itself
            // off again. The doses are cleared only afterwards.
            _bursting |= kind;
            SkillSystem.Instance.StartMaxSkill(caster, this, kind);
            _bursting &= ~kind;
            CCClear(kind);
        }
    }

    public void AddCCEffect(CC_TYPE ccType, float value, float time, UnitActor? caster)
    {
        // Has to be asked before the dose is added, or the condition would never count as new and
        // its sound would not play.
        var isNew = !Suffers(ccType);
        _ccDatas.Add(new CCData(ccType, value, time, caster));
        AddUnitData.AddCC(ccType, value);
        if (caster?.Team == TEAM.PLAYER) DungeonManager.AddCondiValue(ccType, UnitData.EliteType);
        // When immunity swallows the dose, it stays in the list and runs out there, but breaks
        // nothing off and shows nothing.
        if (!Suffers(ccType)) return;
        if (ccType == CC_TYPE.STUN) BreakOff();
        if ((ccType & Holds) != 0) ResetStat();
        ShowSlow(ccType);
        if (isNew) SoundManager.OnPlay(SoundOf(ccType), place: Object.Position);
        ShowEffect(ccType, EffectOf(ccType));
        ShowPallor();
    }

    /// <summary>The other conditions are heard by the hits that bring them.</summary>
    private static string? SoundOf(CC_TYPE kind) => kind switch
    {
        CC_TYPE.POISON => "SOUND_SKILL_0009",
        CC_TYPE.STUN => "SOUND_SKILL_0010",
        CC_TYPE.BONDAGE => "SOUND_SKILL_0012",
        _ => null,
    };

    private void ShowPallor()
    {
        var suffered = CC_TYPE.NONE;
        // With effects switched off, or on a dead unit, nothing is collected, and so the pallor is
        // taken away.
        foreach (var kind in Kinds)
            if (UserDataManager.UserOption.IsFx && !IsDead() && Suffers(kind)) suffered |= kind;
        UnitBody?.SetPallor(suffered);
    }

    private static string EffectOf(CC_TYPE kind) => kind switch
    {
        CC_TYPE.BLEEDING => "Fx_DeBuff_Bleeding_01",
        CC_TYPE.POISON => "Fx_DeBuff_Posion_01",
        CC_TYPE.BURN => "Fx_DeBuff_Fire_01",
        CC_TYPE.CURSE => "Fx_DeBuff_Curse_01",
        CC_TYPE.FROSTBITE => "Fx_DeBuff_Frostbite_01",
        CC_TYPE.FROZEN => "Fx_DeBuff_Frozen_01",
        CC_TYPE.STUN => "Fx_DeBuff_Stun_01",
        _ => "Fx_DeBuff_Restraint_01",
    };

    /// <summary>A lasting look on the body, one for each kind.</summary>
    private void ShowEffect(CC_TYPE kind, string name)
    {
        if (!_ccEffectActors.ContainsKey(kind) && ShowOnBody(name) is { } effect) _ccEffectActors[kind] = effect;
    }

    private EffectActor? ShowOnBody(string name) =>
        UserDataManager.UserOption.IsFx && UnitBody is { } body ? EffectActor.SpawnOn(name, body) : null;

    private void ShowSlow(CC_TYPE kind)
    {
        if ((kind & (CC_TYPE.FROSTBITE | CC_TYPE.FROZEN)) == 0 || Body is null) return;
        if (kind == CC_TYPE.FROSTBITE) UnitBody?.SetFrostbite(UnitData.EliteType, GetSlow() < 1);
        // Attack speed and slow are multiplied: an attack at 1.2 under a slow of 0.7 plays at
        // 0.84. Frozen gives 0 and halts the body.
        Body.SetTimeScale((Body.IsAttack ? GetStat(UNIT_STAT.ATTACK_SPEED) : 1) * GetSlow());
        ResetStat();
    }

    public void RemoveCCEffect(CC_TYPE ccType)
    {
        ShowPallor();
        if (!IsDead())
        {
            ShowSlow(ccType);
            // The look stays while other doses or the unit's own stats keep the condition up. The
            // dead skip this test and lose it at once.
            if (_ccEffectActors.ContainsKey(ccType) && Suffers(ccType)) return;
        }
        if (!_ccEffectActors.Remove(ccType, out var effect)) return;
        effect.OnExit();
        if (ccType == CC_TYPE.FROZEN && !IsDead() && IsActive) ShowOnBody("Fx_DeBuff_Frozen_02")?.StartAlive();
    }

    public void CCClear()
    {
        foreach (var kind in Kinds)
        {
            // The strength goes first, because RemoveCCEffect leaves the look of a living unit in
            // place while the condition still shows.
            AddUnitData.ClearCC(kind);
            RemoveCCEffect(kind);
        }
        _ccDatas.Clear();
        // RemoveCCEffect does not touch the slow of a dead unit, so frost and time scale are reset
        // here for the dead as well.
        UnitBody?.SetFrostbite(UnitData.EliteType, false);
        Body?.SetTimeScale(1);
    }

    public void CCClear(CC_TYPE kind)
    {
        AddUnitData.ClearCC(kind);
        RemoveCCEffect(kind);
        _ccDatas.RemoveAll(data => data.CcType == kind);
    }

    /// <summary>Counts the doses down, ten times a second, and lets wounds hurt: silently, with their sum shown once a second.</summary>
    private IEnumerator CorCC()
    {
        var hidden = new float[Wounds.Length];
        var ticks = new int[Wounds.Length];
        while (!IsDead() && _ccDatas.Count > 0)
        {
            // Backwards, because Expire removes the entry at hand. The second bound ends the pass
            // if an expiry has shortened the list further than that.
            for (var i = _ccDatas.Count - 1; i >= 0 && i < _ccDatas.Count; i--)
            {
                if (_ccDatas[i].Timer > 0) _ccDatas[i].Timer -= UnitManager.BT_TIME;
                else Expire(_ccDatas[i], hidden);
            }
            for (var i = 0; i < Wounds.Length; i++)
            {
                // Without any dose of the kind, the sum and the ticks start from 0 for the next
                // wound.
                if (HasCC(Wounds[i].Kind)) CCDamage(i, ref hidden[i], ref ticks[i]);
                else (hidden[i], ticks[i]) = (0, 0);
                if (IsDead()) break;
            }
            yield return CcTick;
        }
        if (IsDead()) CCClear();
    }

    private void Expire(CCData dose, float[] hidden)
    {
        var kind = dose.CcType;
        _ccDatas.Remove(dose);
        if ((kind & Holds) != 0)
        {
            // Must be read before the strength is cleared. Bondage is left out, so its end
            // interrupts nothing.
            if (kind != CC_TYPE.BONDAGE && GetCC(kind) > Least) BreakOff();
            AddUnitData.ClearCC(kind);
        }
        else AddUnitData.RemoveCC(kind, dose.Value);
        var wound = Array.FindIndex(Wounds, one => one.Kind == kind);
        // When the last dose goes before a full second is over, the damage gathered so far is
        // shown now, as no later tick would do it.
        if (wound >= 0 && hidden[wound] > 0 && !HasCC(kind))
        {
            base.Damage(hidden[wound], critical: false, CC_TYPE.NONE, show: true, trueDamage: true, addDps: true);
            hidden[wound] = 0;
        }
        RemoveCCEffect(kind);
    }

    private void CCDamage(int wound, ref float hidden, ref int ticks)
    {
        // A tenth of the strength for each tick: 50 takes 5, and ten ticks show 50. The sum holds
        // what Damage answers, so blocked or capped damage is not shown.
        hidden += Damage(GetCC(Wounds[wound].Kind) * 0.1f, critical: false, CC_TYPE.NONE, show: false, trueDamage: true, addDps: true);
        if (hidden > 0)
        {
            ticks++;
            foreach (var dose in _ccDatas)
                if (dose is { Caster: { Team: TEAM.PLAYER } caster, CcType: CC_TYPE.BLEEDING or CC_TYPE.POISON or CC_TYPE.BURN })
                    DPS.AddDPSValue(caster, DPSType.DMG, dose.Value * 0.1f, true);
        }
        if (ticks < 10) return;
        ShowOnBody(Wounds[wound].Burst)?.StartAlive();
        // The health was already taken tick by tick. Calling the base goes round the override,
        // whose Apply would take it a second time.
        if (hidden > 0) base.Damage(hidden, critical: false, CC_TYPE.NONE, show: true, trueDamage: true, addDps: true);
        (hidden, ticks) = (0, 0);
    }
}
