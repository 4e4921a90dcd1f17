/*
 * Casts skills out of the shipped tables in the arena of ArenaTest and compares damage, healing
 * and conditions with fixed numbers. A test places units and starts a skill, either by slot
 * through Cast or from a table row through ActorSkill. It then runs frames and reads the outcome
 * from Lost, HitTimes or GetCC. HitTimes lets its own seconds pass, so calling it moves the fight
 * on. Expected numbers rest on table rows, so changing those can fail a test.
 */
namespace Tovrin.Tests.Battle;

/// <summary>Shipped skills, conditions and resistances do what their texts say.</summary>
public class ShippedSkillTests : ArenaTest
{
    /// <summary>
    /// Harms knows damage only by these types, so a skill whose one damaging action has another
    /// type is passed over unless a link row names it.
    /// </summary>
    private static readonly SKILL_TYPE[] Harmful = [SKILL_TYPE.ATTACK, SKILL_TYPE.TRUE_ATTACK, SKILL_TYPE.ATTACK_RATE, SKILL_TYPE.BULLET];

    /// <summary>
    /// Hero is given the target and turned towards it first, because callers start the skill
    /// without going through Cast. An index of 0 gives the key Artifacts000.
    /// </summary>
    private ActorSkill Service(int index, UnitActor target)
    {
        Hero.Target = target;
        Hero.Body!.CenterLookAt(target.GetCenterPosition());
        return new ActorSkill(Hero, TableAccess.GetTableSkillData(TableAccess.GetTableArtifactsData($"Artifacts00{index}")!.skillKey));
    }

    [Fact]
    public void Doze_heals_before_nothing_can_reach_him()
    {
        var doze = Arena.AddHero("Doze", 0, new Vector2(0, 3));
        doze.SetHpRate(0.3f);
        Cast(doze, SkillSlot.A, Beast);
        Frame.Run(1);
        Assert.Equal(0.55, doze.GetHPRateNonShield(), 0.001);
        Assert.True(doze.IsInVincibility());
    }

    [Fact]
    public void The_Count_flops_on_whom_he_has_pulled_in()
    {
        Cast(Arena.AddMonster("Eiderdown", 0, new Vector2(-6, 0)), SkillSlot.A, Hero);
        Frame.Run(4, Hero.IsStun);
        Assert.True(Hero.IsStun() && Lost(Hero) > 0);
    }

    [Fact]
    public void Every_harmful_skill_of_a_hero_hurts_a_lone_foe_at_its_full_range()
    {
        // RANDOM skills are left out even if they hold a harmful action. Of the others, one
        // harmful action aimed at enemies is enough, and so is a link row that follows on from the
        // skill, whatever that link does.
        static bool Harms(TableSkillData? row) => row is not null && row.skillActionType != ORDER_TYPE.RANDOM
            && (row.skillActions.Any(key => TableAccess.GetTableSkillActionData(key) is { } action && Harmful.Contains(action.skillType)
                && action.TargetType.HasFlag(SKILL_TARGET_TYPE.ENEMY))
            || TableAccess.RowsOf(TableAccess.GetTableLinkSkillDictionary()).Any(link => link.prevSkill == row.Key));

        var (missed, place) = (new List<string>(), 0);
        foreach (var row in HeroRoster.All().ToList())
        {
            foreach (var slot in new[] { SkillSlot.Default, SkillSlot.A, SkillSlot.B })
            {
                // The position is raised before it is used, so the first hero stands at 30 and the
                // next at 60, and the foe is measured from the same value.
                var hero = Arena.AddHero(row.Key, 10, new Vector2(place += 30, 0));
                if (hero.Skills.FirstOrDefault(one => one.SkillKey % 10 == slot) is { } skill && Harms(skill.TableSkillData))
                {
                    // A hair inside the full range, so that float rounding far from the origin
                    // cannot put the foe out of reach.
                    var foe = AddBeast(place + skill.GetSkillDist() - 0.01f);
                    Steps(1);
                    Cast(hero, slot, foe);
                    if (!Frame.Run(3, () => Lost(foe) > 0)) missed.Add(skill.TableSkillData!.Key);
                    foe.Release();
                }
                UnitManager.Instance.RemoveHero(hero);
            }
        }
        Assert.Empty(missed);
    }

    [Theory]
    [InlineData("Charm012", 0, 200)]
    [InlineData("Charm013", 150, 0)]
    [InlineData("Charm014", 200, 0)]
    [InlineData("Charm015", 180, 0)]
    public void A_keepsake_adds_its_skill_to_an_attack(string charm, float harm, float healing)
    {
        UserDataManager.UserCharm.AddCharmItem(charm, null, 1);
        UserDataManager.UserCharm.OnEquip(charm, Hero.Key);
        Hero.SetHpRate(0.5f);
        Steps(1);
        Cast(Hero, SkillSlot.Default, Beast);
        Frame.Run(2);
        // The keepsake is worn but its skill is not yet added, so this is the bare attack. Two
        // such shares are taken off at the end: 400 lost at 100 each would leave the 200 of
        // Charm014.
        var plain = Lost(Beast);

        Hero.AddCharmSkill();
        Cast(Hero, SkillSlot.Default, Beast);
        Frame.Run(2);

        Assert.Equal(harm, Lost(Beast) - (2 * plain), 1.0);
        Assert.Equal(healing, Hero.GetHP() - (Health / 2), 1.0);
    }

    [Theory]
    [InlineData("Skarn", 5)]
    [InlineData("TinVane", 2)]
    [InlineData("Stove", 3)]
    [InlineData("ThirstyPitcher", 4)]
    public void Blows_of_one_skill_come_one_after_the_other(string name, int blows)
    {
        var victim = name == "Skarn" ? Beast : Hero;
        if (victim == Hero) Beast.Release();
        var unit = victim == Beast ? Arena.AddHero(name, 0, new Vector2(4, 0)) : Arena.AddMonster(name, 0, new Vector2(name == "TinVane" ? 4 : 2, 0));
        Set(victim, (UNIT_STAT.IMMUNE_BURN, 9999));
        Cast(unit, SkillSlot.A, victim);
        Assert.Equal(blows, HitTimes(victim, 5).Count);
        Assert.Equal(UNIT_STATE.IDLE, unit.GetCurrentState());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2.5f)]
    public void Skarn_turns_for_three_seconds_however_quick_he_is(float speed)
    {
        var skarn = Arena.AddHero("Skarn", 0, new Vector2(4, 0));
        skarn.UnitData[UNIT_STAT.ATTACK_SPEED] = speed;
        Cast(skarn, SkillSlot.A, Beast);
        // The last hit must fall between 2.15 and 2.85 seconds at both speeds; a turn shortened
        // 2.5 times would end near 1.
        Assert.Equal(2.5, HitTimes(Beast, 5)[^1], 0.35);
        Assert.Equal(UNIT_STATE.IDLE, skarn.GetCurrentState());
    }

    [Fact]
    public void A_patch_that_comes_beside_an_attack_lies_round_the_hero()
    {
        Hero.Target = Beast;
        new ActorSkill(Hero, TableAccess.GetTableSkillData("Skill037604")).StartIfReady();
        Assert.NotEmpty(HitTimes(Beast, 3));
    }

    /// <summary>What one half does to them must not change whom the other finds.</summary>
    [Theory]
    [InlineData("Skill014003")]
    [InlineData("Skill014403")]
    [InlineData("Skill014503")]
    public void The_healthiest_foes_are_hit_and_jinxed_alike(string skill)
    {
        UnitActor[] foes = [Beast, .. Enumerable.Range(0, 7).Select(i => AddBeast(2.5f + (i * 0.5f)))];
        // Each foe has ten points less than the one before, so indexes 0 to 3 are the healthiest.
        // A blow of more than 40 drops the first below index 4, and a curse that ranked them
        // afresh would land on others.
        foreach (var (i, foe) in foes.Index()) foe.UnitData.CurrentHP = Health - (i * 10);
        Steps(1);
        var before = foes.Select(static foe => foe.GetHP()).ToArray();
        Hero.Target = Beast;

        new ActorSkill(Hero, TableAccess.GetTableSkillData(skill)).StartAlone();
        Steps(2);

        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 8).Where(i => foes[i].GetHP() < before[i]));
        // For a curse GetCC gives the factor that is left, so a value below 1 means jinxed.
        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 8).Where(i => foes[i].GetCC(CC_TYPE.CURSE) < 1));
    }

    [Fact]
    public void A_beast_of_the_Kitchen_resists_fire_and_Latch_cannot_be_made_dizzy()
    {
        var (spill, latch) = (Arena.AddMonster("Unit000248", 60, new Vector2(5, 0)), Arena.AddMonster("Unit000711", 0, new Vector2(9, 0)));
        Assert.Equal(70, Hurt(spill, 100, CC_TYPE.BURN), 0.01);
        spill.AddCC(Hero, CC_TYPE.BURN, 300, 3);
        latch.AddCC(Hero, CC_TYPE.STUN, 1, 3);
        Assert.Equal((0, false), (spill.GetCC(CC_TYPE.BURN), latch.IsStun()));
    }

    [Fact]
    public void Of_too_many_jinxes_the_longest_stay()
    {
        // The values add up to 0.15 and no two subsets have the same sum, so 0.13 can only mean
        // that 0.02, with the shortest time of 2 seconds, was dropped.
        foreach (var (value, seconds) in new[] { (0.01f, 9), (0.02f, 2), (0.04f, 8), (0.08f, 7) }) Beast.AddCC(Hero, CC_TYPE.CURSE, value, seconds);
        Assert.Equal(0.13, 1 - Beast.GetCC(CC_TYPE.CURSE), 0.001);
    }

    [Theory]
    [InlineData(CC_TYPE.BURN, 120, 120)]
    [InlineData(CC_TYPE.POISON, 60, 60)]
    [InlineData(CC_TYPE.BLEEDING, 150, 0)]
    [InlineData(CC_TYPE.FROSTBITE, 0, 0)]
    public void The_dose_that_reaches_the_limit_sets_off_the_last_skill_once(CC_TYPE kind, float lost, float lostBeside)
    {
        var neighbour = AddBeast(4);
        Steps(1);
        // The count comes from the table, so the last dose is the one that reaches the limit. Each
        // is worth only 0.01, which keeps the doses' own harm out of the loss measured.
        for (var dose = 0; dose < SkillSystem.Instance.Skills[kind].TableCcData!.maxCount; dose++) Beast.AddCC(Hero, kind, 0.01f, 9);
        Assert.Equal(lost, Lost(Beast), 0.1);
        Assert.Equal(lostBeside, Lost(neighbour), 2.0);
        Assert.Equal((0, kind == CC_TYPE.FROSTBITE), (Beast.GetCC(kind), Beast.IsFrozen()));
    }

    [Fact]
    public void The_Hall_Service_throws_its_plate_at_every_fifth_attack()
    {
        var (plate, thrown) = (Service(0, Beast), new List<int>());
        for (var attack = 1; attack <= 11; attack++)
        {
            // The condition is counted by hand, without a real attack. Going on to 11 shows that
            // the count starts over after each throw.
            plate.AddSkillCondition(CONDITION_TYPE.ATTACK_COUNT);
            plate.StartIfReady();
            if (HitTimes(Beast, 1).Count > 0) thrown.Add(attack);
        }
        Assert.Equal([5, 10], thrown);
    }

    [Fact]
    public void The_Larders_smell_doses_once_and_moves_on_with_its_full_time()
    {
        var next = AddBeast(4.5f);
        Set(next, (UNIT_STAT.IMMUNE_POISON, 5));
        Steps(1);
        Service(1, Beast).StartSkill(0, null, 0);
        Frame.Run(2.2);
        Assert.Equal(20, Beast.GetCC(CC_TYPE.POISON), 0.01);
        Set(next, (UNIT_STAT.IMMUNE_POISON, 9999));
        // The first foe falls after 2.2 seconds. Six hits on the next show that the time begins
        // anew instead of running on with what was left.
        Hurt(Beast, Health);
        Assert.Equal(6, HitTimes(next, 6).Count);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void The_other_services_hurt_a_near_foe(int index)
    {
        Steps(2);
        Service(index, Beast).StartSkill(0, null, 0);
        Assert.NotEmpty(HitTimes(Beast, 4));
    }
}
