using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player in an event's own world, who has a level and a training of their own there.</summary>
public sealed partial class WorldEventData
{
    private TableEventInfoData? _info;

    public WorldEventData() { }

    public WorldEventData(TableEventInfoData row) => _info = row;

    /// <summary>The row of its event, also after that has ended.</summary>
    public TableEventInfoData? info => _info ??= UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.worldData == this)?.eventInfo;

    public int Lv { get; set; }

    public int Exp { get; set; }

    /// <summary>Where a visit ends.</summary>
    public int World { get; set; }

    /// <summary>Energy for entering.</summary>
    public int Eng { get; set; }

    /// <summary>Its last refill, in Unix seconds.</summary>
    [SavedTime(SavedTime.Past)] public long EngTime { get; set; }

    /// <summary>The floor being played, from 0.</summary>
    public int LvC { get; set; }

    /// <summary>The highest open floor.</summary>
    public int LvM { get; set; }

    /// <summary>The floors whose first reward was taken.</summary>
    public List<int> getRewards { get; set; } = [];

    /// <summary>Steps of plain training, plus 10000 for each step of special training.</summary>
    public int TrainingLevel { get; set; }

    /// <summary>The quest of the running visit. No visit outlives the program.</summary>
    [JsonIgnore] public QuestData? Quest { get; set; }

    /// <summary>What was built during the running visit.</summary>
    [JsonIgnore] public UserBuilding Building { get; } = new();

    public WorldEventData Init()
    {
        Clear();
        Eng = MaxEnergy;
        return this;
    }

    public void OnStart(TableEventInfoData row)
    {
        _info = row;
        LvC = Math.Min(LvC, LvM);
        StartRefill();
    }

    /// <summary>A player who is in this world is sent home; one in another event's stays.</summary>
    public void EndSeason()
    {
        EnergyHandle?.Stop();
        var isVisited = UserDataManager.EventWorld == this;
        if (isVisited) WorldBehind.CloseIfOpen(EventMessageKeys.OpenShopPopup);
        if (isVisited) WorldBehind.CloseIfOpen(EventMessageKeys.OpenEventTrainingPopup);
        EndEventWorld(false, isVisited, "");
        Clear();
    }

    public void Clear()
    {
        (Lv, Exp, LvC, LvM, Eng, TrainingLevel, EngTime) = (0, 0, 0, 0, 0, 0, APIManager.GetNowUnixTime());
        statDatas.Clear();
        getRewards.Clear();
        ResetEvnetWorld();
    }

    public void ResetEvnetWorld()
    {
        Quest = null;
        Building.ClearPrologue();
    }
}
