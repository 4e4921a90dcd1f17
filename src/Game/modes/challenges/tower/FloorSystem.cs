namespace Tovrin;

/// <summary>One floor of some tower: a fixed company of monsters in one room, to be beaten before the time is up.</summary>
public abstract class FloorSystem : DungeonSystem
{
    /// <summary>Monsters see the party from the far end of the floor.</summary>
    public const float Sight = 20;

    /// <summary>One for each spawner of the room.</summary>
    protected abstract List<TableMonsterGroupData?> Groups { get; }

    public override string Result => EventMessageKeys.OpenTowerResultPopup;

    public override bool ShowsClock => true;

    public override bool ShowsFloor => true;

    public override void Strengthen(ref UnitData stats, TableUnitStatData row) => stats.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, Sight);

    /// <summary>The row's groups take the map's spawners in turn.</summary>
    public override async Task SpawnActors()
    {
        if (CurrentMapData is not { } map) return;
        var spawners = map.Spawners.OrderBy(static spawner => TableAccess.GetTableMonsterGroupData(spawner.SpawnerDatas.FirstOrDefault()?.key)?.index).ToList();
        if (spawners.Count < Groups.Count) throw new InvalidDataException($"Row {Key}: its room has fewer spawners than monsterGroup has groups");
        foreach (var (group, spawner) in Groups.Zip(spawners))
        {
            foreach (var member in group?.Members ?? [])
                if (DungeonManager.SpawnActor(member, map, 0, spawner, true) is { } monster) OnSpawned(monster);
            await Delay.NextFrame();
        }
    }

    /// <summary>When the last of both sides fall together, the party has won.</summary>
    public override void CheckSystem()
    {
        if (CurrentMapData?.UnitActors.TrueForAll(static monster => monster.IsDead()) == true) AskToEnd(true, ParameterValue.WIN);
        else if (Party.GetHeroCount() == 0) AskToEnd(false, ParameterValue.LOSE);
    }

    protected virtual void OnSpawned(UnitActor monster) { }
}
