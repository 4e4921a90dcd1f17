/*
 * Holds a fighting unit's numbers and works out what they come to in a fight. Stats lie in one
 * inline array behind the indexer; current hit points, flags, loot and crowd control have their
 * own members. AddStat, MultiStat and SetStat change the stored numbers, while GetStat applies
 * curse, slow, bondage and caps only on reading, so an effect that ends leaves nothing to restore.
 * Blocks are joined with the plus operator, and SetDamage spends the shield and then the hit
 * points of the one block it is called on.
 */
using System.Runtime.CompilerServices;

namespace Tovrin;

/// <summary>
/// One stat block of a fighting unit: plain numbers, copied freely. A unit carries two, the base block from tables and progress
/// and the additive block of buffs and crowd control; fights read their sum.
/// </summary>
public struct UnitData
{
    /// <summary>
    /// Up to this a strength or shield counts as none, so that float remnants of adding and
    /// removing an effect don't leave a unit stunned or shielded.
    /// </summary>
    private const float Least = 0.001f;
    private Stats _stats;
    private CCStat _ccStat;

    public UnitData(TableUnitStatData? row)
    {
        // Set before the null check, so a block without a row has 1 here and 0 in its other
        // numbers. A default block skips the constructor and has 0 here too.
        CriticalDamage = 1;
        if (row is null) return;
        CurrentHP = MaxHP = row.hp;
        Speed = row.speed;
        Damage = row.damage;
        AttackSpeed = row.attackSpeed;
        AttackRate = row.attackRate;
        DetectUnitRange = row.detectUnitRange;
        DetectResourceRange = row.detectResourceRange;
        Armor = row.armor;
        Defence = row.defence;
        CriticalRate = row.criticalRate;
        CriticalDamage = row.criticalDamage;
        EvasionRate = row.evasionRate;
        Vampiric = row.vampiric;
        this[UNIT_STAT.IMMUNE_SLOW] = row.immuneSlow;
        this[UNIT_STAT.IMMUNE_STUN] = row.immuneStun;
        this[UNIT_STAT.IMMUNE_BONDAGE] = row.immuneBondage;
        this[UNIT_STAT.IMMUNE_FROZEN] = row.immuneFrozen;
        this[UNIT_STAT.IMMUNE_BURN] = row.immuneBurn;
        this[UNIT_STAT.IMMUNE_POISON] = row.immunePoison;
        this[UNIT_STAT.IMMUNE_BLEEDING] = row.immuneBleeding;
        this[UNIT_STAT.IMMUNE_CURSE] = row.immuneCurse;
        this[UNIT_STAT.IMMUNE_CRITICAL] = row.immuneCritical;
        this[UNIT_STAT.BLD_ARMOR] = row.bldArmor;
        this[UNIT_STAT.FST_ARMOR] = row.fstArmor;
        this[UNIT_STAT.BRN_ARMOR] = row.brnArmor;
        this[UNIT_STAT.PSN_ARMOR] = row.psnArmor;
        this[UNIT_STAT.ALL_ARMOR] = row.allArmor;
        immuneAir = row.immuneAir;
        immuneKnock = row.immuneKnock;
        LootResource = row.lootResource;
        LootAmount = row.lootAmount;
    }

    /// <summary>
    /// Kept outside the array, so loops over the stats pass it by and both operators treat it by
    /// hand.
    /// </summary>
    public float CurrentHP { get; set; }

    public float MaxHP { readonly get => this[UNIT_STAT.HP]; set => this[UNIT_STAT.HP] = value; }

    public float Damage { readonly get => this[UNIT_STAT.DAMAGE]; set => this[UNIT_STAT.DAMAGE] = value; }

    public float Speed { readonly get => this[UNIT_STAT.SPEED]; set => this[UNIT_STAT.SPEED] = value; }

    public float AttackSpeed { readonly get => this[UNIT_STAT.ATTACK_SPEED]; set => this[UNIT_STAT.ATTACK_SPEED] = value; }

    /// <summary>Adds to the chance that its own blows are evaded.</summary>
    public float AttackRate { readonly get => this[UNIT_STAT.ATTACK_RATE]; set => this[UNIT_STAT.ATTACK_RATE] = value; }

    public float DetectUnitRange { readonly get => this[UNIT_STAT.DETECT_UNIT_RANGE]; set => this[UNIT_STAT.DETECT_UNIT_RANGE] = value; }

    public float DetectResourceRange { readonly get => this[UNIT_STAT.DETECT_RESOURCE_RANGE]; set => this[UNIT_STAT.DETECT_RESOURCE_RANGE] = value; }

    /// <summary>In percent; all other armours are fractions.</summary>
    public float Armor { readonly get => this[UNIT_STAT.ARMOR]; set => this[UNIT_STAT.ARMOR] = value; }

    public float Defence { readonly get => this[UNIT_STAT.DEFENCE]; set => this[UNIT_STAT.DEFENCE] = value; }

    public float Taunt { readonly get => this[UNIT_STAT.TAUNT]; set => this[UNIT_STAT.TAUNT] = value; }

    public float CriticalRate { readonly get => this[UNIT_STAT.CRITICAL_RATE]; set => this[UNIT_STAT.CRITICAL_RATE] = value; }

    public float CriticalDamage { readonly get => this[UNIT_STAT.CRITICAL_DAMAGE]; set => this[UNIT_STAT.CRITICAL_DAMAGE] = value; }

    public float EvasionRate { readonly get => this[UNIT_STAT.EVASION_RATE]; set => this[UNIT_STAT.EVASION_RATE] = value; }

    public float Vampiric { readonly get => this[UNIT_STAT.VAMPIRIC]; set => this[UNIT_STAT.VAMPIRIC] = value; }

    public float CoolTime { readonly get => this[UNIT_STAT.COOL_TIME]; set => this[UNIT_STAT.COOL_TIME] = value; }

    public float Shield { readonly get => this[UNIT_STAT.SHIELD]; set => this[UNIT_STAT.SHIELD] = value; }

    public bool Invincibility { get; set; }

    public bool immuneAir { get; set; }

    public bool immuneKnock { get; set; }

    /// <summary>A skill asked the unit to stop at once.</summary>
    public bool InstantStop { get; set; }

    public CCStat CcStat { readonly get => _ccStat; set => _ccStat = value; }

    public RESOURCE_TYPE LootResource { get; set; }

    public int LootAmount { get; set; }

    public ELITE_TYPE EliteType { get; set; }

    /// <summary>The stored number behind a stat, without any effect on it.</summary>
    public float this[UNIT_STAT stat]
    {
        // Neither accessor asks IsOpen, so a direct write also reaches stats that the writing
        // methods refuse. A stat past IMMUNE_POISON has no slot and throws.
        readonly get => _stats[(int)stat];
        set => _stats[(int)stat] = value;
    }

    // What buffs may change, and what adds up when two blocks are joined.
    private static bool IsOpen(UNIT_STAT stat) =>
        stat is >= UNIT_STAT.HP and <= UNIT_STAT.IMMUNE_CRITICAL and not (UNIT_STAT.IMMUNE_AIR or UNIT_STAT.IMMUNE_KNOCK or UNIT_STAT.INVINCIBILITY);

    /// <summary>
    /// Returns the stat as it counts afterwards, not the stored sum: a detect range of 4 raised by
    /// 1 is stored as 5 and returned as 25. Closed stats stay as they are and give 0.
    /// </summary>
    public float AddStat(UNIT_STAT stat, float value)
    {
        if (stat == UNIT_STAT.INVINCIBILITY)
        {
            Invincibility = value >= 0;
            // Becoming invincible this way also wipes the crowd control already on the block;
            // SetStat sets the flag alone.
            if (Invincibility) _ccStat.Clear();
            return 0;
        }
        if (!IsOpen(stat)) return 0;
        this[stat] += value;
        return GetStat(stat);
    }

    /// <summary>
    /// Scales the stored number, so factors build on each other: 100 times 1.5, twice, is 225.
    /// </summary>
    public float MultiStat(UNIT_STAT stat, float factor)
    {
        if (!IsOpen(stat)) return 0;
        this[stat] *= factor;
        return GetStat(stat);
    }

    public float SetStat(UNIT_STAT stat, float value)
    {
        if (stat == UNIT_STAT.INVINCIBILITY) Invincibility = value > 0;
        if (!IsOpen(stat)) return 0;
        this[stat] = value;
        // Setting the maximum also fills the unit up; AddStat and MultiStat leave the current hit
        // points where they are.
        if (stat == UNIT_STAT.HP) CurrentHP = value;
        return GetStat(stat);
    }

    /// <summary>The stat as it counts in a fight: cursed, slowed, ranges squared.</summary>
    public readonly float GetStat(UNIT_STAT stat) => stat switch
    {
        UNIT_STAT.HP or UNIT_STAT.DAMAGE => this[stat] * GetCC(CC_TYPE.CURSE),
        UNIT_STAT.SPEED => IsBondage() ? 0 : Speed * GetSlow(),
        UNIT_STAT.ATTACK_SPEED => MathF.Max(AttackSpeed * GetSlow(), 0.1f),
        UNIT_STAT.DETECT_UNIT_RANGE or UNIT_STAT.DETECT_RESOURCE_RANGE => this[stat] * this[stat],
        UNIT_STAT.COOL_TIME => MathF.Min(CoolTime, 1),
        UNIT_STAT.BLD_ARMOR or UNIT_STAT.FST_ARMOR or UNIT_STAT.BRN_ARMOR or UNIT_STAT.PSN_ARMOR => this[stat] + this[UNIT_STAT.ALL_ARMOR],
        UNIT_STAT.NONE or UNIT_STAT.IMMUNE_AIR or UNIT_STAT.IMMUNE_KNOCK or UNIT_STAT.INVINCIBILITY or UNIT_STAT.ALL_ARMOR => 0,
        <= UNIT_STAT.IMMUNE_POISON => this[stat],
        _ => 0,
    };

    /// <summary>
    /// Stored values without curse, slow or cap, for these four stats; another stat gives 0 even
    /// when a number is stored.
    /// </summary>
    public readonly float GetData(UNIT_STAT stat) =>
        stat is UNIT_STAT.DAMAGE or UNIT_STAT.SPEED or UNIT_STAT.ATTACK_SPEED or UNIT_STAT.COOL_TIME ? this[stat] : 0;

    public readonly bool GetBoolData(UNIT_STAT stat) => stat == UNIT_STAT.INVINCIBILITY && Invincibility;

    /// <summary>The strength of one kind less what the block is immune to; for a curse the factor that it leaves.</summary>
    public readonly float GetCC(CC_TYPE kind) => kind switch
    {
        CC_TYPE.CURSE => MathF.Min(_ccStat.GetCC(CC_TYPE.CURSE) + this[UNIT_STAT.IMMUNE_CURSE], 1),
        CC_TYPE.BLEEDING => Left(kind, UNIT_STAT.IMMUNE_BLEEDING),
        CC_TYPE.POISON => Left(kind, UNIT_STAT.IMMUNE_POISON),
        CC_TYPE.BURN => Left(kind, UNIT_STAT.IMMUNE_BURN),
        CC_TYPE.FROSTBITE => Left(kind, UNIT_STAT.IMMUNE_SLOW),
        CC_TYPE.FROZEN => Left(kind, UNIT_STAT.IMMUNE_FROZEN),
        CC_TYPE.STUN => Left(kind, UNIT_STAT.IMMUNE_STUN),
        CC_TYPE.BONDAGE => Left(kind, UNIT_STAT.IMMUNE_BONDAGE),
        _ => 0,
    };

    /// <summary>
    /// Floored at 0, so immunity beyond the strength doesn't turn into a bonus: a stun of 0.3
    /// against an immunity of 0.5 gives 0, not -0.2.
    /// </summary>
    private readonly float Left(CC_TYPE kind, UNIT_STAT immune) => MathF.Max(_ccStat[kind] - this[immune], 0);

    public readonly bool IsStun() => GetCC(CC_TYPE.STUN) > Least;

    public readonly bool IsFrozen() => GetCC(CC_TYPE.FROZEN) > Least;

    public readonly bool IsBondage() => GetCC(CC_TYPE.BONDAGE) > Least;

    /// <summary>
    /// One factor for movement and attack speed. Frostbite of 0.5 against an IMMUNE_SLOW of 0.2
    /// leaves 0.3, so the unit goes at 0.7. Frozen gives 0, yet GetStat still holds attack speed at
    /// 0.1.
    /// </summary>
    public readonly float GetSlow() => IsFrozen() ? 0 : Math.Clamp(1 - GetCC(CC_TYPE.FROSTBITE), 0, 1);

    public readonly bool IsImuuneAir() => immuneAir;

    public readonly bool IsImuuneKnock() => immuneKnock;

    public readonly bool IsInVincibility() => Invincibility;

    public readonly bool IsInstantStop() => InstantStop;

    public void SetInstantStop(bool stop) => InstantStop = stop;

    public void SetElite(ELITE_TYPE type) => EliteType = type;

    public void AddCC(CC_TYPE kind, float value) => _ccStat.AddCC(kind, value);

    public void RemoveCC(CC_TYPE kind, float value) => _ccStat.RemoveCC(kind, value);

    public void ClearCC(CC_TYPE kind) => _ccStat.ClearCC(kind);

    /// <summary>Empties what buffs add. Hit points, shield, detect ranges, crowd control and loot stay.</summary>
    public void Clear()
    {
        // The HP stat is the maximum and is emptied here; the hit points that stay are CurrentHP.
        for (var stat = UNIT_STAT.HP; stat <= UNIT_STAT.IMMUNE_CRITICAL; stat++)
            if (IsOpen(stat) && stat is not (UNIT_STAT.SHIELD or UNIT_STAT.DETECT_UNIT_RANGE or UNIT_STAT.DETECT_RESOURCE_RANGE)) this[stat] = 0;
        Invincibility = false;
    }

    public void ClearHP() => CurrentHP = Shield = 0;

    public void ClearShield() => Shield = 0;

    /// <summary>
    /// Takes the stored maximum of this block alone: a curse isn't counted, nor what another block
    /// adds.
    /// </summary>
    public void RestoreHp() => CurrentHP = MaxHP;

    /// <summary>A hit, or a heal below 0; the shield takes it first. Who heals above the maximum cuts it off himself.</summary>
    public void SetDamage(float damage)
    {
        // With a shield of 30, a hit of 50 empties it and takes 20 hit points; a hit of 10 leaves
        // 20 and returns before the hit points are touched. Heals are negative and go past the
        // shield.
        if (damage > 0 && Shield > Least)
        {
            var shield = Shield;
            Shield = shield - damage < Least ? 0 : shield - damage;
            damage -= shield;
            if (damage < Least) return;
        }
        // Not floored at 0: a hit bigger than what is left makes it negative.
        CurrentHP -= damage;
    }

    /// <summary>
    /// The left block arrives as a copy and becomes the result, so InstantStop, loot and elite type
    /// are its own and those of the right one are dropped. The block that carries them belongs on
    /// the left.
    /// </summary>
    public static UnitData operator +(UnitData a, in UnitData b)
    {
        for (var stat = UNIT_STAT.HP; stat <= UNIT_STAT.IMMUNE_CRITICAL; stat++)
            if (IsOpen(stat)) a[stat] += b[stat];
        a.CurrentHP += b.CurrentHP;
        a.immuneAir |= b.immuneAir;
        a.immuneKnock |= b.immuneKnock;
        a.Invincibility |= b.Invincibility;
        a._ccStat += b._ccStat;
        return a;
    }

    /// <summary>
    /// Divides numbers, current hit points and crowd control; flags, loot and elite type stay. The
    /// divisor must not be 0: float division doesn't throw but leaves infinity or NaN.
    /// </summary>
    public static UnitData operator /(UnitData a, float by)
    {
        for (var stat = UNIT_STAT.HP; stat <= UNIT_STAT.IMMUNE_CRITICAL; stat++)
            if (IsOpen(stat)) a[stat] /= by;
        a.CurrentHP /= by;
        a._ccStat /= by;
        return a;
    }

    /// <summary>
    /// The slots lie inside the struct, so copying a UnitData copies the numbers and allocates
    /// nothing. The length ends at IMMUNE_POISON: a stat placed after it in the enum needs a longer
    /// array before the indexer can take it.
    /// </summary>
    [InlineArray((int)UNIT_STAT.IMMUNE_POISON + 1)]
    private struct Stats
    {
        private float _first;
    }
}
