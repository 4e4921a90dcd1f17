/*
 * Changes and reports the health of a unit, which lies in two blocks: its own in UnitData and the
 * additions in AddUnitData. Damage takes hits as positive and heals as negative numbers; it sifts
 * out what can't land, lessens a hit by armour, caps it, lets Apply spread it over the blocks and
 * sets the state to DEAD when nothing is left. Callers rely on the returned amount, which is what
 * remained after all this. Shield and evasion have their switches here, and FullHeal refills a
 * resting unit in steps.
 */
using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    /// <summary>
    /// Floats seldom land on exactly 0, so health, shields and conditions up to this size count as
    /// gone.
    /// </summary>
    private const float Least = 0.001f;
    private Routine? _healHandle;

    public override float GetHP() => UnitData.CurrentHP + AddUnitData.CurrentHP;

    public override float GetDmg() => GetStat(UNIT_STAT.DAMAGE);

    private float SummedMaxHP => UnitData.MaxHP + AddUnitData.MaxHP;

    /// <summary>What it can hold now: a curse takes part of it.</summary>
    private float EffectiveMaxHP => GetStat(UNIT_STAT.HP);

    public override float GetHPRateNonShield() => Part(GetHP(), SummedMaxHP);

    /// <summary>
    /// The shield widens the whole but not the part: 80 health of 100 with a shield of 25 gives 80
    /// / 125 = 0.64, and GetShieldRate gives 0.2 for the rest of the bar.
    /// </summary>
    public override float GetHPRate() => Part(GetHP(), SummedMaxHP + UnitData.Shield + AddUnitData.Shield);

    public override float GetShieldRate()
    {
        var shield = UnitData.Shield + AddUnitData.Shield;
        return Part(shield, shield + SummedMaxHP);
    }

    /// <summary>
    /// Without any maximum the rate is 0, which also avoids a division by zero.
    /// </summary>
    private static float Part(float value, float whole) => whole <= 0 ? 0 : Math.Clamp(value / whole, 0, 1);

    /// <summary>
    /// The state counts as well as the health, so a fallen unit stays dead even if its health is
    /// raised again.
    /// </summary>
    public override bool IsDead() => GetHP() <= Least || _currentState == UNIT_STATE.DEAD;

    public bool IsInVincibility() => UnitData.Invincibility || AddUnitData.Invincibility;

    /// <summary>Takes a hit, or heals below 0, and answers what really happened.</summary>
    public override float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        if (Key.Length == 0 || _currentState == UNIT_STATE.DEAD || IsInVincibility() || damage == 0 || LiveField.IsStill) return 0;
        if (damage > 0 && Team == TEAM.PLAYER && MapManager.IsValid() && MapManager.Instance.BonfireActor is { Activate: true }) return 0;
        var most = EffectiveMaxHP;
        if (damage < 0 && GetHP() >= most) return 0;
        // True damage, such as the ticks of wounds, passes both evasion and armour.
        if (damage > 0 && !trueDamage)
        {
            if (Evasion)
            {
                ShowMiss();
                AddCondition(CONDITION_TYPE.EVASION);
                return 0;
            }
            damage = AfterArmour(damage, attribute);
        }
        if (Key == HonestyBox) damage = 1;
        if (damage > 0 && TableUnitData.TableUnitStatData is { lootType: LOOT_TYPE.HIT } loot && Chance.Unit <= loot.lootRate) DropResource();
        if (UnitData.CurrentHP > UnitData.GetStat(UNIT_STAT.HP)) UnitData.RestoreHp();
        if (AddUnitData.CurrentHP > AddUnitData.GetStat(UNIT_STAT.HP)) AddUnitData.RestoreHp();
        damage = MathF.Min(damage, GetHP());
        // A heal stops at the room there is: 90 health, a limit of 100 and a heal of 30 turn -30
        // into 90 - 100 = -10, and -10 is what the caller gets.
        if (GetHP() - damage > most) damage = GetHP() - most;
        base.Damage(damage, critical, attribute, show, trueDamage, addDps: true);
        Apply(damage, most);
        // Has to stand between Apply and the test for death: a protected unit is lifted back to 1
        // before anyone can see it as fallen.
        if (IsKeptAlive() && GetHP() < 1) UnitData.CurrentHP = 1;
        var left = GetHP();
        // A crumb of health counts as dead everywhere else: it must not be left standing.
        if (left <= Least) SetState(UNIT_STATE.DEAD);
        UI?.SetDamage(left, most);
        if (damage > Least && show) AddCondition(CONDITION_TYPE.DAMAGE_COUNT);
        if (damage > 0) DPS.AddDPSValue(this, DPSType.TDMG, damage, addDps);
        AddSkillHpCheck();
        return damage;
    }

    private float AfterArmour(float damage, CC_TYPE attribute)
    {
        var total = TotalStat;
        // Armour is in percent, the resistances are fractions, and those that match the attribute
        // add up. A bleeding hit of 100 against armour 20, resistance 0.1 and defence 5 does 100 -
        // 30 - 5 = 65. However strong the defence, at least 1 gets through.
        var rate = total.Armor / 100;
        if ((attribute & CC_TYPE.BLEEDING) != 0) rate += total.GetStat(UNIT_STAT.BLD_ARMOR);
        if ((attribute & CC_TYPE.POISON) != 0) rate += total.GetStat(UNIT_STAT.PSN_ARMOR);
        if ((attribute & (CC_TYPE.FROSTBITE | CC_TYPE.FROZEN)) != 0) rate += total.GetStat(UNIT_STAT.FST_ARMOR);
        if ((attribute & CC_TYPE.BURN) != 0) rate += total.GetStat(UNIT_STAT.BRN_ARMOR);
        return MathF.Max(damage - (damage * rate) - total.Defence, 1);
    }

    private void Apply(float damage, float most)
    {
        if (damage > 0)
        {
            // The added block pays first, as long as its health and shield together exceed the
            // hit; the unit's own health is then not touched.
            if (AddUnitData.CurrentHP + AddUnitData.Shield > damage)
            {
                AddUnitData.SetDamage(damage);
                if (AddUnitData.Shield < Least) RemoveShield();
            }
            else
            {
                if (AddUnitData.Shield > Least) RemoveShield();
                var rest = damage - AddUnitData.CurrentHP;
                AddUnitData.ClearHP();
                UnitData.SetDamage(rest);
            }
        }
        else if (UnitData.CurrentHP - damage > most)
        {
            var own = most - UnitData.CurrentHP;
            UnitData.RestoreHp();
            AddUnitData.SetDamage(own + damage);
        }
        else UnitData.SetDamage(damage);
        // Under a curse there is less room than the block could hold. Filled up instead, he could not be hurt.
        if (UnitData.CurrentHP > most) UnitData.CurrentHP = MathF.Min(UnitData.MaxHP, most);
        if (AddUnitData.CurrentHP > EffectiveMaxHP) AddUnitData.CurrentHP = MathF.Min(AddUnitData.MaxHP, EffectiveMaxHP);
    }

    /// <summary>Some may not fall yet: the doorkeeper of the prologue, and a party that the story protects.</summary>
    private bool IsKeptAlive() => Team == TEAM.PLAYER
        ? UserDataManager.UserHero.IsInstantInVincibility()
        : TableUnitData.statKey == "UnitStat709000" && UserDataManager.User.IsPrologue();

    private void ShowMiss()
    {
        if (UserDataManager.UserOption.IsFont != 0) WorldUINumText.Show(this, "MISS", new Color(0, 1, 1), 1, 1);
    }

    private void ShowHP()
    {
        if (!IsDead()) UI?.SetDamage(GetHP(), SummedMaxHP * GetCC(CC_TYPE.CURSE));
    }

    // Shield

    public void AddShield()
    {
        // The shield borrows the key NONE among the condition looks. CCClear goes through Kinds,
        // which lacks NONE, so the shield's look survives it and has to be ended by RemoveShield.
        if (_ccEffectActors.ContainsKey(CC_TYPE.NONE)) return;
        ShowEffect(CC_TYPE.NONE, "Fx_Shield_01");
        ShowHP();
    }

    public void RemoveShield()
    {
        if (!_ccEffectActors.Remove(CC_TYPE.NONE, out var effect)) return;
        effect.OnExit();
        ShowHP();
    }

    // Evasion

    /// <summary>Whatever hits until the next frame misses.</summary>
    public void SetEvasion() => Evasion = true;

    public void KillEvasion() => Evasion = false;

    // Rest

    /// <summary>Back to full within three seconds, unless something comes up.</summary>
    public void FullHeal()
    {
        if (MapManager.Instance.IsDungeon || IsDead() || _healHandle is { IsRunning: true }) return;
        // A boss heals while his chunk sleeps.
        _healHandle = StartRoutine(CorFullHeal(), UnitManager.FULL_HEAL, runsWhileOff: true);
    }

    private IEnumerator CorFullHeal()
    {
        // Twelve steps a quarter of a second apart make the three seconds: 60 missing gives 5 a
        // step. The size is fixed at the start, and a target ends the rest early.
        var step = (SummedMaxHP - GetHP()) / 12;
        while (!IsDead() && GetHP() < SummedMaxHP && !Target.Exists())
        {
            Heal(MathF.Max(step, Least), IsActive);
            yield return Wait.Seconds(0.25);
        }
    }
}
