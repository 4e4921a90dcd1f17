/*
 * Fights one field boss in the main world and goes home. Lair picks the nearest spawner that
 * passes HasChest and the level test, and Do ends the fight when the kill is recorded or the
 * defeat count rises.
 */
namespace Tovrin;

/// <summary>The bosses beside the road who still have their chest, once he has their level.</summary>
public sealed class FieldBossChore : Chore
{
    public override bool IsDue => UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && Lair is not null;

    public override double Rest => 900;

    public override ChoreOrder Order => ChoreOrder.Fight;

    private static ActorSpawner? Lair => Eyes.NearestInTheOpen(MapManager.Instance.ActorSpawners.Where(static spawner =>
        HasChest(spawner) && !spawner.WaitsForBuilding && spawner.SpawnerDatas[0].level + UtilDunmere.GetEliteLevel((int)ELITE_TYPE.BOSS) <= User.Level));

    private static bool HasChest(ActorSpawner spawner) =>
        TableAccess.GetTableBKDictionary()?.Find(row => row.target == spawner.SpawnerDatas[0].key) is { } boss && !UserDataManager.UserQuest.BossKill.Contains(boss.index);

    protected override async Task Do()
    {
        // Both are read before the fight, because Lair searches anew on each read and could name
        // another spawner afterwards.
        var (lair, defeats) = (Lair!, Defeats);
        await FightAt(lair, () => !HasChest(lair) || Defeats > defeats, 600);
        await Home();
    }
}
