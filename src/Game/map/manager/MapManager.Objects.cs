namespace Tovrin;

// What else is on the field for a while: loot, the princess, boxes and the boss.
public partial class MapManager
{
    public NPCActor? PrincessObj { get; private set; }

    /// <summary>Null in a world without treasure boxes.</summary>
    public TreasureBuilding? TreasureBuilding => BuildingActors.OfType<TreasureBuilding>().FirstOrDefault();

    /// <summary>Lets all loot fly to the party.</summary>
    /// <returns>How many pieces are on their way.</returns>
    public int GetAllItem()
    {
        var drops = DropItem.All.ToArray();
        foreach (var drop in drops) drop.GetDungeonItem();
        return drops.Length;
    }

    public void ClearAllItem() => PoolManager.ActorPool.DespawnAll(nameof(DropItem));

    public void CreatePrincess(Vector2 pos)
    {
        ClearPrincess();
        PrincessObj = PoolManager.ActorPool.Spawn<NPCActor>("NPC_Princess", Object, pos);
    }

    public void ClearPrincess()
    {
        PoolManager.ActorPool.Despawn(PrincessObj);
        PrincessObj = null;
    }

    public void GetTreasureBoxReward(TableTreasureBoxData tableTreasureBoxData, Vector2 pos, bool ad)
    {
        if ((ad ? tableTreasureBoxData.adReward : tableTreasureBoxData.defaultReward) is { } reward) UtilDunmere.GetReward(reward, pos, ad ? "TRS_AD" : "TRS");
        UserDataManager.UserShop.BoxTime = APIManager.GetNowUnixTime();
        UserDataManager.UserShop.AddTresureBoxCount(tableTreasureBoxData.category);
    }

    /// <summary>The boss of a room weakens with every spawner that was cleared there.</summary>
    public void UpdateBossMonsterStat()
    {
        if (BossMonster is not { } boss) return;
        var cleared = Built.GetCompleteSpawnerCount();
        var health = 1 - (UtilDunmere.Define("Define_INFINITY_BOSS_DECREASE") * cleared);
        var damage = 1 - (UtilDunmere.Define("Define_INFINITY_BOSS_DECREASE", 1) * cleared);
        boss.UnitData.CurrentHP *= health;
        boss.UnitData.MultiStat(UNIT_STAT.HP, health);
        boss.UnitData.MultiStat(UNIT_STAT.DAMAGE, damage);
    }

    /// <summary>A cupboard that was cleared stands open.</summary>
    public void ResetDungeonAnim(int index)
    {
        foreach (var entrance in BuildingActors.Where(building => building.BuildingType == BUILDING_TYPE.DUNGEON))
            if (entrance.TableWorldBuildingData.index == index) entrance.ResetData(null);
    }
}
