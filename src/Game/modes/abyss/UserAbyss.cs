using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's season in the abyss.</summary>
public sealed partial class UserAbyss : UserDataBase
{
    public AbyssPubData pubData { get; set; } = new();

    public AbyssPassData passData { get; set; } = new();

    public AbyssMimicData mimicData { get; set; } = new();

    public AbyssPrivilege privilege { get; set; } = new();

    public AbyssShopData shopData { get; set; } = new();

    /// <summary>The season's row of table AbyssSchedule; empty for none.</summary>
    [JsonPropertyName("ASK")] public string AbsSeasonKey { get; set; } = "";

    /// <summary>The season that the player takes part in, until its ranks are counted.</summary>
    [JsonIgnore] public TableAbyssScheduleData? Season => abyssSchedule.CurData?.scheduleInfo;

    /// <summary>Its rank reward was seen to.</summary>
    [JsonPropertyName("ASR")] public bool AbsSeasonReward { get; set; }

    /// <summary>The seasons whose rank was paid. One that runs again, because a clock was put back, doesn't pay twice.</summary>
    [JsonPropertyName("ASP")] public List<string> AbsPaid { get; set; } = [];

    /// <summary>Its end was seen to.</summary>
    [JsonPropertyName("ASE")] public bool AbsSeasonEnd { get; set; }

    /// <summary>Dungeons won in it.</summary>
    [JsonPropertyName("PC")] public int AbsPlayCount { get; set; }

    /// <summary>The win that opens the first linked dungeon; 0 until drawn.</summary>
    [JsonPropertyName("ATC")] public int AbsTotalLinker { get; set; }

    /// <summary>Wins between the recurring ones; 0 until drawn.</summary>
    [JsonPropertyName("AFC")] public int AbsInterLinker { get; set; }

    public AbyssDungeonData dungeonData { get; set; } = new();

    [JsonIgnore] public AbyssSchedule abyssSchedule => field ??= new(this);

    /// <summary>Unix seconds before which nothing can be sent for from town.</summary>
    [JsonIgnore] public long AbyssGatherTime { get; set; }

    public bool HasOpenAbyssSeason() => abyssSchedule.CurrState == AbyssEventState.Open;

    /// <summary>The season has ended, and that is still to be seen to.</summary>
    public bool IsAbyssSeasonEnd() => AbsSeasonKey.Length > 0 && abyssSchedule.CurrState == AbyssEventState.End && !AbsSeasonEnd;

    public bool IsAvailableAbsReward() => AbsSeasonKey.Length > 0 && abyssSchedule.CurrState == AbyssEventState.RewardComplete && !AbsSeasonReward;

    public override void InitData()
    {
        AbsSeasonKey = "";
        privilege.Clear();
        ClearSubData();
    }

    public override void ClearPrologue()
    {
        privilege.Clear();
        ClearRecords();
    }

    public override void OnStart()
    {
        abyssSchedule.OnStart();
        // A level of the pass may ask for less than when he last played.
        passData.ForceAddExp(0);
    }

    public override void ChangeWeek() => passData.ChangeWeek();

    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType != FIELD_TYPE.ABYSS) return;
        AbsSeasonEnd = true;
        ClearSubData();
        abyssSchedule.EndAbyss();
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload("ABYSS_END").Forget();
    }

    /// <summary>The player joins a season.</summary>
    public void OnStartSubData(string key)
    {
        GoOnIn(key);
        mimicData.Clear();
        pubData.EndSeason();
        passData.Clear();
    }

    /// <summary>His records stay.</summary>
    public void GoOnIn(string key) => (AbsSeasonKey, AbsSeasonReward, AbsSeasonEnd) = (key, AbsPaid.Contains(key), false);

    public void ClearSubData()
    {
        AbsPlayCount = AbsTotalLinker = AbsInterLinker = 0;
        privilege.SeasonEnd();
        ClearRecords();
    }

    /// <summary>A stage was won.</summary>
    public void ClearDungeon()
    {
        passData.ClearAbyssDungeon();
        mimicData.ClearAbyssDungeon();
    }

    /// <summary>A whole number between the two of a row of table Define, both included.</summary>
    internal static int Draw(string range) => Chance.Range(UtilDunmere.DefineInt(range), UtilDunmere.DefineInt(range, 1) + 1);

    private void ClearRecords()
    {
        pubData.EndSeason();
        passData.Clear();
        mimicData.Clear();
        shopData.EndSeason();
        dungeonData.Clear();
    }
}
