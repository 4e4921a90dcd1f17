namespace Tovrin.Tests.Battle;

public class BossTests : ArenaTest
{
    public BossTests()
    {
        Beast.Release();
        Set(Hero, (UNIT_STAT.HP, 1e6f), (UNIT_STAT.DAMAGE, 0), (UNIT_STAT.DETECT_UNIT_RANGE, 20));
        Hero.UnitData.RestoreHp();
        HeroManager.Instance.Control = true;
    }

    [Fact]
    public void The_raid_boss_strikes_again_and_again_by_the_events_of_his_skeleton()
    {
        var place = Hero.Object.Position + new Vector2(3, 2);
        var boss = (BossActor)UnitActor.Spawn(TableAccess.GetTableUnitData("Unit000840")!, Arena.Object, place, TEAM.ENEMY, 0, template: nameof(BossActor))!;
        Arena.Monsters.Add(boss);
        boss.ChangeBoss(1);
        Assert.IsType<SkeletonBody>(boss.Body);
        Frame.Run(20);
        Assert.InRange(HitTimes(Hero, 20).Count, 3, 200);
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
        Frame.Run(30, () =>
        {
            if (Scene.Find<RangeCircle>() is not null) marked += Clock.Delta;
            return false;
        });
        Assert.InRange(marked, 1, 20);
        Assert.InRange(HitTimes(Hero, 20).Count, 3, 200);
    }
}
