/*
 * Stages small duels between the arena's Hero and Beast and checks the arithmetic of damage,
 * growth, experience and conditions. A test sets stats or table rows, strikes or adds a condition,
 * lets frames run where time matters, and then reads health, stats or the look of the body. In the
 * tests that replace rows, SetLvStat comes after them and before the reading.
 */
namespace Tovrin.Tests.Battle;

public class HitTests : ArenaTest
{
    [Theory]
    [InlineData(CC_TYPE.BLEEDING, 100, 60)]
    [InlineData(CC_TYPE.NONE, 100, 75)]
    [InlineData(CC_TYPE.NONE, 3, 1)]
    public void Armour_takes_its_parts_and_defence_its_amount_but_one_always_lands(CC_TYPE attribute, float hit, float lands)
    {
        // Of 100 bleeding, the armours take 20 + 10 + 5 and defence 5, which leaves 60. A hit
        // without an attribute leaves 75, so neither BLD_ARMOR nor ALL_ARMOR counts there. Of 3
        // nothing would be left, yet 1 lands.
        Set(Beast, (UNIT_STAT.ARMOR, 20), (UNIT_STAT.BLD_ARMOR, 0.1f), (UNIT_STAT.ALL_ARMOR, 0.05f), (UNIT_STAT.DEFENCE, 5));
        Hurt(Beast, hit, attribute);
        Assert.Equal(lands, Lost(Beast), 0.01f);
    }

    [Fact]
    public void A_critical_on_a_boss_multiplies_and_life_steal_and_the_meter_follow_it()
    {
        Set(Hero, (UNIT_STAT.BS_DMG, 0.5f), (UNIT_STAT.CRITICAL_RATE, 1), (UNIT_STAT.CRITICAL_DAMAGE, 2), (UNIT_STAT.VAMPIRIC, 0.1f));
        Beast.UnitData.EliteType = ELITE_TYPE.BOSS;
        DPS.OnStartDPSMeasurment();
        // The wound makes room for the life steal: a tenth of the 300 dealt comes back, so 500 -
        // 30 = 470 are still lost. The meter is started before it, as these 500 belong to its
        // count.
        Hurt(Hero, 500);
        Skill([]).StartSkill(0, null, 0);
        Assert.Equal((300, 470), (Lost(Beast), Lost(Hero)));
        var meter = Assert.Single(DPSManager.Instance.GetDpsDatas()).Value;
        Assert.Equal((300UL, 30UL, 500UL), (meter.dmg, meter.heal, meter.tDmg));
    }

    [Fact]
    public void A_hero_grows_by_his_row_and_his_multipliers_count_once_after_the_flat_values()
    {
        Rows("UnitStat", [Hero.TableUnitData.statKey, "growthType=GROWTH", "hp=100", "growthHp=12", "damage=50"]);
        Hero.UpdateLv(10);
        Rows("UpgradeStat", ["Part", "addStat=DAMAGE", "upgradeType=MULTIPLICATION"], ["Flat", "addStat=DAMAGE", "upgradeType=ADDITION"]);
        // The multipliers are added on both sides of the flat value to show that order doesn't
        // matter: (50 + 50) * (1 + 0.1 + 0.2) = 130. Compounded they would give 132, and before
        // the flat value 115. Health is 100 + 10 * 12 = 220.
        foreach (var (key, value) in new[] { ("Part", 0.1f), ("Flat", 50), ("Part", 0.2f) }) Hero.AddPassive(TableAccess.GetTableUpgradeStatData(key)!, value);
        Hero.SetLvStat(true);
        Assert.Equal(220, Hero.UnitData.MaxHP, 0.01f);
        Assert.Equal(130, Hero.GetDmg(), 0.01f);
    }

    [Theory]
    [InlineData(ELITE_TYPE.NORMAL, 59, 10)]
    [InlineData(ELITE_TYPE.BOSS, 59, 50)]
    [InlineData(ELITE_TYPE.BOSS, 39, 0)]
    public void Experience_goes_by_rank_and_by_how_far_the_levels_lie_apart(ELITE_TYPE rank, int playerLevel, int exp)
    {
        Rows("UnitStat", [Beast.TableUnitData.statKey, "exp=10"]);
        Beast.UpdateLv(59);
        Beast.SetLvStat(true);
        Beast.UnitData.EliteType = rank;
        UserDataManager.User.Level = playerLevel;
        // At equal levels a boss brings five times the row's 10; to a player twenty levels below
        // he brings nothing.
        Assert.Equal(exp, Beast.ExpForKill());
    }

    [Fact]
    public void Doses_of_poison_add_up_and_hurt_ten_times_a_second_until_they_run_out()
    {
        Beast.AddCC(Hero, CC_TYPE.POISON, 10, 3);
        Beast.AddCC(Hero, CC_TYPE.POISON, 20, 3);
        Frame.Run(1);
        var before = Lost(Beast);
        Assert.Equal(10, HitTimes(Beast, 1).Count);
        Assert.Equal(30, Lost(Beast) - before, 0.01f);
        // Two of the three seconds are over, at 30 each. The last brings the sum to about 90, and
        // the two beyond it must add nothing.
        Frame.Run(3);
        Assert.InRange(Lost(Beast), 87, 93);
    }

    [Fact]
    public void Frost_slows_ice_holds_and_both_wear_off()
    {
        (float, float) Speeds() => (MathF.Round(Beast.GetStat(UNIT_STAT.SPEED), 2), MathF.Round(Beast.GetStat(UNIT_STAT.ATTACK_SPEED), 2));
        Set(Beast, (UNIT_STAT.IMMUNE_SLOW, 0.1f));
        Beast.AddCC(Hero, CC_TYPE.FROSTBITE, 0.4f, 2);
        // The immunity is taken off the slowing, 0.4 - 0.1 = 0.3, so 2 and 1 fall to 1.4 and 0.7.
        Assert.Equal((1.4f, 0.7f), Speeds());
        Beast.AddCC(Hero, CC_TYPE.FROZEN, 1, 1);
        // Ice stops the feet altogether, but leaves the attack speed at 0.1.
        Assert.Equal((0, 0.1f), Speeds());
        Frame.Run(2.5);
        Assert.Equal((2, 1), Speeds());
    }

    /// <summary>However his health is rounded.</summary>
    [Fact]
    public void A_curse_protects_nobody()
    {
        Beast.AddCC(Hero, CC_TYPE.CURSE, 0.6f, 60);
        for (var health = 7175f; health < 7185; health += 0.3f)
        {
            Beast.UnitData.SetStat(UNIT_STAT.HP, health);
            Hurt(Beast, 100);
            // The first hit brings health down to what the curse leaves, 2870 of 7175, and its own
            // 100 don't show. The second must count in full, to 2770, at each of the uneven
            // values.
            Assert.Equal(0.4f * health, Beast.GetHP(), 0.1f);
            Hurt(Beast, 100);
            Assert.Equal((0.4f * health) - 100, Beast.GetHP(), 0.1f);
        }
    }

    public static TheoryData<CC_TYPE> Kinds => [.. Enum.GetValues<CC_TYPE>().Where(kind => kind != CC_TYPE.NONE)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Every_condition_shows_on_the_body_as_long_as_it_lasts(CC_TYPE kind)
    {
        bool Shows() => Beast.Object.GetBelow<EffectActor>() is { IsActive: true };
        Beast.AddCC(Hero, kind, 0.5f, 1);
        Frame.Run(0.5);
        Assert.True(Shows());
        // Three seconds in all, well past the one second that the condition lasts.
        Frame.Run(2.5);
        Assert.False(Shows());
    }

    [Fact]
    public void Without_effects_a_condition_colours_nobody()
    {
        UserDataManager.UserOption.IsFx = false;
        Beast.AddCC(Hero, CC_TYPE.POISON, 10, 3);
        Frame.Run(0.5);
        Assert.Null(Beast.UnitBody!.Object.GetBelow<SpriteRenderer>()!.Look);
    }

    [Fact]
    public void A_corpse_taken_back_early_does_not_take_the_next_monster_with_it()
    {
        Hurt(Beast, Health);
        Frame.Run(1);
        Beast.Release();
        // The pool hands out the same object again, so anything still waiting to clear the corpse
        // away would now strike the new beast. Twenty seconds give it time to do so.
        Assert.Same(Beast, AddBeast(2));
        Frame.Run(20);
        Assert.True(Beast.IsActive && !Beast.IsDead());
    }
}
