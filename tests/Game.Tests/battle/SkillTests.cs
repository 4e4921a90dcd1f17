/*
 * Tests the rules of skills on made-up ones: Skill takes settings written as name=value, so each
 * test states just the fields it depends on. Most tests place the Beast, start the skill directly
 * with StartSkill, and let frames run before reading the loss or the times of the hits. Hero is
 * the caster unless a test adds another.
 */
namespace Tovrin.Tests.Battle;

public class SkillTests : ArenaTest
{
    private static readonly string[] Shoots = ["skillActions=Shoot"];

    private void PlaceBeast(float x)
    {
        Beast.WarpPosition(Hero.Object.Position + new Vector2(x, 0));
        Steps(1);
    }

    [Theory]
    [InlineData(5.4f, 100)]
    [InlineData(5.5f, 0)]
    public void A_target_may_have_stepped_back_a_little(float distance, float lost)
    {
        PlaceBeast(distance);
        // With a range of 5 the skill still starts at 5.4 and is refused at 5.5. The return value
        // and the damage must agree.
        Assert.Equal(lost > 0, Skill(["skillDistance=5"]).StartSkill(0, null, 0));
        Assert.Equal(lost, Lost(Beast));
    }

    [Fact]
    public void Passives_shorten_the_rest_first_by_their_seconds_and_then_by_their_part()
    {
        var skill = Skill(["skillCoolTime=10"]);
        var passive = UserDataManager.UserHero.GetSkillPassiveData(skill.SkillKey, SKILL_STAT.COOLTIME);
        (passive.addValue, passive.multiValue) = (2, 0.1f);
        skill.StartSkill(0, null, 0);
        // 10 seconds less 2 are 8, and a tenth off leaves 7.2. Taken the other way round it would
        // be 7, so a skill still resting at 7.1 proves the order.
        Frame.Run(7.1);
        Assert.False(skill.CheckSkill());
        Frame.Run(0.2);
        Assert.True(skill.CheckSkill());
    }

    [Theory]
    [InlineData(false, new[] { 0.5, 1.0, 1.5 })]
    [InlineData(true, new[] { 0.5 })]
    public void A_channel_fires_at_its_interval_while_its_owner_keeps_at_it(bool falls, double[] times)
    {
        var (skill, ends) = (Skill(["skillCastType=CHANNELING", "skillInterver=0.5", "skillDuration=2"]), 0);
        Hero.SetState(UNIT_STATE.ACTION);
        skill.StartSkill(0, () => ends++, 0);
        // Falling at 0.7 lies between the shots at 0.5 and 1.0, so just the first is fired. The
        // end must be reported once in this case too.
        if (falls) UtilDunmere.WaitSecond(() => Hurt(Hero, Health), 0.7f);
        Assert.Equal(times, HitTimes(Beast, 3));
        Assert.Equal(1, ends);
    }

    [Fact]
    public void An_area_without_an_interval_ends()
    {
        // Damage of 1 keeps the Beast alive through repeated hits, so that the last one marks the
        // end of the area and not its death.
        Set(Hero, (UNIT_STAT.DAMAGE, 1));
        Skill(["skillCastType=AOE", "skillDuration=0.5", "skillActions=Around"]).StartSkill(0, null, 0);
        Assert.InRange(HitTimes(Beast, 2).Max(), 0.4, 0.6);
    }

    [Fact]
    public void Actions_in_order_are_dropped_when_the_first_finds_nobody()
    {
        var skill = Skill(["skillActionType=IN_ORDER", "skillActions=Around,Hit"]);
        // The Beast is still passed as the target, so Hit could reach it; the loss stays 0 because
        // Around finds nobody at the shifted place. At the right place both land, 100 each.
        skill.SkillAction(Beast.GetCenterPosition() + new Vector2(9, 9), 0, Beast, Vector2.Zero);
        Frame.Run(1);
        Assert.Equal(0, Lost(Beast));
        skill.SkillAction(Beast.GetCenterPosition(), 0, Beast, Vector2.Zero);
        Frame.Run(1);
        Assert.Equal(200, Lost(Beast));
    }

    [Theory]
    [InlineData(8, 4)]
    [InlineData(1, 0.35)]
    public void A_thrown_bullet_takes_the_square_of_its_way_but_never_less_than_a_blink(float way, double seconds)
    {
        // Shifts the Beast so that its centre, not its feet, lies exactly the given way from the
        // point of shooting.
        Beast.WarpPosition(Beast.Object.Position + (Hero.GetShootPosition() + new Vector2(way, 0) - Beast.GetCenterPosition()));
        Skill(Shoots, ["shootType=ARC"]).StartSkill(0, null, 0);
        Assert.InRange(Assert.Single(HitTimes(Beast, 5)), seconds - 0.1, seconds + 0.1);
    }

    [Fact]
    public void A_piercing_bullet_weakens_with_each_it_goes_through()
    {
        PlaceBeast(7);
        UnitActor[] row = [AddBeast(3), AddBeast(5), Beast];
        Skill(Shoots, ["bulletType=PIERCE", "paramTypes=PIERCE_RATE,PIERCE_DECREASE", "paramValues=1,0.5"]).StartSkill(0, null, 0);
        Frame.Run(4);
        Assert.Equal([100, 50, 25], row.Select(Lost));
    }

    [Fact]
    public void A_pull_lets_go_of_whoever_has_become_invincible()
    {
        PlaceBeast(4.5f);
        Cast(Arena.AddHero("Bobbin", 10, Vector2.Zero), SkillSlot.B, Beast);
        var place = Beast.Object.Position;
        Frame.Run(3, () => Vector2.Distance(place, Beast.Object.Position) > 0.5f);
        place = Beast.Object.Position;
        // The Beast must be caught midway, with some of the pull still to come, or standing still
        // afterwards would prove nothing.
        Assert.InRange(Vector2.Distance(place, Hero.Object.Position), 2, 4);
        Beast.Buff(UNIT_STAT.INVINCIBILITY, 1, 5, Beast.Team);
        Frame.Run(1);
        Assert.Equal(place, Beast.Object.Position);
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 0)]
    public void A_homing_bullet_follows_its_target_but_not_the_next_monster_in_its_place(bool replaced, float lost)
    {
        PlaceBeast(9);
        Skill(Shoots, ["shootType=GUIDE", "bulletSpeed=1"]).StartSkill(0, null, 0);
        Frame.Run(0.2);
        if (replaced)
        {
            Hurt(Beast, Health);
            Beast.Release();
            // The pool must hand back the very same object, otherwise the case would not test a
            // bullet whose target reference is still valid but stands for another monster.
            Assert.Same(Beast, AddBeast(9));
        }
        Beast.WarpPosition(Hero.Object.Position + new Vector2(4, 6));
        Frame.Run(8);
        Assert.Equal(lost, Lost(Beast));
    }
}
