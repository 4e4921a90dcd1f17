using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The player's part in the raid.</summary>
public sealed partial class UserRaid : UserDataBase
{
    [JsonPropertyName("T")] public int Ticket { get; set; }

    /// <summary>Extra tickets bought today.</summary>
    [JsonPropertyName("AT")] public int AddTicket { get; set; }

    /// <summary>The place of each hero: the hundreds are the deck.</summary>
    [JsonPropertyName("RH")] public Dictionary<string, int> RaidHeroes { get; set; } = [];

    /// <summary>The season that these numbers belong to.</summary>
    [JsonPropertyName("LS"), SavedTime(SavedTime.Season)] public int LastSeason { get; set; }

    [JsonPropertyName("RT")] public int RaidTier { get; set; }

    /// <summary>The season's score.</summary>
    [JsonPropertyName("CB")] public int Contribution { get; set; }

    /// <summary>The best single run.</summary>
    [JsonPropertyName("MC")] public int MaxCon { get; set; }

    /// <summary>Season 45 is still to be settled.</summary>
    [JsonPropertyName("FR")] public bool FixReward { get; set; }

    public override void InitData()
    {
        SetEmptyData();
        RaidTier = 0;
    }

    public override void ClearPrologue()
    {
        InitData();
        MaxCon = 0;
        LastSeason = APIManager.GetCurrentSeason();
        FixReward = false;
    }

    public override void SetEmptyData()
    {
        Ticket = Math.Max(Ticket, UtilDunmere.DefineInt("Define_RAID_TICKET_VALUE"));
        AddTicket = Contribution = 0;
    }
}
