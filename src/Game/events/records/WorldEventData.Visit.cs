using System.Collections;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>How a visit to an event's world begins and ends.</summary>
public sealed partial class WorldEventData
{
    private const int MainWorld = 1;
    private const float UsualSeconds = 600;
    private const float TimeOverSeconds = 2.5f;
    private const int PointsForLevel = 10000;

    private Routine? WorldHandle;

    /// <summary>Seconds left of a visit that has a limit.</summary>
    [JsonIgnore] public float RTime { get; private set; }

    /// <summary>The running visit has a limit.</summary>
    public bool IsTimed => WorldHandle is { IsRunning: true };

    public static float MaxTime => Stage?.time ?? UsualSeconds;

    /// <summary>The visit has come to the quest that clears its stage.</summary>
    public bool isClearQuest => Quest is { } quest && quest.key == Stage?.eQst;

    private static TableEventWorldData? Stage => MapManager.IsValid() ? MapManager.Instance.TableEventWorldData : null;

    /// <summary>Its weather; empty for none.</summary>
    public string GetMapEffect() => info?.tblPreset.mapEffect ?? "";

    /// <param name="current">The world that the player is about to leave.</param>
    public void ReadyEventWorld(int current)
    {
        UpdateLevelStat();
        World = UtilDunmere.GetWorldType(current) == WORLD_TYPE.EVENT ? MainWorld : current;
        WorldHandle?.Stop();
    }

    /// <summary>A visit to one of its stages begins, with nothing built.</summary>
    /// <param name="elements">What the visit has; those of the event's kind unless given.</param>
    public void SetEventWorld(TableEventWorldData stage, EVENT_ELEMENT_FLAG? elements = null)
    {
        var has = elements ?? Logic_Event.GetEventType(info?.EventType ?? EVENT_TYPE.NONE);
        WorldHandle?.Stop();
        ResetEvnetWorld();
        if (has.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL)) LvC = stage.index;
        if (has.HasFlag(EVENT_ELEMENT_FLAG.QUEST) && stage.qst.Count > 0) Quest = new QuestData(stage.qst[Chance.Range(0, stage.qst.Count)], 0, false);
        if (has.HasFlag(EVENT_ELEMENT_FLAG.TIME_LIMIT))
        {
            RTime = stage.time;
            WorldHandle = Routine.Start(CorEventWorld());
        }
        LogManager.Send(LogOf("Log_EVENT_MAP_TRY", "TRY"));
    }

    /// <param name="changeMap">Back to the world from which the player came.</param>
    /// <param name="rsn">For the log; empty logs nothing.</param>
    public void EndEventWorld(bool clear, bool changeMap, string rsn)
    {
        if (clear) PostScore();
        if (rsn.Length > 0) LogManager.Send(LogOf("Log_EVENT_MAP_END", "END").Add(ParameterKey.TIME, UtilDunmere.ToIntRound(MaxTime - RTime)).Add(ParameterKey.RSN, rsn));
        WorldHandle?.Stop();
        ResetEvnetWorld();
        UserDataManager.User.RemoveResource(RESOURCE_TYPE.EVT_DROP);
        if (!changeMap) return;
        MapManager.Instance.RemoveEventStatuePreivew();
        MapManager.Instance.ChangeMap(World, UtilDunmere.GetWorldType(World) == WORLD_TYPE.INFINITY ? UserDataManager.User.CurInfLv : 0);
    }

    private void PostScore()
    {
        if (info is not { } row || !Logic_Event.IsUpdateWorldLevelRanking(row) || Logic_Event.GetEventData(row.Key) is not { } record) return;
        var score = (LvC * PointsForLevel) + UtilDunmere.ToIntRound(RTime);
        if (record.ERank.Score < score) Logic_Event.UpdateRangking(score, record).Forget();
    }

    /// <summary>The clock stands while the party sits at the fire.</summary>
    private IEnumerator CorEventWorld()
    {
        while (RTime > 0.001f)
        {
            yield return null;
            if (MapManager.Instance.BonfireActor is { Activate: false }) RTime = Math.Max(0, RTime - Clock.Delta);
        }
        HeroManager.Instance.Control = false;
        UIStateManager.Send(EventMessageKeys.OpenTimeOverPopup, UITimeoverPopupParam.Create());
        using (Shows.Begin()) yield return Wait.Seconds(TimeOverSeconds);
        EndEventWorld(false, true, RSN_KEY.TIMEOVER);
    }

    private LogData LogOf(string name, string type) => LogData.Create(name)
        .Add(ParameterKey.ACHIVE_CAT, "EVENT_MAP")
        .Add(ParameterKey.TYPE, type)
        .Add(ParameterKey.ACHIVE_ID, MapManager.IsValid() ? MapManager.Instance.TableWorldData?.Key : null)
        .Add(ParameterKey.ACHIVE_LV, LvC);
}
