/*
 * Lets bosses and giants fight the hero in the arena, and checks their blows, animations, skins
 * and ground marks. The constructor takes the beast away and makes the hero a target that lasts
 * and deals no damage. Tests of a fight leave Control on and let the enemy act; tests of the body
 * switch it off and drive the SkeletonBody by hand. Time passes only through Frame.Run and
 * HitTimes.
 */
namespace Tovrin.Tests.Battle;

public class BossTests : ArenaTest
{
    public BossTests()
    {
        Beast.Release();
        Set(Hero, (UNIT_STAT.HP, 1e6f), (UNIT_STAT.DAMAGE, 0), (UNIT_STAT.DETECT_UNIT_RANGE, 20));
        // Comes after Set, so that health is filled up to the new maximum.
        Hero.UnitData.RestoreHp();
        HeroManager.Instance.Control = true;
    }

    [Fact]
    public void The_raid_boss_strikes_again_and_again_by_the_events_of_his_skeleton()
    {
        var boss = AddRaidBoss();
        boss.ChangeBoss(1);
        Assert.IsType<SkeletonBody>(boss.Body);
        Frame.Run(20);
        // HitTimes notes a frame in which health fell, so several blows in one frame count once.
        Assert.InRange(HitTimes(Hero, 20).Count, 3, 200);
    }

    [Fact]
    public void A_skeleton_stands_walks_strikes_and_sinks_down()
    {
        var boss = AddRaidBoss();
        var body = (SkeletonBody)boss.Body!;
        string? Playing() => body.Skeleton.Current()?.Animation.Name;
        string? Figure() => body.Skeleton.SpriteIn(body.Skeleton.Data!.Slots[0]);
        HeroManager.Instance.Control = false;
        // The braces belong to the animation's name; nothing is filled in here.
        Assert.Equal("{0}_Idle", Playing());

        var from = boss.Object.Position;
        body.Move(from + new Vector2(5, 0), false);
        Frame.Run(0.5);
        Assert.Equal("{0}_Move", Playing());

        var (hits, ends) = (0, 0);
        Assert.True(body.OnAttack(_ => hits++, () => ends++));
        // A move during the attack must not replace its animation.
        body.Move(from, false);
        Assert.Equal(body.AnimKey, Playing());
        // Stops at the first hit, so that the next line sees the figure of that very moment.
        Frame.Run(3, () => hits > 0);
        Assert.Equal("Monster_Latch_Attack_3", Figure());
        Frame.Run(3);
        Assert.Equal((1, 1, "{0}_Idle", "Monster_Latch_Idle_1"), (hits, ends, Playing(), Figure()));

        _ = boss.SetGroggy(0);
        Frame.Run(1);
        Assert.Equal("{0}_Dead", Playing());
    }

    [Fact]
    public void A_second_skin_shows_only_after_its_change_has_played()
    {
        var body = (SkeletonBody)AddRaidBoss().Body!;
        HeroManager.Instance.Control = false;
        Assert.Equal(0, body.SetSkin("closed"));
        var seconds = body.SetSkin("ajar");
        // Looks 0.1 s before the change ends, and then 0.2 s after it.
        Frame.Run(seconds - 0.1);
        Assert.Equal("closed", body.Skeleton.SkinName);
        Frame.Run(0.3);
        Assert.Equal(("ajar", true), (body.Skeleton.SkinName, body.IsPlayByName("Idle")));
    }

    [Theory]
    [InlineData("Threshold")]
    [InlineData("Draught")]
    [InlineData("Stove")]
    [InlineData("Unit000711")]
    public void A_giant_keeps_striking_and_marks_the_ground_ahead_of_his_great_blows(string name)
    {
        Arena.AddMonster(name, 30, new Vector2(3, 2));
        var marked = 0.0;
        // Returning false keeps the run going for all 30 seconds, while the time with a circle on
        // the ground adds up. It must come to between 1 and 20 seconds: marks appear, but don't
        // stay throughout.
        Frame.Run(30, () =>
        {
            if (Scene.Find<RangeCircle>() is not null) marked += Clock.Delta;
            return false;
        });
        Assert.InRange(marked, 1, 20);
        Assert.InRange(HitTimes(Hero, 20).Count, 3, 200);
    }

    private BossActor AddRaidBoss()
    {
        var place = Hero.Object.Position + new Vector2(3, 2);
        var boss = (BossActor)UnitActor.Spawn(TableAccess.GetTableUnitData("Unit000840")!, Arena.Object, place, TEAM.ENEMY, 0, template: nameof(BossActor))!;
        // Spawn is called directly here, not through AddMonster, so the boss is entered among the
        // monsters by hand.
        Arena.Monsters.Add(boss);
        return boss;
    }
}
