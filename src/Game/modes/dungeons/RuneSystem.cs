namespace Tovrin;

/// <summary>The Sewing Box: a long Cupboard whose beasts grow from room to room, with keepers on the way.</summary>
public sealed class RuneSystem : NormalSystem
{
    /// <summary>Of its rows in table Dungeon.</summary>
    public const int Category = 907;

    /// <summary>Its key is spent: who comes back stands before no door.</summary>
    public override string? Door => null;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => null;

    private string LevelDefine => Key switch
    {
        "Dungeon907000" => "Define_RUNE_LEVEL_EASY",
        "Dungeon907001" => "Define_RUNE_LEVEL_NORMAL",
        _ => "Define_RUNE_LEVEL_HARD",
    };

    /// <summary>The keepers on the way are bosses, too.</summary>
    public override bool HasBossIn(int room) =>
        base.HasBossIn(room) || TableAccess.GetTableDefineData("Define_RUNE_DUNGEON_PLACE")?.value.Exists(place => UtilDunmere.ToIntRound(place) == room) == true;

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        SetLevel();
        var keepers = TableAccess.GetTableDefineData("Define_RUNE_DUNGEON_PLACE")!;
        foreach (var (index, group) in keepers.value.Select(static value => UtilDunmere.ToIntRound(value)).Zip(keepers.strVal))
            if (GetMapData(index) is not null && TableAccess.GetTablePlaceGroupData(group)?.TablePlaceDatas.Random() is { } place)
                DungeonMapDatas[index] = new DungeonMapData("Data/Dungeon/" + place.mapData, index, true);
        CurrentMapData = GetMapData();
    }

    protected override Task NextMap()
    {
        SetLevel();
        return base.NextMap();
    }

    /// <summary>Rooms beyond the list have its last number.</summary>
    private void SetLevel() => Level = UtilDunmere.ToIntRound(TableAccess.GetTableDefineData(LevelDefine)!.value.Take(CurrentMap + 1).Last());
}
