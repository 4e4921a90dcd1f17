/*
 * Runs a timed trial against targets set up from a tower row. ReadyDungeon takes the map, the time
 * limit and the level from that row, and SpawnActors places its monster groups and gives them the
 * boss health bar. No check for a win or a loss is added here, and EndDungeon reports success
 * whatever it is told. The party comes from dpsHeroes, the same seats that the bonfire view of
 * this mode fills.
 */
namespace Tovrin;

/// <summary>A minute with Straw Latch, who stands and takes it. Nothing but the clock ends it, and it always counts as won.</summary>
public sealed class DPSSystem : DungeonSystem
{
    /// <summary>
    /// The bonfire view looks up this row and enters with it; it then arrives in ReadyDungeon.
    /// </summary>
    public const string TowerKey = "Tower909999";

    private TableTowerData? _row;

    public override string Key => _row?.Key ?? "";

    public override string? Title => "LocalizeUIDPS000005";

    public override string? PartyScreen => "DPS";

    /// <summary>It is started in the training yard.</summary>
    public override string? Door => null;

    public override float CameraZoom => UtilDunmere.Define("Define_EVENTTOP_CAMERA");

    public override bool ShowsClock => true;

    public override bool IsMeasured => true;

    public override IEnumerable<SeatedHero> PartyOf(HeroDeck deck) => SeatedHero.From(UserDataManager.UserHero.dpsHeroes);

    public override float FirstWait(float full) => 0;

    public override bool HasBossIn(int room) => room == 1;

    public override void Strengthen(ref UnitData stats, TableUnitStatData row) => stats.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, FloorSystem.Sight);

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        _row = RowOf<TableTowerData>(tableData);
        (CurrentMapData, IsEnd, LimitTime, Level) = (new DungeonMapData("Data/Tower/" + _row.mapData, 0, true), false, _row.limitTime, _row.monsterLv);
        return Delay.NextFrame();
    }

    public override async Task SpawnActors()
    {
        if (CurrentMapData is not { } map) return;
        // The first group goes to the first spawner, and so on until either runs out, with a frame
        // between groups to spread the work. A missing group is passed over but still uses up its
        // spawner.
        foreach (var (group, spawner) in (_row?.TableMonsterGroupDatas ?? []).Zip(map.Spawners))
        {
            foreach (var member in group?.Members ?? [])
                if (DungeonManager.SpawnActor(member, map, 0, spawner, true) is { } target) Hud.UIDungeonTop.OnActiveBossHpBar(target, UIBossHpBar.LineOf(target));
            await Delay.NextFrame();
        }
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        IsEnd = true;
        Hud.UIDungeonTop.OnDeActiveBossHpBar();
        Hud.UIDungeonTop.TimerObj.SetActive(false);
        await Delay.Seconds(1);
        return await ShowResult(true, "");
    }
}
