/*
 * Checks the arithmetic of UnitData by itself, with no arena or units: conditions, shield and the
 * joining of two blocks.
 */
namespace Tovrin.Tests.Battle;

public class UnitDataTests
{
    private static UnitData Block(params (UNIT_STAT Stat, float Value)[] stats)
    {
        var block = new UnitData(null);
        foreach (var (stat, value) in stats) block[stat] = value;
        return block;
    }

    [Fact]
    public void Frozen_and_bound_units_stand_but_only_the_frozen_strike_slowly()
    {
        var frozen = Block((UNIT_STAT.SPEED, 3), (UNIT_STAT.ATTACK_SPEED, 1));
        // Assignment copies the block, so the two conditions that follow do not mix.
        var bound = frozen;
        frozen.AddCC(CC_TYPE.FROZEN, 1);
        bound.AddCC(CC_TYPE.BONDAGE, 1);
        Assert.Equal((0, 0.1f), (frozen.GetStat(UNIT_STAT.SPEED), frozen.GetStat(UNIT_STAT.ATTACK_SPEED)));
        Assert.Equal((0, 1), (bound.GetStat(UNIT_STAT.SPEED), bound.GetStat(UNIT_STAT.ATTACK_SPEED)));
    }

    [Theory]
    [InlineData(0.3f, 0.1f, 0.8f)]
    [InlineData(1.5f, 0.1f, 0.1f)]
    [InlineData(0, 5, 1)]
    public void A_curse_leaves_a_factor(float curse, float immune, float factor)
    {
        // The factor is 1 less what the immunity leaves of the curse: 0.3 - 0.1 gives 0.8. It is
        // held between 0.1 and 1, so 1.5 - 0.1 ends at 0.1 and surplus immunity adds nothing.
        var block = Block((UNIT_STAT.DAMAGE, 100), (UNIT_STAT.IMMUNE_CURSE, immune));
        block.AddCC(CC_TYPE.CURSE, curse);
        Assert.Equal(100 * factor, block.GetStat(UNIT_STAT.DAMAGE), 0.01f);
    }

    [Theory]
    [InlineData(10, 0, 94)]
    [InlineData(3, 1, 100)]
    [InlineData(4.0005f, 0, 100)]
    [InlineData(-5, 4, 105)]
    public void The_shield_takes_a_hit_first(float damage, float shield, float hp)
    {
        var block = Block((UNIT_STAT.SHIELD, 4));
        block.CurrentHP = 100;
        // Of 10 damage the shield takes 4 and health 6. A rest of 0.0005 is dropped, and negative
        // damage heals past the shield, leaving it at 4.
        block.SetDamage(damage);
        Assert.Equal((shield, hp), (block.Shield, block.CurrentHP));
    }

    [Fact]
    public void Joined_blocks_add_up_but_keep_the_left_ones_element_immunities()
    {
        var a = Block((UNIT_STAT.HP, 100), (UNIT_STAT.IMMUNE_BURN, 1), (UNIT_STAT.SHIELD, 2));
        var b = Block((UNIT_STAT.HP, 20), (UNIT_STAT.IMMUNE_BURN, 5), (UNIT_STAT.SHIELD, 3));
        // Adding the stat is what counts, since even a value of 0 makes the block invincible.
        b.AddStat(UNIT_STAT.INVINCIBILITY, 0);
        var sum = a + b;
        Assert.Equal((120, 1, 5, true), (sum.MaxHP, sum[UNIT_STAT.IMMUNE_BURN], sum.Shield, sum.Invincibility));
        Assert.Equal(0, sum.AddStat(UNIT_STAT.IMMUNE_BURN, 9));
        Assert.Equal(1, sum.GetStat(UNIT_STAT.IMMUNE_BURN));
        // Clear empties the stats but leaves the shield standing.
        sum.Clear();
        Assert.Equal((0, 0, 5), (sum.MaxHP, sum.CriticalDamage, sum.Shield));
    }
}
