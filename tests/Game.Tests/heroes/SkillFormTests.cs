/*
 * Checks the skill tables of the heroes that have a rune group, then has those of the higher
 * grades use their skills in play. The first test reads the ladders of skill forms and holds them
 * to fixed levels and keys. The second raises a hero's record and runes before it refreshes his
 * actor, because the actor's skills are built from them. The last plays the practice lesson
 * through by tapping, and looks for the hero it leaves at work.
 */
namespace Tovrin.Tests;

/// <summary>The later forms of the shipped heroes' skills, and the runes that bring a skill.</summary>
public sealed class SkillFormTests : GoodsPlayTest
{
    /// <summary>
    /// One hero for each rune group, without the abyss heroes. A group whose unit is missing from
    /// the table makes the tests fail here.
    /// </summary>
    private static IEnumerable<TableUnitData> Heroes => TableAccess.RowsOf(TableAccess.GetTableRuneGroupDictionary())
        .Select(static group => TableAccess.GetTableUnitData(group.unitKey)!).Where(static hero => !hero.IsAbyssHero);

    [Fact]
    public void Both_skills_of_every_hero_grow_twice_and_stay_the_skill_that_bonuses_aim_at()
    {
        StartSample();
        foreach (var hero in Heroes)
        {
            var ladders = SkillLadder.Of([.. TableAccess.GetTableUnitSkillDataByCategory(hero.category).OrderBy(static row => row.level)]);
            // The first ladder belongs to slot 2 and grows at levels 39 and 59, the second to slot
            // 3 at 49 and 69.
            foreach (var (ladder, slot, levels) in new[] { (ladders[0], 2, (int[])[39, 59]), (ladders[1], 3, [49, 69]) })
            {
                Assert.Equal(levels, ladder.Levels.Skip(1));
                // Each form must keep the same key, or bonuses aimed at the skill would miss its
                // later forms. A category of 12 gives 122 for slot 2 and 123 for slot 3.
                Assert.All(ladder.Skills, form => Assert.Equal((hero.category * 10) + slot, new ActorSkill(null, form).SkillKey));
                Assert.Equal(3, ladder.Skills.Select(static form => form.Description()).Distinct().Count());
                // Forms may differ in what they say and do, but not in cast type, animation or
                // reach.
                Assert.Single(ladder.Skills.DistinctBy(static form => (form.skillCastType, form.animationKey, form.skillDistance)));
                Assert.Equal(ladder.Skills[0], GearTexts.SkillOf((hero.category * 10) + slot));
            }
        }
    }

    [Fact]
    public void A_hero_casts_his_last_forms_and_what_his_runes_bring()
    {
        StartSample();
        User.Level = 80;
        foreach (var unit in Heroes.Where(static hero => hero.gradeType >= GRADE_TYPE.UNIQUE))
        {
            UserDataManager.UserHero.SetHero(unit.Key, 70, 0);
            var (record, runes) = (UserDataManager.UserHero.FindHero(unit.Key)!, Logic_Rune.GetAvailableGroup(unit.Key)!);
            // The runes are brought to their highest level before ResetSkill, so that the skills
            // they bring are there when the actor's list is made anew.
            foreach (var rune in runes.statKeys) record.OnUpgrade(rune, Logic_Rune.GetRuneMaxLevel());
            var hero = HeroRoster.ActorOf(unit.Key) ?? UnitManager.Instance.CreateHero(unit.Key, level: 70)!;
            hero.SetAbyssSkill(70);
            hero.ResetSkill(true);

            var last = runes.tblSkillRunes[^1];
            Assert.Contains(hero.Skills, static skill => skill.TableSkillData!.index == 303);
            // A legend has the skill of the last rune among his own skills. For the other grades
            // it is looked up on the rune itself.
            if (unit.gradeType == GRADE_TYPE.LEGEND) Assert.Contains(hero.Skills, skill => skill.TableSkillData == last.tblSkill);
            else Assert.Equal(last.tblSkill, last.actorSkill?.TableSkillData);
            hero.AddSkillAction(ADD_SKILL_TYPE.RUNE);
            Play(0.5);
        }
    }

    [Fact]
    public void The_lesson_on_practice_ends_with_a_hero_at_work()
    {
        StartSample(static () =>
        {
            ModeExhibits.Load();
            User.Level = 40;
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Yard, 0);
        });
        // A lesson marked as complete wouldn't begin, so the mark is taken off before the popup
        // opens.
        UserDataManager.UserTutorial.TutorialDatas.Find(static lesson => lesson.key == "TutorialGroup0009")!.complete = false;
        PressInTurn("Training");
        Until(static () => UserDataManager.UserTutorial.IsPlaying(), "the lesson begins");
        // Forty taps of 0.6 seconds bound the wait to about 24 seconds, so a lesson that hangs
        // ends in a failed check and not in an endless loop.
        for (var taps = 0; taps < 40 && UserDataManager.UserTutorial.IsPlaying(); taps++)
        {
            Hand.Click(new Vector2(8, 1000));
            Play(0.6);
        }
        Assert.Single(UserDataManager.UserHero.HeroDatas.Keys, UserDataManager.UserHeroTraining.HasAssignHeroKey);
    }
}
