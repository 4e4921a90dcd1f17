namespace Tovrin;

/// <summary>The board of the ball of destiny.</summary>
public sealed partial class EventBODData
{
    /// <summary>One for each ball.</summary>
    public List<Data> selectItems { get; set; } = [];

    /// <summary>Multiplies the next reward; 0 counts as 1.</summary>
    public int ItemSacle { get; set; }

    /// <summary>The reward that the player aims for.</summary>
    public string? selectItem { get; set; }

    public int selectItemCount { get; set; }

    /// <summary>Balls opened since it was chosen.</summary>
    public int gachaCount { get; set; }

    /// <summary>It was won, and the player goes on with the same board.</summary>
    public bool IsContinue { get; set; }

    /// <summary>Tickets spent during the event.</summary>
    public float TotalConsumptionCount { get; set; }

    public float TotalGetCount { get; set; }

    /// <summary>One ball.</summary>
    public sealed partial class Data
    {
        /// <summary>The item in it.</summary>
        public string? key { get; set; }

        public bool isOpen { get; set; }

        /// <summary>The factor that applied when it was opened.</summary>
        public int ballSacle { get; set; }

        /// <summary>Before that factor.</summary>
        public int rewardCount { get; set; }

        /// <summary>Its row of table EventGacha.</summary>
        public string? eventKey { get; set; }
    }
}
