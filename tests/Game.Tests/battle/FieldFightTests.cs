namespace Tovrin.Tests.Battle;

public class FieldFightTests : PlayTest
{
    [Fact]
    public void A_party_in_the_meadow_fights_gathers_and_lives()
    {
        StartSample();
        RunningGame.MoveTo(new Vector2(104, -25));
        var (beaten, felled) = (new HashSet<Actor>(), new HashSet<Actor>());
        Frame.Run(60, () =>
        {
            if (Clock.Frame == 1800) RunningGame.MoveTo(new Vector2(102, -17));
            if (Clock.Frame % 30 != 0) return false;
            foreach (var spawner in MapManager.Instance.ActiveMonsterSpawners) beaten.UnionWith(spawner.ActorList.Where(actor => actor.IsDead()));
            foreach (var spawner in MapManager.Instance.ActiveResourceSpawners) felled.UnionWith(spawner.ActorList.Where(actor => actor.IsDead()));
            return false;
        });
        Assert.InRange(beaten.Count, 3, 200);
        Assert.InRange(felled.Count, 1, 200);
        Assert.Contains(UnitManager.Instance.HeroUnits, hero => !hero.IsDead());
    }
}
