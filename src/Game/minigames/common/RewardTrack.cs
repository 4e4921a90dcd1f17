namespace Tovrin;

/// <summary>
/// A row of rewards that a count unlocks one by one, with its bar. The rewards are rows of EventGacha whose weight is their threshold.
/// In a prefab, Milestones stands inside it.
/// </summary>
public abstract class RewardTrack : Component
{
    private List<RewardTrackCell> cells = [];
    private Bar slider = null!;
    private Label txtAccCnt = null!;

    /// <summary>The EventGacha category of its rows.</summary>
    public int category { get; set; } = 1;

    /// <summary>The owner sets it before each refresh.</summary>
    public float gachaCount { get; set; }

    /// <summary>The thresholds of the cells that are shown.</summary>
    public List<int> gachaValues { get; } = [];

    public EventData eData { get; private set; } = null!;

    protected IEnumerable<RewardTrackCell> ShownCells => cells.Take(gachaValues.Count);

    protected bool IsAtEnd => gachaValues.Count > 0 && gachaCount >= gachaValues[^1];

    /// <summary>How full a bar is on which every threshold owns an equal share.</summary>
    public static float Progress(IReadOnlyList<int> thresholds, int count)
    {
        for (var (i, before) = (0, 0); i < thresholds.Count; before = thresholds[i++])
            if (count < thresholds[i]) return (i + Math.Clamp((float)(count - before) / (thresholds[i] - before), 0, 1)) / thresholds.Count;
        return 1;
    }

    public float CalculateSliderValue(int count) => Progress(gachaValues, count);

    public void UpdateSliderPosition() => slider.Value = CalculateSliderValue((int)gachaCount);

    public void OnRefresh()
    {
        txtAccCnt.Text = IsAtEnd ? UtilDunmere.Localize("LocalizeTrack_Max") : FormattableString.Invariant($"{gachaCount:N0}");
        foreach (var cell in ShownCells)
        {
            cell.gachaCount = (int)gachaCount;
            cell.OnRefresh();
        }
        UpdateSliderPosition();
    }

    /// <summary>Shows the page that the counters name: a refused claim may have turned it in vain.</summary>
    public abstract void Rebind();

    /// <summary>Shows the rows whose index lies from <paramref name="first"/> to <paramref name="last"/>, as far as there are cells.</summary>
    protected void Bind(EventData record, int first, int last)
    {
        eData = record;
        var rows = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary())
            .Where(row => row.category == category && row.index >= first && row.index <= last).Take(cells.Count).ToList();
        gachaValues.Clear();
        gachaValues.AddRange(rows.Select(static row => row.drawWeight));
        foreach (var (i, cell) in cells.Index())
        {
            cell.Object.SetActive(i < rows.Count);
            if (i < rows.Count) cell.Init(rows[i], this);
        }
        OnRefresh();
    }
}
