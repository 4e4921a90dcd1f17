/*
 * Runs real spawners beside the fire and checks how many actors they set down, how strong these
 * are and when they return. Start takes a spawner from the pool, fills its fields and begins its
 * coroutine through Fill. Tests then let time pass and read ActorList, which may still hold the
 * dead, so the living are counted apart.
 */
using Tovrin.Tests.World;

namespace Tovrin.Tests.Battle;

public class SpawnerTests : FieldTest
{
    private const int OneShot = 902;

    public SpawnerTests() => Party.Control = false;

    private T Start<T>(SpawnerActorData entry, int count, int index = 0, int baseCount = 4) where T : ActorSpawner
    {
        var spawner = PoolManager.ActorPool.Spawn<T>()!;
        var cell = Maps.WorldMap.GetCell(Fire);
        // A block of three by three cells that begins two cells from the fire on both axes.
        spawner.IncludeTiles = [.. from x in Enumerable.Range(cell.X + 2, 3) from y in Enumerable.Range(cell.Y + 2, 3) select new Vector3Int(x, y, 0)];
        spawner.Maps.AddRange(Maps.GetNearMap());
        (spawner.SpawnerDatas, spawner.MaxCount, spawner.index, spawner.BaseCount, spawner.SpawnTime) = ([entry], count, index, baseCount, 10);
        spawner.EventType = SPANWER_EVENT_TYPE.CLEAR;
        Fill(spawner);
        return spawner;
    }

    private static void Fill(ActorSpawner spawner) => spawner.StartRoutine(spawner.CorSpawner(), runsWhileOff: true);

    private MonsterSpawner Beasts(int count, int baseCount = 4) => Start<MonsterSpawner>(new(ACTOR_TYPE.UNIT, "Unit000201", 0), count, 0, baseCount);

    private static void Fell(ActorSpawner spawner) => spawner.ActorList.ToList().ForEach(actor => actor.Fell());

    [Fact]
    public void Monsters_come_three_a_frame()
    {
        var spawner = Beasts(7);
        var counts = new SortedSet<int>();
        // Ending in false keeps the run going for its full second while the count is noted as it
        // goes. The set drops repeats, so 7 monsters give 3, 6 and 7.
        Frame.Run(1, () => counts.Add(spawner.ActorList.Count) && false);
        Assert.Equal([3, 6, 7], counts.Where(count => count > 0));
    }

    [Fact]
    public void Two_heroes_more_than_it_was_made_for_double_the_health()
    {
        // Both face the same party, so the lower base count alone makes the second one stronger.
        var (plain, strong) = (Beasts(1, baseCount: 2), Beasts(1, baseCount: 0));
        Play(0.2);
        Assert.Equal(2 * plain.ActorList[0].GetHP(), strong.ActorList[0].GetHP(), 0.01f);
    }

    [Fact]
    public void The_beaten_are_replaced_again_and_again_and_never_by_more()
    {
        var spawner = Beasts(3);
        for (var round = 0; round < 3; round++)
        {
            // The spawn time is 10 seconds: 20 are enough for a refill, while the 9 after the
            // felling are not.
            Play(20);
            Assert.Equal(3, spawner.ActorList.Count(actor => !actor.IsDead()));
            Fell(spawner);
            Play(9);
            Assert.DoesNotContain(spawner.ActorList, actor => !actor.IsDead());
        }
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 0)]
    public void Trees_that_grow_once_are_gone_only_when_they_were_cut(bool cut, int standing)
    {
        var spawner = Start<ResourceSpawner>(new(ACTOR_TYPE.RESOURCE, "TREE", 0), 3, OneShot);
        Play(1);
        Assert.Equal(3, spawner.ActorList.Count);
        if (cut) Fell(spawner);
        Play(1);
        // Clearing and filling again stands for leaving and coming back. Uncut trees return, while
        // cut ones must stay away under this index.
        spawner.Clear(false);
        Play(1);
        Fill(spawner);
        Play(1);
        Assert.Equal(standing, spawner.ActorList.Count);
    }
}
