namespace Tovrin;

/// <summary>The newcomer's race from lamp to lamp: what scores, and how it starts and runs out. <see cref="RaceRivals"/> are the others.</summary>
public static class Logic_LTVRace
{
    public const string PLAYER_NAME = "ME";
    public const int Racers = 5;

    private static readonly Held<bool> Unseen = new(static () => true);

    /// <summary>Its button hasn't been pressed since the game started.</summary>
    public static bool isNote { get => Unseen.Value; set => Unseen.Value = value; }

    public static EventLTVRankData? rData => UserDataManager.UserEvent?.ltvRankData;

    /// <summary>None unless a race is under way.</summary>
    public static TableRaceEventData? GetRaceData() => rData is { } race && race.IsMatched() ? race.Row : null;

    public static int PointsFor(RaceScoreTarget target) => target == RaceScoreTarget.QUEST ? 3 : 1;

    /// <summary>Draws the rivals, unless the race has started or ended meanwhile.</summary>
    public static void Start()
    {
        if (rData is not { } race || race.IsMatched()) return;
        var names = TableAccess.RowsOf(TableAccess.GetTableNicknameDictionary()).Select(static row => row.name).Where(static name => name != PLAYER_NAME).Distinct().ToList();
        names.Shuffle();
        race.OnStart(names.Take(Racers - 1).Prepend(PLAYER_NAME));
        LogTry(race);
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
        UIPackage.Current?.OnStartTovrinRace();
    }

    /// <summary>The time has run out below the target.</summary>
    public static void TimeOut()
    {
        if (rData is not { } race) return;
        LogEnd(race, false);
        UserDataManager.UserEvent.ltvRankData = null;
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
    }

    public static void AddQuestScore(string qKey) => ScoreIf(GetRaceData()?.targetQuest.Contains(qKey), RaceScoreTarget.QUEST);

    /// <param name="key">Of a row of table BK.</param>
    public static void AddBossKillScore(string key) => ScoreIf(GetRaceData()?.targetBoss.Contains(TableAccess.GetTableBKData(key)?.target ?? ""), RaceScoreTarget.BOSS);

    public static void AddDungeonScore(int idx) =>
        ScoreIf(GetRaceData()?.targetDungeon.Exists(key => TableAccess.GetTableWorldBuildingData(key)?.index == idx), RaceScoreTarget.DUNGEON);

    public static void AddScore(RaceScoreTarget target) => rData?.AddScore(target, PointsFor(target));

    /// <summary>What the player did before the start counts, too.</summary>
    public static void AddPriorAchievements(RaceScoreTarget target, int category)
    {
        if (TableAccess.GetTableRaceEventDictionary()?.Find(row => row.category == category) is not { } stage) return;
        var done = target switch
        {
            RaceScoreTarget.QUEST => stage.targetQuest.Count(QuestEx.IsClearedQuest),
            RaceScoreTarget.BOSS => stage.targetBoss.Count(static boss =>
                TableAccess.GetTableBKDictionary()?.Find(row => row.target == boss) is { } kill && UserDataManager.UserQuest.BossKill.Contains(kill.index)),
            _ => stage.targetDungeon.Count(static key => UserDataManager.UserMainWorldBuilding.CheckInstantDungeonComplete(TableAccess.GetTableWorldBuildingData(key)?.index ?? -1)),
        };
        for (var i = 0; i < done; i++) AddScore(target);
    }

    /// <param name="force">The first step, at the start.</param>
    public static void CalcAIScore(bool force)
    {
        if (rData is { Row: { } stage } race && race.IsMatched()) RaceRivals.Step(race, stage, force);
    }

    internal static void LogTry(EventLTVRankData race) => LogManager.Send(LogOf("Log_EVENT_NEWBIE_AI_TRY", "TRY", race));

    internal static void LogEnd(EventLTVRankData race, bool isWon) =>
        LogManager.Send(LogOf("Log_EVENT_NEWBIE_AI_END", "END", race).Add(ParameterKey.DTL, race.Score).Add(ParameterKey.RSN, isWon ? "WIN" : "FAIL"));

    private static LogData LogOf(string name, string type, EventLTVRankData race) =>
        LogData.Create(name).Add(ParameterKey.ACHIVE_CAT, RSN_KEY.EVENT_NEWBIE_AI).Add(ParameterKey.TYPE, type).Add(ParameterKey.ACHIVE_ID, race.eventIdx);

    private static void ScoreIf(bool? isTarget, RaceScoreTarget target)
    {
        if (isTarget == true) AddScore(target);
        UIPackage.Current?.FlyToRaceBtn();
    }
}
