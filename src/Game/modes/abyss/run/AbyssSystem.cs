namespace Tovrin;

/// <summary>One stage of the abyss: a single room against the clock, with the buffs that the player has gathered on his way.</summary>
public partial class AbyssSystem : BaseSystem
{
    /// <summary>Categories of table BaseStat.</summary>
    private const int PollutionStats = 2, CorrosionStats = 3;

    /// <summary>Its row stands in for every level that has none.</summary>
    private const int BottomLevel = 999;

    public TableAbyssDungeonInfoData? AbyssDungeonInfoData { get; private set; }

    /// <summary>The tab that was entered.</summary>
    public ABYSS_TYPE AbyssType { get; private set; }

    /// <summary>The level that was entered. The save holds one less until the stage is won.</summary>
    public int DiffLevel { get; private set; }

    /// <summary>The stack at the entry; the true boss has taken it by then.</summary>
    public int BeforeStack { get; private set; }

    /// <summary>With their turns as they were before this run.</summary>
    public Dictionary<string, int> CurrBuffs { get; private set; } = [];

    /// <summary>The hidden way that has taken the stage's place.</summary>
    public TableAbyssLinkerData? Linker { get; private set; }

    public override string? Title => "LocalizeAbyssSeason000000";

    /// <summary>The entry has taken a level already, where there was one to take.</summary>
    public override string LeaveText => DiffLevel > 0 ? "LocalizeAbyss_ClimbOut" : "LocalizeAbyssUI000039";

    public override string? Door => EventMessageKeys.OpenAbyssSelectDungeonPopup;

    public override string Result => EventMessageKeys.OpenAbyssResultPopup;

    public override int LastRoom => DungeonMapDatas.Count - 1;

    public override bool ShowsFallen => true;

    public override bool IsMeasured => true;

    public override Color Backdrop => Color.Rgb(0x1A041F);

    public override float CameraZoom => AbyssDungeonInfoData?.AbyssBossType == AbyssBossType.TrueBoss ? UtilDunmere.Define("Define_DEFENCE_CAMERA") : base.CameraZoom;

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    private static UIAbyssTop Top => Hud.Top<UIAbyssTop>();

    /// <summary>The levels that the steep ways add, to the monsters and to a win.</summary>
    public static int Steepness => (int)UserDataManager.UserHero.GetAbyssPassiveStat(UPGRADE_STAT.DIFFICULTY_UP);

    private TableAbyssDungeonInfoData Stage => AbyssDungeonInfoData ?? throw new InvalidDataException($"{FieldType} needs a row of table AbyssDungeonInfo");

    private int Category => Stage.dungeonCategory;

    /// <summary>The deeper the run, the less of it the piece's own level takes away.</summary>
    public override int LevelOfFind(TableItemData item)
    {
        if (TableAccess.GetTableEquipData(item.itemDetailKey) is not { limitLv: var own }) return 0;
        return AbyssType == ABYSS_TYPE.Corrosion
            ? Between(UtilDunmere.DefineInt("Define_ABYSS_DROP_ITEM_LEVEL") - own, UtilDunmere.DefineInt("Define_ABYSS_DROP_ITEM_LEVEL", 1) - own)
            : Between(Level - own - 1, Level - own + 1);

        static int Between(int least, int above) => Math.Max(Chance.Range(least, above), 1);
    }

    public override void Strengthen(ref UnitData stats, TableUnitStatData row)
    {
        stats.SetStat(UNIT_STAT.HP, HpRate * row.growthHp * 0.01f);
        stats.SetStat(UNIT_STAT.DAMAGE, DmgRate * row.growthDamage * 0.01f);
    }

    public override Task ReadyDungeon(ITableData? tableData, bool create)
    {
        (AbyssDungeonInfoData, AbyssType, IsEnd, RsrtCnt) = (tableData as TableAbyssDungeonInfoData, Party.InstantAbyssType, false, 1);
        (Party.InstantAbyssCategory, LimitTime, Look) = (Category, Stage.limitTime, new DungeonLook(Stage.bgm, Stage.roadColor, Stage.waterColor));
        Abyss.mimicData.SetAppearCount();
        Abyss.SetAbyssBeforeKey(Stage.Key);
        AbyssPremiumStat.UpdateStat();
        ChooseRoom();
        TakeBuffs();
        TakeLevel();
        Abyss.InitAbssDungeonList(Category, AbyssType);
        Abyss.MinusAbyssDungeonBuff(Category, AbyssType);
        // The offer and a turn of each buff are used up, whatever becomes of the run.
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        // From stage to stage the HUD stays, and everybody gets up.
        Hud.UIDeadHeroController.OnActive(FieldType);
        Top.ResetTopUI();
        Top.UpdateBuffUI(CurrBuffs);
        Top.UpdateAbyssInfo(AbyssType, DiffLevel + Steepness + 1);
        // From stage to stage the field stays the same, and nobody else changes its music.
        if (!create) SoundManager.OnBGMFadeOut(1, Stage.bgm);
        return Task.CompletedTask;
    }

    public override async Task StartDungeon()
    {
        await base.StartDungeon();
        _petLoop = StartRoutine(CorPet());
        UIManager.ShowNews(UtilDunmere.Localize(Linker is null ? Stage.dungonName : Row.name), 0.6f, ToastSkinType.Rhombus);
        LogManager.Send(LogOf("Log_DUNGEON_START", "DUNGEON", "TRY"));
    }

    public override void CheckSystem()
    {
        if (Abyss.AbsSeasonEnd) AskToEnd(false, ParameterValue.EXIT);
        else base.CheckSystem();
    }

    public override void OnBossChanged(UnitActor boss) => Top.OnHitBoss(boss, (long)StatsAt(CorrosionStats, Level).hp);

    private static TableBaseStatData StatsAt(int category, int level)
    {
        var rows = TableAccess.GetTableBaseStatDictionary();
        return rows?.Find(row => row.category == category && row.level == level) ?? rows?.Find(static row => row is { category: CorrosionStats, level: BottomLevel })
            ?? throw new InvalidDataException($"Table BaseStat has no row of category {CorrosionStats} and level {BottomLevel}");
    }

    private void ChooseRoom()
    {
        Linker = Logic_Dungeon.GetAbyssLinker(Stage, AbyssType);
        TableDungeonData = TableAccess.GetTableDungeonData(Linker?.TrueDungeonKey ?? Stage.dungeonKey);
        Row.ShuffleTablePlaceGroupData();
        var place = Row.TablePlaceGroupData?.TablePlaceDatas.FirstOrDefault() ?? throw new InvalidDataException($"Table Dungeon, row {Key}: its placeGroup has no places");
        (CurrentMap, CurrentMapData) = (0, new DungeonMapData("Data/Dungeon/" + place.mapData, 0, true));
        DungeonMapDatas.Add(CurrentMapData);
    }

    private void TakeBuffs()
    {
        if (Abyss.GetAbyssDungeonBuffList(Category, AbyssType)?.GetValueOrDefault(Stage.Key) is { upgradeStatKey: { } key } offered)
            Abyss.AddAbyssDungeonBuff(Category, AbyssType, key, offered.showReminTurn);
        CurrBuffs = Abyss.GetAbyssCurrentBuffs(Category, AbyssType) ?? [];
        UserDataManager.UserHero.AddAbyssPassiveStat(Category, AbyssType);
    }

    private void TakeLevel()
    {
        var saved = Abyss.GetAbyssProgressLevel(Category, AbyssType);
        DiffLevel = Logic_Abyss.backupLevel > saved + 1 ? saved : Logic_Abyss.backupLevel;
        (Level, BeforeStack) = (Stage.level + DiffLevel + Steepness, Abyss.GetAbyssDungeonStack(Category, AbyssType));
        var stats = StatsAt(AbyssType == ABYSS_TYPE.Corrosion ? CorrosionStats : PollutionStats, Level);
        (HpRate, DmgRate) = (stats.hp, stats.damage);
    }

    private LogData LogOf(string name, string category, string outcome) =>
        LogData.Create(name).Add(ParameterKey.PLAY_CAT, category).Add(ParameterKey.PWIN, outcome).Add(ParameterKey.PLAY_ID, Stage.Key);
}
