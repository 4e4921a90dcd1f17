namespace Tovrin;

/// <summary>Plays a row of table Dungeon as a chain of rooms; in the last one the boss waits.</summary>
public abstract partial class BaseSystem : DungeonSystem
{
    public List<DungeonMapData> DungeonMapDatas { get; } = [];

    /// <summary>The row names it.</summary>
    public override string? Title => TableDungeonData?.name;

    public override string? PartyScreen => null;

    /// <summary>The number of the room that is played; it rises as soon as that is cleared.</summary>
    public int CurrentMap { get; protected set; }

    protected sealed override bool HasBeatenLast => CurrentMapData?.MapClear == true && GetMapData() is null;

    protected TableDungeonData Row => TableDungeonData ?? throw new InvalidDataException($"{FieldType} needs a row of table Dungeon");

    public override int LastRoom => TableDungeonData?.bossDist ?? 0;

    public DungeonMapData? GetMapData(int index) => DungeonMapDatas.ElementAtOrDefault(index);

    public DungeonMapData? GetMapData() => GetMapData(CurrentMap);

    public override LevelDesignSave? GetLevelData(int index) => GetMapData(index)?.LevelData;

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (TableDungeonData, IsEnd, CurrentMap, RsrtCnt, CurrentMapData) = (tableData as TableDungeonData, false, 0, 0, null);
        (Level, HpRate, DmgRate) = (Row.level, 1, 1);
        CountParty();
        DungeonMapDatas.AddRange(DrawPlaces().Select(static (place, index) => new DungeonMapData("Data/Dungeon/" + place.mapData, index, true)));
        CurrentMapData = DungeonMapDatas[0];
        Hud.UIDungeonAuto.Object.SetActive(Row.autoPlay);
        return Task.CompletedTask;
    }

    public override async Task StartDungeon()
    {
        await CallSupport();
        if (Row.autoPlay) Party.StartAutoPlay();
        Hud.UIDungeonAuto.OnEnter();
    }

    public override void CheckSystem()
    {
        if (CurrentMapData is null || Party.GetHeroCount() > 0) return;
        Party.Control = false;
        if (RsrtCnt == 0) AskToEnd(false, ParameterValue.LOSE);
        else UIStateManager.Send(EventMessageKeys.OpenResurrectionPopup, UIResurrectionPopupParam.Create(FIELD_TYPE.NORMAL, Revive));
    }

    public sealed override bool IsComplete() => CurrentMapData?.MapClear == true && CurrentMap >= Row.bossDist;

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        IsEnd = true;
        await Delay.Seconds(1);
        await ClearFloor(success);
        if (success) PayWin();
        return await ShowResult(success, Key);
    }

    public sealed override void ClearActors()
    {
        foreach (var map in DungeonMapDatas) map.ClearMap();
        DungeonMapDatas.Clear();
    }

    /// <summary>Names the dungeon at its door.</summary>
    protected void Announce()
    {
        UIManager.ShowNews(UtilDunmere.Localize(Row.name), 0.6f, ToastSkinType.Rhombus);
        LogManager.Send(LogData.Create("Log_DUNGEON_START").Add(ParameterKey.PLAY_CAT, "DUNGEON").Add(ParameterKey.PWIN, "TRY").Add(ParameterKey.PLAY_ID, Key));
    }

    /// <summary>What a win costs and brings, beside what was picked up. All of it happens in one frame.</summary>
    protected virtual void PayWin() { }

    /// <summary>For the modes in which only a won run pays: what was picked up becomes the player's.</summary>
    protected static void PayTally()
    {
        foreach (var (type, amount) in Party.DropResources.ToArray()) UserDataManager.User.AddResource(type, amount, RSN_KEY.DROP);
        Party.AddDropItemToInventory();
    }

    private void CountParty() => DiffCnt = Party.GetHeroCount() - Row.baseCount;

    /// <summary>The places of a group in turn, as often as the way is long; then its boss.</summary>
    private List<TablePlaceData> DrawPlaces()
    {
        Row.ShuffleTablePlaceGroupData();
        if (Row.TablePlaceGroupData is not { TableBossPlace: { } last } group || group.TablePlaceDatas.OfType<TablePlaceData>().ToList() is not [_, ..] places)
            throw new InvalidDataException($"Table Dungeon, row {Key}: its placeGroup has no places");
        if (group.sortType == ORDER_TYPE.RANDOM) places.Shuffle();
        return [.. Enumerable.Range(0, Row.bossDist).Select(index => places[index % places.Count]), last];
    }

    private Task CallSupport()
    {
        if (Row.TableSupportHeroData is not { } support || Chance.Unit >= support.rate || TableAccess.GetTableUnitData(support.GetConfirmHero(0)) is not { } hero)
            return Task.CompletedTask;
        SupportKey = hero.Key;
        Party.InstantAddHero(hero.Key, support.level, FieldType);
        UIManager.ShowNews<UISupportHeroToastPopup>(hero.Key, news => news.OnEnter(hero));
        return Delay.Seconds(0.3);
    }

    private void Revive(bool isTaken)
    {
        if (!isTaken)
        {
            AskToEnd(false, ParameterValue.LOSE);
            return;
        }
        UnitManager.Instance.ResurrectionHero(Party.Object.Position);
        RsrtCnt--;
        Party.Control = true;
    }
}
