namespace Tovrin;

/// <summary>A mail in the player's mailbox. Times are Unix seconds.</summary>
public partial class MailData
{
    public string Title { get; set; } = "";

    public string Desc { get; set; } = "";

    /// <summary>The rewards were taken.</summary>
    public bool Complete { get; set; }

    public List<RewardData> RewardDatas { get; set; } = [];

    public long SendTime { get; set; }

    public long ExpireTime { get; set; }
}
