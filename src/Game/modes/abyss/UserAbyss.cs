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

    /// <summary>The season that the player takes part in, or null.</summary>
    public TableAbyssScheduleData? Season => TableAccess.GetTableAbyssScheduleData(AbsSeasonKey);

    /// <summary>Its rank reward was seen to.</summary>
    [JsonPropertyName("ASR")] public bool AbsSeasonReward { get; set; }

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

    public override void InitData()
    {
        AbsPlayCount = AbsTotalLinker = AbsInterLinker = 0;
        AbsSeasonKey = "";
        ClearPrologue();
    }

    public override void ClearPrologue() => (pubData, passData, mimicData, privilege, shopData, dungeonData) = (new(), new(), new(), new(), new(), new());
}
