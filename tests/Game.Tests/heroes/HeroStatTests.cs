/*
 * Checks how bonuses from skills, gear, charms, artifacts, potentials and runes become a hero's
 * stats and power, and when runes and filters let him through. Where the numbers matter, a test
 * first puts small rows in place of a table, then calls Begin, and only then equips or adds
 * something, so that the result can be worked out by hand. Totals come from the hero data, from
 * GetUnitStat, or from GetHeroPower, which may leave out bonuses that GetUnitStat includes.
 */
using static Tovrin.Logic_Filter;

namespace Tovrin.Tests;

public class HeroStatTests : GoodsTest
{
    /// <summary>
    /// Makes a row's addValue a share, such as 0.2 for a fifth more; the rows without it add the
    /// plain number.
    /// </summary>
    private const string Factor = "upgradeType=MULTIPLICATION";

    private static TableUnitData WickRow => TableAccess.GetTableUnitData(Wick)!;

    /// <summary>
    /// Round numbers for Wick: at level 10 he has 100 + 10 * 10 = 200 health and 10 + 10 * 1 = 20
    /// damage, and at level 0 his power is 100 + 4 * 10 = 140.
    /// </summary>
    private static void PlainWick() =>
        Rows("UnitStat", ["UnitStat001000", "category=1", "hp=100", "damage=10", "speed=2", "growthHp=10", "growthDamage=1"], ["UnitStat570000", "category=570"]);

    [Fact]
    public void Factors_on_a_skill_stack_with_less_and_less_effect()
    {
        string[] cooldown = ["addUpgrade=SKILL", "addSkill=COOLTIME", "targetSkill=12", Factor];
        Rows("UpgradeStat", Bonus("A", ["addValue=0.2", .. cooldown]), Bonus("B", ["addValue=0.3", .. cooldown]));
        Begin();
        Heroes.AddPassive(Stat("A"), false);
        Heroes.AddPassive(Stat("B"), false);
        // Each factor takes its share of what the others leave: 1 - 0.8 * 0.7 = 0.44, not 0.5.
        Assert.Equal(0.44f, Heroes.GetSkillPassiveData(12, SKILL_STAT.COOLTIME).multiValue, 4);

        // Of the symbols of the defence only the highest counts.
        Heroes.ClearSkillPassiveDataDictionary();
        // The answer tells whether the bonus took effect: 0.3 does, and the lower 0.2 after it
        // does not.
        Assert.Equal([true, false], [Heroes.AddSkillPassive(Stat("B")), Heroes.AddSkillPassive(Stat("A"))]);
        // Taking away the one that did not count must leave the 0.3 untouched.
        Heroes.RemoveSkillPassive(Stat("A"));
        Assert.Equal(0.3f, Heroes.GetSkillPassiveData(12, SKILL_STAT.COOLTIME).multiValue);
    }

    /// <summary>
    /// A fields value of -1 has all bits set and so shuts out no field, while 32 misses the one in
    /// use. A target with two bits, 32 | 128, still lands only once.
    /// </summary>
    [Theory]
    [InlineData(32 | 128, -1, UNIT_ATTRIBUTE.STR)]
    [InlineData(2, 3, UNIT_ATTRIBUTE.NONE)]
    [InlineData(2, 32, null)]
    [InlineData(1, -1, null)]
    public void A_bonus_lands_with_its_first_attribute_and_only_on_its_fields(int target, int fields, UNIT_ATTRIBUTE? landsWith)
    {
        Rows("UpgradeStat", Bonus("B", "addStat=HP", "addValue=5", $"upgradeTarget={target}", $"upgradeField={fields}"));
        Begin();
        Heroes.AddPassive(Stat("B"), false);
        // Looks through all attributes, so a bonus that landed under a second one would be
        // noticed.
        Assert.Equal(landsWith is { } one ? [one] : [], Enum.GetValues<UNIT_ATTRIBUTE>().Where(attribute => Heroes.GetPassiveData(UNIT_STAT.HP, attribute) is not null));
    }

    [Fact]
    public void The_main_option_of_worn_gear_grows_with_its_level()
    {
        Rows("UpgradeStat", Bonus("UpgradeStat200000", "addStat=HP", "addValue=0.5", Factor));
        Rows("ItemGrowth", ["G", "category=0", "addStat=HP", "addValue=0.02", Factor]);
        Begin();
        var helmet = Gear(MatHelmet, level: 3);
        helmet.aLevel = 2;
        Bag.EquipItem(helmet, 0, FIELD_TYPE.MAIN);
        // Both levels of the helmet count: 0.5 + (3 + 2) * 0.02 = 0.6.
        Assert.Equal(0.6f, Heroes.GetItemPassiveData(UNIT_STAT.HP, UNIT_ATTRIBUTE.NONE)!.multiValue, 4);
    }

    [Fact]
    public void In_the_world_of_the_abyss_its_own_preset_and_options_count()
    {
        Begin();
        var (helmet, poker) = (Gear(MatHelmet), Gear("Item001400", fromAbyss: true));
        poker.AbsMain = "AbsSt000003";
        Bag.EquipItem(helmet, 0, FIELD_TYPE.MAIN);
        Bag.EquipItem(poker, 4, FIELD_TYPE.ABYSS);
        // The poker is worn already, but in the preset of the abyss, so only the helmet's health
        // counts here.
        Assert.Equal([UNIT_STAT.HP], Heroes.GetItemPassiveDataDictionary(UNIT_ATTRIBUTE.NONE).Keys);

        StandOn(FIELD_TYPE.ABYSS | FIELD_TYPE.WORLD);
        // Builds the totals again for the new ground; the helmet's health is then gone and the
        // poker's two options stand in its place.
        Heroes.ResetPassiveStat();
        Assert.Equal([UNIT_STAT.DAMAGE, UNIT_STAT.ATTACK_SPEED], Heroes.GetItemPassiveDataDictionary(UNIT_ATTRIBUTE.NONE).Keys);
    }

    [Fact]
    public void Factors_are_summed_and_power_counts_only_what_is_meant_for_the_hero()
    {
        PlainWick();
        Rows("UpgradeStat",
            Bonus("Ten", "addStat=DAMAGE", "addValue=0.1", Factor), Bonus("Twenty", "addStat=DAMAGE", "addValue=0.2", Factor),
            Bonus("Speed", "addStat=SPEED", "addValue=1"), Bonus("ForGrit", "addStat=HP", "addValue=50", "upgradeTarget=32"));
        // Potential level 2 brings the first two sets. The third would add another 0.1 and make
        // the damage 28.
        Rows("Potential", ["P", "category=1", "grade1skillKeys1=Ten,Speed", "grade1skillKeys2=Twenty,ForGrit", "grade1skillKeys3=Ten"]);
        Begin();
        Own(Wick).potentialLv = 2;

        var stats = UtilDunmere.GetUnitStat(WickRow, 10);

        Assert.Equal((250, 3), (stats.MaxHP, stats.Speed));
        // Factors are added up before they are applied: 20 * (1 + 0.1 + 0.2) = 26, where one after
        // the other would give 26.4.
        Assert.Equal(26, stats.Damage, 3);
        // Health enters with 200 and not 250: the 50 of ForGrit is in the stats but not in the
        // power.
        Assert.Equal((26 * 4) + 200, UtilDunmere.GetHeroPower(WickRow, 10));
    }

    [Fact]
    public void A_charm_adds_by_its_level_and_its_factors_come_on_top_of_all_others()
    {
        PlainWick();
        Begin();
        Bag.AddInventoryItem("Item010000", 0, 3, null);
        Bag.CurPresetData.EquipCharmHero("Charm000", Wick);
        Own(Wick).OnUpgrade("Rune000000", 10);

        var stats = UtilDunmere.GetUnitStat(WickRow, 0);
        Assert.Equal(4, stats.Armor);
        // The two tenths are multiplied to 121; summed like ordinary factors they would give 120.
        Assert.Equal(100 * 1.1f * 1.1f, stats.MaxHP, 2);
    }

    [Fact]
    public void An_artifact_counts_with_all_four_parts()
    {
        PlainWick();
        Begin();
        Bag.CurPresetData.EquipArtifactHero("Artifacts000", Wick);
        Bag.GetArtifact(CC_TYPE.NONE)!.Active = true;
        for (var place = 0; place < 4; place++)
        {
            // Asked before each part is put on, so with none, one, two and three parts the
            // artifact must give nothing.
            Assert.Equal((140, 100), (UtilDunmere.GetHeroPower(WickRow, 0), UtilDunmere.GetUnitStat(WickRow, 0).MaxHP));
            Bag.EquipItem(Gear($"Item09000{place}"), 9000 + place, FIELD_TYPE.MAIN);
            Bag.UpdateArtifactPart();
        }
        Assert.Equal(231, UtilDunmere.GetUnitStat(WickRow, 0).MaxHP, 2);
        Assert.Equal(231 + 42, UtilDunmere.GetHeroPower(WickRow, 0));
    }

    [Theory]
    [InlineData(9, -1)]
    [InlineData(10, 1)]
    [InlineData(20, 2)]
    [InlineData(35, 2)]
    public void The_total_of_the_runes_gives_their_step(int total, int step)
    {
        // Below the first threshold the step is -1, then 10 gives 1 and 20 gives 2; a total beyond
        // the last threshold stays at 2.
        Define("Define_RUNE_LEVEL_INTERVER", 10, 20, 30);
        Assert.Equal(step, Logic_Rune.GetRuneInterval(total));
    }

    [Fact]
    public void A_skill_rune_needs_its_step_and_its_level_to_which_a_charm_may_add()
    {
        Begin();
        const string First = "Rune001100";
        // Three levels short of what the rune asks, so that once all runes are full only the level
        // is missing.
        var hero = Own(Wick, TableAccess.GetTableRuneData(First)!.limitLv - 3);
        while (Logic_Rune.GetUpgradeRandomKey(Wick) is { } rune) hero.OnUpgrade(rune, 1);
        Assert.Equal(Logic_Rune.GetMaxTotalRuneLevel(), hero.GetTotalRuneLevel());
        Assert.False(Logic_Rune.IsUnlockSkillRune(First, Wick));

        Bag.CurPresetData.EquipCharmHero("Charm003", Wick);
        Heroes.ResetPassiveStat();
        // The charm's levels close the gap: the rune's cooldown now counts, though the hero's own
        // level is unchanged. They are not enough for the second rune below.
        Assert.Equal(0.1f, Heroes.GetSkillPassiveData(12, SKILL_STAT.COOLTIME).multiValue);
        Assert.False(Logic_Rune.IsUnlockSkillRune("Rune002100", Wick));

        // Without runes the total falls below the step, and the charm's levels cannot make up for
        // that.
        hero.rune.Clear();
        Assert.False(Logic_Rune.IsUnlockSkillRune(First, Wick));
    }

    /// <summary>
    /// True means hidden. NONE is a condition of its own here and not the lack of a filter, so
    /// Wick, who matches BURN, is kept out by it.
    /// </summary>
    [Theory]
    [InlineData(HeroFilterType.NORMAL, HeroFilterCCType.BURN, HeroAttributeType.DEX, false)]
    [InlineData(HeroFilterType.RARE, HeroFilterCCType.NONE, HeroAttributeType.STR, true)]
    [InlineData((HeroFilterType)8, (HeroFilterCCType)6, (HeroAttributeType)4, true)]
    public void Filters_answer_true_for_a_hero_whom_they_keep_out(HeroFilterType grade, HeroFilterCCType condition, HeroAttributeType attribute, bool keptOut) =>
        Assert.Equal(
            (keptOut, keptOut, keptOut),
            (IsUnitMatchingFilterByHeroFilter(grade, WickRow), IsUnitMatchingFilterByHeroCcType(condition, WickRow), IsUnitMatchingFilterByHeroAttribute(attribute, WickRow)));
}
