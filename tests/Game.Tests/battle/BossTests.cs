namespace Tovrin.Tests.Battle;

public class BossTests : ArenaTest
{
    [Theory]
    [InlineData("Threshold")]
    [InlineData("Draught")]
    [InlineData("Stove")]
    [InlineData("Unit000711")]
    public void A_giant_keeps_striking_and_marks_the_ground_ahead_of_his_great_blows(string name)
    {
        Beast.Release();
        Set(Hero, (UNIT_STAT.HP, 1e6f), (UNIT_STAT.DAMAGE, 0), (UNIT_STAT.DETECT_UNIT_RANGE, 20));
        Hero.UnitData.RestoreHp();
        Arena.AddMonster(name, 30, new Vector2(3, 2));
        HeroManager.Instance.Control = true;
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
