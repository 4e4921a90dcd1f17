namespace Tovrin;

/// <summary>The place that the player ended an event on.</summary>
public sealed partial class EventRankRewardData
{
    public const string MailTitle = "LocalizeMailTitle000007";

    private const int MailSeconds = 7 * 86400;

    public EventRankRewardData() { }

    public EventRankRewardData(int rank, string? eventKey) => (this.rank, this.eventKey) = (rank, eventKey);

    /// <summary>0 until the server has told it.</summary>
    public int rank { get; set; }

    public string? eventKey { get; set; }

    /// <summary>What the place brings; none for a player who had no place.</summary>
    public TableRankRewardData? Band => rank is > 0 and not EventData.Unranked && Preset is { } preset ? UserDataManager.FindRankReward(preset.randIdx, rank) : null;

    private TableEventPresetData? Preset => TableAccess.GetTableEventInfoData(eventKey)?.tblPreset;

    public MailData? CreateMailData()
    {
        if (Band is not { } band) return null;
        var now = APIManager.GetNowUnixTime();
        return new MailData(MailTitle, $"{rank},{Preset?.nameKey}", now, now + MailSeconds, false,
            band.RewardDatas.FindAll(static reward => TableAccess.GetTableItemData(reward.RewardID) is not null));
    }
}
