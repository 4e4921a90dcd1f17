/*
 * Applies timed stat buffs to the unit. Buff either renews an entry of BuffDatas with the same
 * type and value or adds a new one, and ResetBuff then rebuilds the sums in AddUnitData from that
 * list.
 */
namespace Tovrin;

public partial class UnitActor
{
    public override void Buff(UNIT_STAT buffType, float value, float time, TEAM team)
    {
        if (Evasion && team != Team) return;
        if (BuffDatas.Find(buff => buff.BuffType == buffType && buff.BuffValue == value) is { } known)
        {
            known.BuffTime = buffType switch
            {
                UNIT_STAT.TAUNT => MathF.Max(known.BuffTime, time),
                UNIT_STAT.SHIELD => time,
                _ => known.BuffTime + time,
            };
            if (buffType == UNIT_STAT.SHIELD && AddUnitData.Shield < value) AddUnitData.SetStat(UNIT_STAT.SHIELD, value);
            return;
        }
        if (buffType == UNIT_STAT.COOL_TIME)
            foreach (var skill in _skills) skill.BuffCoolTime(value);
        // The new shield must be added before ResetBuff, which caps the rebuilt shield at what
        // stood before. With 30 left of 100 and a new 50, the cap is 80; without this step it
        // would be 30.
        if (buffType == UNIT_STAT.SHIELD) AddUnitData.AddStat(UNIT_STAT.SHIELD, value);
        BuffDatas.Add(new BuffData(buffType, value, time));
        ResetBuff(false, null);
    }

    /// <summary>Builds the additive block from the buffs that are left. A shield that was worn down stays so.</summary>
    public override void ResetBuff(bool clear, BuffData? buffData)
    {
        var shield = AddUnitData.Shield;
        AddUnitData.Clear();
        AddUnitData.ClearShield();
        foreach (var buff in BuffDatas) AddUnitData.AddStat(buff.BuffType, buff.BuffValue);
        if (AddUnitData.Shield > shield) AddUnitData.SetStat(UNIT_STAT.SHIELD, shield);
        if (AddUnitData.Shield > Least) AddShield();
        else RemoveShield();
        ResetStat();
    }
}
