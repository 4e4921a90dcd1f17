namespace Tovrin;

/// <summary>The track of one chair: two pages of rewards for the points that the player has made together with its guest.</summary>
public sealed class UITovrinSquadAccHandler : RewardTrack
{
    private const int SecondPage = 1, AllTaken = 2;

    private int _phase;

    public int accIndex { get; private set; }

    /// <summary>The counter of the rewards that were taken, on both pages.</summary>
    public string strAcc => $"AccReward_{accIndex}";

    /// <summary>0 on the first page, 1 on the second, 2 when that is empty too.</summary>
    public int Page => eData.Counter(PageCounter);

    public bool IsComplete => Page >= AllTaken && eData.Counter(strAcc) >= GetActiveCellCount();

    /// <summary>Of the second page, whichever is shown.</summary>
    private int LastThreshold => TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(row => row.category == category).Max(static row => row.drawWeight);

    private string PageCounter => $"Phase{accIndex}";

    public void Init(EventData eData, int phase, int accIndex)
    {
        (_phase, this.accIndex) = (phase, accIndex);
        if (phase == 0) Bind(eData, 900, 907);
        else Bind(eData, 908, 916);
    }

    /// <summary>Shows the page that the chair's counters name.</summary>
    public void InitAcc(EventData record, int slot) => Init(record, record.Counter($"Phase{slot}"), slot);

    /// <summary>Takes the new score, and turns a page that is used up.</summary>
    public void UpdateAcc(int score)
    {
        eData.SetCounter($"{EventCounters.GachaCount}{accIndex}", score);
        gachaCount = score;
        if (Page == 0 && eData.Counter(strAcc) >= GetActiveCellCount()) TurnTo(SecondPage);
        if (Page == SecondPage && IsAllGet()) TurnTo(AllTaken);
        OnRefresh();
    }

    public int GetActiveCellCount() => gachaValues.Count;

    public bool IsAllGet() => ShownCells.All(static cell => cell.IsReceived());

    /// <summary>False once more points would win nothing more, taken or not.</summary>
    public bool IsGet() => gachaCount < LastThreshold;

    public override void Rebind()
    {
        if (Page == 0) Init(eData, 0, accIndex);
        OnRefresh();
    }

    private void TurnTo(int page)
    {
        eData.SetCounter(PageCounter, page);
        Init(eData, AllTaken, accIndex);
    }
}

public sealed class UITovrinSquadAccRewardCell : RewardTrackCell
{
    protected override string Trigger => RouletteSpin.Trigger;

    protected override string Marker => $"{Row.Key}{Chair.accIndex}";

    protected override string ClaimCounter => Chair.strAcc;

    private UITovrinSquadAccHandler Chair => (UITovrinSquadAccHandler)Track;
}
