namespace Tovrin;

/// <summary>The Attic: rooms at the player's own level, in which every beast drops as many times as he has paid for.</summary>
public sealed class RuinsSystem : BaseSystem
{
    public const string Token = "Item009034";

    /// <summary>Between two rolls for the same beast.</summary>
    public const float RollSeconds = 0.25f;

    private const string Hoard = "Place905002";

    /// <summary>Motes of gold a second, after the first, the second and any later coin.</summary>
    private static readonly float[] Glitter = [50, 200, 600];

    public override string? Title => "LocalizeUIRuins000000";

    public override string? Door => EventMessageKeys.OpenRuinsPopup;

    public override bool ReturnsToDoor => true;

    public override Challenge? Outing => new(
        CHALLENGE_TYPE.RUINS, EventMessageKeys.FOCUS_RUINS, User.rnBtn, UtilDunmere.DefineInt("Define_RUINS_OPEN_LEVEL") + 1,
        User.GetResource(RESOURCE_TYPE.RUINS) >= Fare, $"{User.GetResource(RESOURCE_TYPE.RUINS)}", "dust")
    {
        Opens = EventMessageKeys.OpenRuinsPopup,
    };

    public override IEnumerable<ModeUnlock> Unlocks =>
    [
        new(ParameterValue.RUINS, !User.rnBtn && ModeUnlock.HasLevel("Define_RUINS_OPEN_LEVEL"), static () =>
        {
            User.AddResource(RESOURCE_TYPE.RUINS, Fare, RSN_KEY.CHANGE_DAY, true, false, false);
            User.rnBtn = true;
        }),
    ];

    public override string Music => "BGM_0012";

    /// <summary>The hoard may still be added.</summary>
    public override int LastRoom => DungeonMapDatas.Count - 1;

    public static int GoldCount => UtilDunmere.DefineInt("Define_RUINS_GOLD_COUNT");

    /// <summary>Every monster drops so many times.</summary>
    public int MapCnt { get; private set; } = 1;

    /// <summary>Coins of this run.</summary>
    public int GoldCnt { get; private set; }

    public bool IsMaxGold => GoldCnt >= GoldCount;

    /// <summary>What one run takes.</summary>
    private static int Fare => UtilDunmere.DefineInt("Define_RUINS_RESOURCE_VALUE");

    private static User User => UserDataManager.User;

    private static UserCharm Charm => UserDataManager.UserCharm;

    public void SetMapCnt(int count) => MapCnt = count;

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, false);
        (Level, GoldCnt) = (UserDataManager.User.Level, 0);
    }

    public override async Task StartDungeon()
    {
        await base.StartDungeon();
        Charm.RuinsCnt++;
        Charm.GoldCnt++;
        LogManager.Send(LogOf("Log_RUINS_START", "TRY"));
    }

    public override async Task SpawnActors()
    {
        if (GetMapData() is not { } map) return;
        foreach (var spawner in map.Spawners)
        {
            var entry = spawner.SpawnerDatas.ElementAtOrDefault(UtilDunmere.RandomIndex(spawner.SpawnerDatas.ConvertAll(static entry => entry.level)));
            if (TableAccess.GetTableMonsterGroupData(entry?.key) is { } group)
                foreach (var member in group.Members) DungeonManager.SpawnActor(member, map, RankOf(member, group), spawner, true);
            await Delay.NextFrame();
        }
        map.SetAliveCount(map.UnitActors.Count);
    }

    /// <summary>Counts a coin. The last one adds the hoard to the end of the run.</summary>
    public void AddBonusDungeon()
    {
        if (IsMaxGold) return;
        var room = MapManager.Instance.DungeonMap;
        if (GoldCnt == 0) room.AddMapEffect("GoldCloud_01");
        room.SetMapEffectRateOver("Gold_01", Glitter[Math.Min(GoldCnt++, Glitter.Length - 1)]);
        if (!IsMaxGold) return;
        DungeonMapDatas.Add(new DungeonMapData("Data/Dungeon/" + TableAccess.GetTablePlaceData(Hoard)?.mapData, 1, true));
        Charm.GoldCnt = 0;
    }

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        var goesOn = await base.EndDungeon(success, rsn);
        LogManager.Send(LogOf("Log_RUINS_END", success ? ParameterValue.WIN : Party.IsAllHeroDie() ? ParameterValue.LOSE : ParameterValue.EXIT)
            .Add("GET_RUINS", Party.DropResources.GetValueOrDefault(RESOURCE_TYPE.RUINS))
            .Add("GET_CHARM", Party.DropResources.GetValueOrDefault(RESOURCE_TYPE.CHARM))
            .Add(ParameterKey.PLAY_DTL, IsMaxGold.ToString()));
        UIStateManager.Send(EventMessageKeys.SHOP_RUINS, $"{Charm.GoldCnt}");
        return goesOn;
    }

    /// <summary>Before the run is called won the last beast has all its rolls: one of them may still add the hoard.</summary>
    protected override async Task WaitNext()
    {
        Party.Control = false;
        using var show = Shows.Begin();
        await Delay.Seconds(1 + (GetMapData() is null ? (MapCnt - 1) * RollSeconds : 0));
        if (!IsEnd) await base.WaitNext();
    }

    private int RankOf(TableUnitStatData member, TableMonsterGroupData group) => member.eliteType == ELITE_TYPE.BOSS ? (int)ELITE_TYPE.BOSS
        : group.isElite && Chance.Unit < Row.eliteRate ? UtilDunmere.RandomIndex(Row.eliteGradeRate) + 1 : 0;

    private LogData LogOf(string log, string outcome) =>
        LogData.Create(log).Add(ParameterKey.PLAY_CAT, ParameterValue.RUINS).Add(ParameterKey.PWIN, outcome).Add("ACHIVE_LV", MapCnt).Add("CNT", Charm.RuinsCnt);
}
